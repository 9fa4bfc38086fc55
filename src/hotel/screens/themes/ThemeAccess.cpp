#include "hotel/screens/themes/ThemeAccess.h"

#include "engine/scene/Template.h"
#include "framework/assets/AddressablesUtils.h"
#include "hotel/economy/HotelPropertyManager.h"

namespace hotel {

using namespace HotelCommon;

bool ThemeIsBuilt(HotelTheme theme) {
    const char* label = ByTheme(theme, ADDRESS_HOTEL_PREFABS_NORMAL, ADDRESS_HOTEL_PREFABS_TERROR, ADDRESS_HOTEL_PREFABS_SEA);
    return theme != HotelTheme::other && AddressablesUtils::Has<Template>(label);
}

bool ThemeIsOpen(HotelTheme theme) { return ThemeIsBuilt(theme) && HotelPropertyManager::I().ThemeIsUnlock(theme); }

}  // namespace hotel
