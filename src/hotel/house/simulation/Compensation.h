#pragma once

namespace hotel {

// Gives, once, what an update of the game owes to those who played before it.
void GrantCompensations();

}  // namespace hotel
