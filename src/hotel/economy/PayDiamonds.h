#pragma once
namespace hotel {

// As PropertyManager does it; a player who has too few is shown the store.
bool PayDiamonds(int price, const char* purpose);

}  // namespace hotel
