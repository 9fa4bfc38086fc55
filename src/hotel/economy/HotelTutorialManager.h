#pragma once

namespace hotel {

// The pop-ups that tell the player, once each, of what their progress has opened. Screens ask at the moments when one may be due.
class HotelTutorialManager {
public:
    static void CheckOpenDisplay();     // a gift, when the first room is furnished
    static void CheckGardenUnlock();    // at star level 2
    static void CheckThemeSwitchBtn();  // a first word of the next theme, when the tower is tall enough
    static bool ThemeUnlock_Terror();   // offers the themes that the star level allows; true when it queued one
};

}  // namespace hotel
