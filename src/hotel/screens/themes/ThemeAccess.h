#pragma once
#include "hotel/records/HotelEnums.h"

namespace hotel {

// Whether the game has that hotel's templates. One without can't be entered, whatever the player's level.
bool ThemeIsBuilt(HotelTheme theme);
bool ThemeIsOpen(HotelTheme theme);  // built, and reached by the player

}  // namespace hotel
