#pragma once

namespace hotel {

// Gives, once, what an update of the game owes to those who played before it.
void GrantCompensations();

// What an update owes for the rooms it has cleared stays owed, over any number of starts, until it is settled.
void SettleOwedRooms();

}  // namespace hotel
