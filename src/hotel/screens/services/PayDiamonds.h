#pragma once
namespace hotel {

// Takes them and tells analytics what for. False when the player has too few, and is shown the store.
bool PayDiamonds(int price, const char* purpose);

}  // namespace hotel
