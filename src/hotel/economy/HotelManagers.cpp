#include "hotel/economy/HotelManagers.h"

#include "doors/Hotel.h"
#include "framework/base/FestivalManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

namespace {

HotelManagers::Member& MemberAt(HotelSlot slot) {
    static HotelManagers::Member members[static_cast<int>(HotelSlot::Count)];
    return members[static_cast<int>(slot)];
}

Manager* Held(HotelSlot slot) { return MemberAt(slot).peek ? MemberAt(slot).peek() : nullptr; }

const char* MusicOf(HotelTheme theme) {
    using namespace AudioCommon;
    switch (FestivalManager::Current()) {
        case EFestival::Halloween: return Case_master_halloween;
        case EFestival::Xmas: return Case_BGM_Xmas;
        default: return ByTheme(theme, Case_master_hotel_Normal, Case_master_hotel_Terror, Case_master_hotel_Sea);
    }
}

}  // namespace

using enum HotelSlot;

HotelTheme HotelCommon::ShownTheme() { return HotelManagers::I().HotelTheme(); }

bool HotelManagers::Join(HotelSlot slot, Member member) {
    MemberAt(slot) = member;
    return true;
}

void HotelManagers::Init() { hotelTheme = HotelPropertyManager::I().HotelThemeSaveData().CurHotelTheme; }

void HotelManagers::OnStart() {
    TaskManager::CaluUnlockCount();
    for (HotelSlot slot : {display, data, logic, waiter, event, servicePurchase})
        if (auto get = MemberAt(slot).get) get().OnStart();
}

void HotelManagers::OnUpdate() {
    for (HotelSlot slot : {waiter, data, logic, event, servicePurchase, cache})
        if (Manager* manager = Held(slot)) manager->OnUpdate();
}

void HotelManagers::LateUpdate() {
    if (Manager* manager = Held(cache)) manager->LateUpdate();
}

void HotelManagers::Disposeable(bool disposing) {
    if (disposing) DisposeAllManagers(true);
}

void HotelManagers::DisposeAllManagers(bool clear) {
    // Twice: a manager that ends may ask for one that ended before it, which must not carry this theme's records into the next.
    for (bool first : {true, false})
        for (HotelSlot slot : {waiter, data, logic, display, resources, event, diary, servicePurchase, cache}) {
            if (!Held(slot)) continue;
            if (slot != resources || clear) MemberAt(slot).dispose();
            else if (first) HotelResources::I().ChangeTheme();
        }
    if (clear) Dispose();
}

void HotelManagers::SwitchHotel(hotel::HotelTheme theme) {
    if (theme == hotelTheme) return;
    Action<> covered{this, [this, theme] {
        ModuleManager::I().Notification(MSG_Hotel_ChangeTheme);
        hotelTheme = theme;
        UIPanelManager::I().ShowPanel(HOTEL_PANEL, true);
    }};
    Action<> uncovered{this, [] { UIPanelManager::I().Notification(Hotel_initCompleted); }};
    UIPanelManager::I().ShowPanel(UICommon::CLOUD_LOADING_PANEL, covered, static_cast<int>(theme), uncovered);
    AudioManager::PlayBGM(MusicOf(theme));
    HotelPropertyManager::I().SetCurrentTheme(theme);
    if (theme == hotel::HotelTheme::terror) TutorialManager::Change().hotel_themeUnlock_Terror = true;
}

}  // namespace hotel
