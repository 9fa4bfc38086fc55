// MainPanel: what the other features tell it and ask of it.
#include "doors/HotelPanel.h"
#include "doors/MainPanel.h"
#include "doors/Skin.h"
#include "doors/StorePanels.h"
#include "doors/TutorialPanel.h"
#include "dressup/outfit/SkinStoreManager.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/records/HotelPanels.h"
#include "hub/main/MainPanel.h"
#include "store/core/StoreManager.h"
#include "store/rewards/TestFlightManager.h"

namespace hub {

namespace {

// Opens the tutorial panel for one step and gives it the button to point at, so the button should
// be in its place by then.
void PointAt(TutMode mode, Node* button) { Panels().ShowPanel(TUTORIAL_PANEL, {mode, button}); }

// Asks for attention, twice; then rests, and begins again.
Tween Shake(Node* button, float before, float rest) {
    constexpr float ANGLE = -5, SECONDS = 0.1f, BETWEEN = 0.6f;
    // A shake that was cut short may have left the button tilted. The even number of yoyo loops
    // below ends where it began, so the second wobble starts straight as well.
    button->SetAngle(0);
    auto wobble = [&] { return Tween::Rotate(button, ANGLE, SECONDS).Ease(Ease::Flash).Loops(6, Loop::yoyo); };
    Sequence shake;
    shake.Append(wobble()).AppendPause(BETWEEN).Append(wobble()).AppendPause(rest);
    return shake.After(before).Loops(-1);
}

}  // namespace

// Ties each message to its handler. It goes straight to a part where that part can do the work
// alone, and to the panel where curSubPanel or several parts matter. The parts are reached here
// already, even counters->starDetail, so the fields have to be filled before this runs. Handlers
// that return a node answer features that want to point at a button.
void MainPanel::OnAwake() {
    On(Main_Coin_refresh, {counters.Get(), &Counters::RefreshCurrencies});
    // Whichever of the three opens, the handler reads all three locks anew, so the order of these
    // messages does not matter.
    for (auto& lock : {Main_hotel_open, Main_decode_open, Main_Travel_Open}) On(lock, {this, &MainPanel::RefreshLocks});
    On(Main_Festival_BatFly, {FestivalTransitions.Get(), &Transitions::BatFlay});
    On(Main_fakeHide, {this, &MainPanel::FakeHide});
    On(Main_Skin_RedMark, {this, [this] { skinStoreRedMark->SetActive(dressup::SkinStoreManager::I().OldSaved().storeRedMark); }});
    On(Main_Skin_Change, {this, &MainPanel::RefreshSkinStoreBtn});

    // ---- the store ----
    On(Main_changeStoreTypeForce, {this, &MainPanel::ChangeStoreType});
    // The flag works the other way round: the mark shows while showStoreMark is false.
    On(Main_storeRedMark, {this, [this] { storeRedMark->SetActive(!store::StoreManager::PurchasesTokenData().showStoreMark); }});
    On(Main_ShowVIP_Mark, {this, [this] { vipMark->SetActive(store::StoreManager::StoreSaveData().bag_vip); }});
    On(Main_dealFurnitureStar, {this, &MainPanel::DealFurnitureStar});
    On(Main_TestFlightBtn, {this, [this] { tfBtn->node->SetActive(store::TestFlightManager::I().Enable()); }});
    On(Main_StoreShake, {this, &MainPanel::NewStoreShake});

    // ---- the cases ----
    On(Main_murderRedMark, {caseLists.Get(), &CaseListSwitch::Refresh});
    On(Main_FirstPayBtn, {FirstPayBtn.Get(), &cases::BankButton::RefreshCount});

    // ---- the hotel ----
    On(Main_mode_change, {this, &MainPanel::ModeChange});
    On(Main_refreshStar, {counters.Get(), &Counters::RefreshStar});
    On(Main_StarDetail_hide, {counters->starDetail.Get(), &StarDetail::Hide});
    On(Main_taskMark, {this, &MainPanel::TaskMark});
    On(Main_HotelThemeBtn, {this, [this] { hotelMoreBtn->node->SetActive(TutorialManager::Data().hotel_themeSwitchBtn); }});
    On(Main_hotelEvent_DetailInit, {EventDetail.Get(), &HotelEventDetail::OnStart});
    On(Main_hotelEventHideGuide, {this, &MainPanel::EventGuide});
    On(Main_DiaryGuide, {DiaryGuide.Get(), &hotel::DiaryGuide::ShowLatest});
    On(Main_DemandView_init, {this, [this] { demands->Init(); }});
    On(Main_DemandView_add, {demands.Get(), &hotel::DemandOptionView::Add});
    On(Main_DemandView_remove, {demands.Get(), &hotel::DemandOptionView::Remove});
    On(Main_DemandView_Attent, {demands.Get(), &hotel::DemandOptionView::Attent});
    On(Main_DemandView_Clear, {demands.Get(), &hotel::DemandOptionView::DeleCache});
    // Refresh takes the service by reference, so a message without one has to stop here; the
    // demand then stays as it was.
    On(Main_DemandView_Refresh, {this, [this](int room, int seat, std::shared_ptr<hotel::ServiceData> service) {
        if (service) demands->Refresh(room, seat, *service);
    }});

    // ---- travel ----
    On(Main_Travel_RefreshBtnShow, {travel.Get(), &TravelButtons::ShowRefresh});
    On(Main_Travel_RoomInfoShow, {travel.Get(), &TravelButtons::ShowRoomInfo});
    On(Main_Travel_MailRedMark, {travel.Get(), &TravelButtons::MarkMail});
    On(Main_Travel_BtnShow, {this, [this](bool left, bool right, bool go) {
        travel->Show(left, right, go);
        RefreshGoCaption();
    }});

    // ---- guides ----
    On(Main_tutorial_enter, {this, [this] { PointAt(TutMode::hotel_enter, Tab(MainSubPanel::hotel).node); }});
    On(Main_tutorial_decode_enter, {this, [this] { PointAt(TutMode::hotel_decodeEnter, Tab(MainSubPanel::decodeLevel).node); }});
    On(Main_tutorial_Offline, {this, [] { Panels().Notification(Hotel_Tutorial_Offline); }});
    // Has to run as a routine, because it waits for the end of a frame before it points.
    On(Main_tutorial_Display, {this, [this] { Run(node, DisplayTutorial()); }});
    On(Main_tutorial_publicity_click_complete, {this, &MainPanel::PublicityTutorialEnd});
    On(Main_Tut_Task, {this, &MainPanel::TaskTutorial});
    On(Main_Skin_Enter_Store, {this, &MainPanel::SkinTutorial});

    // ---- buttons to point at ----
    On(Main_getIllustratedBtn, {this, &MainPanel::IllustratedBtn});
    On(Main_getHotelBtn, {this, [this] { return Tab(MainSubPanel::hotel).node; }});
    On(Main_Get_MurderBtn, {this, [this] { return caseLists->listBtn_murder->node; }});
    On(Main_GetServiceBtn, {this, [this] { return serviceBtn->node; }});
    On(Main_HotelThemeBtnGet, {this, [this] { return hotelMoreBtn->node; }});
    On(Main_Travel_Get_Btn, {this, &MainPanel::TravelBtn});
    On(Main_GetPassBtn, {this, [this] { return passBtn->node; }});
    On(Main_getSkinStoreBtn, {this, [this] { return skinStoreBtn->node; }});
}

// Takes the locks from the saved progress and not from the message, so it can be repeated at will.
// The store and Illustrated tabs get no lock here.
void MainPanel::RefreshLocks() {
    const TutorialData& reached = TutorialManager::Data();
    Tab(MainSubPanel::hotel).Lock(!reached.hotel_enter);
    Tab(MainSubPanel::decodeLevel).Lock(!reached.decode_Open);
    Tab(MainSubPanel::travel).Lock(!reached.travel_enter);
}

void MainPanel::RefreshSkinStoreBtn() {
    ModuleManager& modules = ModuleManager::I();
    // Before the resources are there nothing is built, and a later call has to do it.
    if (!modules.Invoke(MSG_Skin_StoreResourcesReady)) return;
    if (skinBtnObj) return void(modules.Invoke(MSG_Hotel_Head_Refresh, skinBtnObj.Get()));
    // The module may give nothing. skinBtnObj then stays empty, and the next call tries again
    // instead of refreshing.
    skinBtnObj = modules.Invoke(MSG_Hotel_Head_Init);
    if (!skinBtnObj) return;
    skinBtnObj->SetParent(skinStoreBtn->node);
    skinBtnObj->SetAsFirst();
    skinBtnObj->SetScale(1);
    skinBtnObj->SetAnchoredPosition({});
}

// A screen that fills everything covers the hub, or has gone.
void MainPanel::FakeHide(bool hide) {
    // The tab's screen is a panel of its own and does not vanish with this node, so it is told
    // separately below. For travel and none there is nobody to tell here.
    node->SetActive(!hide);
    switch (curSubPanel) {
        case MainSubPanel::store: return Panels().Notification(Store_fakeHide, hide);
        case MainSubPanel::decodeLevel: return Panels().Notification(Level_fakeHide, hide);
        case MainSubPanel::Illustrated: return Panels().Notification(hotel::Illustrated_fakeHide, hide);
        case MainSubPanel::hotel:
            // The hotel comes back by being shown again, not by a message with a flag as the other
            // screens do. On the way out its module goes into the background before the panel
            // hears of it.
            if (!hide) return void(Panels().ShowPanel(HOTEL_PANEL, false));
            ModuleManager::I().EnterBackground(ModuleType::Hotel);
            return Panels().Notification(Hotel_fakeHide);
        default: return;
    }
}

void MainPanel::NewStoreShake() {
    // A shake under way is left alone, or two tweens would turn the same button. The first comes
    // after 2 seconds, with 60 seconds of rest between rounds.
    if (!storeShakeTween.IsRunning()) storeShakeTween = Shake(newStoreBtn->node, 2, 60);
}

// ---- the hotel ----

void MainPanel::ModeChange(hotel::HotelMode mode, bool hard) {
    // Only normal passes `hard` on; the other modes use the default, false. So plant gets the same
    // layout as normal, but never the hard way.
    switch (mode) {
        case hotel::HotelMode::normal: return HideBtnsWithPanel(layouts::HOTEL, hard);
        case hotel::HotelMode::display: return HideBtnsWithPanel(layouts::DECORATION);
        case hotel::HotelMode::service: return HideBtnsWithPanel(layouts::SERVICES);
        case hotel::HotelMode::plant: return HideBtnsWithPanel(layouts::HOTEL);
    }
}

// Asking for the button also brings its mark up to date from the saved demands.
Node* MainPanel::IllustratedBtn() {
    illuMark->SetActive(hotel::HotelDataManager::I().DemandSaveData->illustrationsNewMark);
    return Tab(MainSubPanel::Illustrated).node;
}

void MainPanel::EventGuide(bool hide) {
    // The order matters when hide is false during a tutorial: the guide button is clicked first
    // and the guide hidden right after. Without a tutorial it stays open, and with hide true there
    // is no click at all.
    if (!hide) EventDetail->GuideBtnClick();
    if (hide || TutorialManager::Now().ShowTutorial) EventDetail->GuideHide();
}

void MainPanel::DealFurnitureStar() {
    // On another tab the request is dropped, and nothing here remembers it for later.
    if (curSubPanel != MainSubPanel::hotel) return;
    store::StoreManager::DealFurnitureSuitReady();
    PropertyManager::DealStar();
}

void MainPanel::TaskMark(hotel::TaskStatus status) {
    bool doing = status == hotel::TaskStatus::doing;
    // The old shake has to end before the button is set straight, or it would go on turning it. A
    // repeated `doing` therefore starts the wait of 7 seconds afresh.
    taskShakeTween.Kill();
    taskBtn->node->SetAngle(0);
    taskBtn->node->SetActive(status != hotel::TaskStatus::sucess);
    // false takes picture 0 and true picture 1. A status that is neither doing nor sucess shows
    // the button with picture 0 and without a shake.
    taskMarkImg->SetPicture(taskMarkSprites.at(doing));
    if (doing) taskShakeTween = Shake(taskBtn->node, 7, 0);
}

// ---- travel ----

Node* MainPanel::TravelBtn(int button) { return button < 0 ? Tab(MainSubPanel::travel).node : travel->ForGuide(button); }

void MainPanel::RefreshGoCaption() {
    // The caption belongs to the travel screen, so on other tabs the travel module is not asked.
    if (curSubPanel == MainSubPanel::travel) travel->RefreshGoCaption();
}

// ---- guides ----

Routine MainPanel::DisplayTutorial() {
    displayBtn->node->SetActive(true);
    // Place puts the group there at once, where Slide would take 0.2 seconds. The wait then lets
    // this frame end before the tutorial panel is given the button.
    con_TLB->Place(true);
    co_await EndOfFrame();
    PointAt(TutMode::hotel_display, displayBtn->node);
}

void MainPanel::PublicityTutorialEnd() {
    Panels().Notification(Tutorial_nextStep, {TutMode::hotel_publicity_click});
    // The visitors go on in either case, before it is decided which guide follows.
    hotel::HotelLogicManager::I().AllPauseVisitorGoOn();
    // Reads the flag and clears it in one step, so the tour's ending below runs once for each time
    // it was set. Without the flag the tasks are next.
    if (!std::exchange(TutorialManager::Now().HotelVisitorTut, false)) return TaskTutorial();
    Panels().Notification(Tutorial_nextStep, {TutMode::hotel_publicity_click2});
    Panels().Notification(Hotel_Tutorial_End);
    constexpr float GUEST_INTRODUCED = 4;  // the tour ends with them here, and not with the tasks
    Tween::Delay(this, GUEST_INTRODUCED).OnComplete({this, [this] {
        // The player may have changed tabs during the 4 seconds; then the pointer is left out.
        if (curSubPanel == MainSubPanel::hotel) PointAt(TutMode::hotel_decodeEnter, Tab(MainSubPanel::decodeLevel).node);
    }});
}

void MainPanel::TaskTutorial() {
    // This goes out even when the checks below end the method, so the hotel hears of the end
    // without a task guide.
    if (!ABTestManager::Hotel_RES()) Panels().Notification(Hotel_Tutorial_End);
    // The order counts: while no tutorial is shown, FirstTime is not asked at all.
    if (!TutorialManager::Now().ShowTutorial || !TutorialManager::FirstTime(&TutorialData::hotel_task)) return;
    // Set before the panel opens, so that whatever the panel sets off finds it in place.
    TutorialManager::Now().HotelTaskTutorial = true;
    PointAt(TutMode::hotel_task, taskBtn->node);
}

void MainPanel::SkinTutorial() {
    // Once this step is reached, neither the module nor the tutorial panel is troubled again.
    if (TutorialManager::Data().skin_enter_store) return;
    ModuleManager::I().Invoke(MSG_Skin_Close_Enter_Store_Tur);
    PointAt(TutMode::skin_enter_store, skinStoreBtn->node);
}

}  // namespace hub
