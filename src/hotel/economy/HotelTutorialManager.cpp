/*
 * Compares the player's star level and rooms with the flags in TutorialData, and shows or queues a
 * panel when a condition is newly met. The checks keep no state of their own, so screens may ask
 * again and again. ThemeUnlock_Terror also sets the flags of the guides in CheckThemeSwitchBtn,
 * which ties those two together.
 */
#include "hotel/economy/HotelTutorialManager.h"

#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

using namespace HotelCommon;

namespace {

constexpr int GARDEN_LEVEL = 2, LOBBY = -1;

// A room without a saved record counts as locked.
bool IsUnlocked(int room) {
    auto record = HotelDataManager::I().GetRoomSaveData(room, false);
    return record && record->CurRoomState != RoomState::lock;
}

}  // namespace

void HotelTutorialManager::CheckOpenDisplay() {
    using enum FurnitureType;
    if (ShownTheme() != HotelTheme::normal || TutorialManager::Data().hotel_display) return;
    auto room = HotelDataManager::I().GetRoomSaveData(ROOM_BEGIN_ID, true);
    // One missing or unopened piece among these six ends the whole check, not just the loop; only
    // slot 0 of each type counts.
    for (FurnitureType type : {bathCurtain, nightstool, washbasin, bed, diningTable, sofa})
        if (auto piece = room->GetFurnitureSaveData(type, 0); !piece || !piece->openDisplay) return;
    TutorialManager::Change().hotel_display = true;
    UIPanelManager::I().ShowPanel(FURNITURE_GIFT_PANEL);
}

void HotelTutorialManager::CheckGardenUnlock() {
    auto& panels = UIPanelManager::I();
    // FirstTime stands last in the condition, so it isn't asked while the level is still too low.
    // The checks below keep the same order.
    if (PropertyManager::UserStarLv() >= GARDEN_LEVEL && TutorialManager::FirstTime(&TutorialData::garden_Unlock)) {
        panels.Notification(Hotel_normalMode, false);
        panels.Notification(Hotel_moveTo, LOBBY);
        panels.EnqueuePanelPop(THEME_GUIDE_PANEL, ThemeGuide::garden);
    }
    // Sent on each call, whether or not the guide was queued.
    panels.Notification(Hotel_checkGarden);
}

void HotelTutorialManager::CheckThemeSwitchBtn() {
    auto& panels = UIPanelManager::I();
    if (ShownTheme() == HotelTheme::normal && IsUnlocked(TutorialManager::HOTEL_THEME_ROOM_ID) &&
        TutorialManager::FirstTime(&TutorialData::hotel_themeSwitchBtn)) {
        ModuleManager::I().Notification(MSG_Main_HotelThemeBtn);
        panels.Notification(Hotel_normalMode, true);
        panels.EnqueuePanelPop(THEME_GUIDE_PANEL, ThemeGuide::switchButton);
    }
    if (ShownTheme() == HotelTheme::terror && IsUnlocked(TutorialManager::HOTEL_THEME_ROOM_ID_SEA_GUIDE) &&
        TutorialManager::FirstTime(&TutorialData::hotel_seaGuide))
        panels.EnqueuePanelPop(THEME_GUIDE_PANEL, ThemeGuide::sea);
}

bool HotelTutorialManager::ThemeUnlock_Terror() {
    TutorialData& seen = TutorialManager::Change();
    int level = PropertyManager::UserStarLv();
    bool terror = ShownTheme() != HotelTheme::terror && !seen.hotel_themeUnlock_Terror && level >= THEME_UMLOCK_TERROR;
    if (terror) {
        // An offered theme needs no guide to its button any more, so that guide's flag is set
        // along with the theme's own.
        seen.hotel_themeSwitchBtn = seen.hotel_themeSwitch = seen.hotel_themeUnlock_Terror = true;
        UIPanelManager::I().EnqueuePanelPop(THEME_UNLOCK_PANEL, HotelTheme::terror);
    }
    // Judged apart from terror: a player in the normal theme whose level meets both thresholds
    // gets both panels in one call, terror first. The theme on show is skipped, and its flag stays
    // as it was.
    bool sea = ShownTheme() != HotelTheme::sea && !seen.hotel_themeUnlock_Sea && level >= THEME_UNLOCK_SEA;
    if (sea) {
        seen.hotel_seaGuide = seen.hotel_themeUnlock_Sea = true;
        UIPanelManager::I().EnqueuePanelPop(THEME_UNLOCK_PANEL, HotelTheme::sea);
    }
    return terror || sea;
}

}  // namespace hotel
