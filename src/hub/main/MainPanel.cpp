/*
 * Runs the hub's screen around curSubPanel, the tab that is open. A tab's handler checks whether
 * the tab is unlocked where that applies, lets ChangeTab put the former tab away and mark the new
 * one, opens the new panel, and has HideBtnsWithPanel arrange the groups, counters and extras from
 * a MainLayout. Show goes through the same handlers as a tap, and OnHide forgets the tab so that
 * the next opening starts afresh. The remaining buttons open single panels or send messages to the
 * hotel.
 */
#include "hub/main/MainPanel.h"

#include "doors/HotelPanel.h"
#include "doors/MainPanel.h"
#include "doors/Skin.h"
#include "doors/StorePanels.h"
#include "doors/Travel.h"
#include "doors/TutorialPanel.h"
#include "framework/assets/Performance.h"
#include "framework/base/FestivalManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/records/HotelPanels.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreGiftPopManager.h"
#include "store/core/StoreManager.h"
#include "store/rewards/SignInPanel.h"

namespace hub {

COMPONENT(MainPanel)

namespace {

ModuleManager& Modules() { return ModuleManager::I(); }

// Sent without asking whether a tutorial is running, so callers needn't check either.
void NextStep(TutMode mode) { Panels().Notification(Tutorial_nextStep, {mode}); }

// A festival's music replaces that of the hotel and of the cases alike. TravelBtnClick doesn't go
// through here and keeps its own piece.
void PlayUnlessFestival(const char* music) {
    EFestival festival = FestivalManager::Current();
    AudioManager::PlayBGM(festival == EFestival::Halloween ? AudioCommon::Case_master_halloween
                          : festival == EFestival::Xmas    ? AudioCommon::Case_BGM_Xmas
                                                           : music);
}

const char* HotelMusic() {
    using namespace AudioCommon;
    auto theme = hotel::HotelManagers::I().HotelTheme();
    return hotel::ByTheme(theme, Case_master_hotel_Normal, Case_master_hotel_Terror, Case_master_hotel_Sea);
}

}  // namespace

void MainPanel::OnStart() {
    Tab(MainSubPanel::store).button->onClick.Add({this, &MainPanel::StoreBtnClick});
    // A tap passes false for the change of theme; Show hands on what the opener asked for.
    Tab(MainSubPanel::hotel).button->onClick.Add({this, [this] { HotelBtnClick(false); }});
    Tab(MainSubPanel::decodeLevel).button->onClick.Add({this, &MainPanel::DecodeBtnClick});
    Tab(MainSubPanel::travel).button->onClick.Add({this, &MainPanel::TravelBtnClick});
    Tab(MainSubPanel::Illustrated).button->onClick.Add({this, &MainPanel::IllustratedBtnClick});

    counters->coinBtn->onClick.Add({this, [this] { ShowStore(StoreType::Coins); }});
    counters->diamondBtn->onClick.Add({this, [this] { ShowStore(StoreType::Diamond); }});
    // The gift offer is passed along as what to do once the store is hidden again, so it follows a
    // visit that began at the energy counter.
    counters->apBtn->onClick.Add({this, [this] { ShowStore(StoreType::Ap, &store::StoreGiftPopManager::OfferEnergyGift); }});
    skinStoreBtn->onClick.Add({this, &MainPanel::SkinStoreBtnClick});
    settingBtn->onClick.Add({this, [] { Panels().ShowPanel(UICommon::SETTING_PANEL); }});
    newStoreBtn->onClick.Add({this, [] { Panels().ShowStorePanel(StoreType::Gift, false, false); }});
    signBtn->onClick.Add({this, [] { store::SignInPanel::ShowPanel(false); }});
    tfBtn->onClick.Add({this, [] { Panels().ShowPanel(TEST_FLIGHT_PANEL); }});

    serviceBtn->onClick.Add({this, [] { Panels().Notification(Hotel_serviceMode, {}); }});
    displayBtn->onClick.Add({this, &MainPanel::DisplayBtnClick});
    displayCloseBtn->onClick.Add({this, &MainPanel::DisplayCloseBtnClick});
    hotelMoreBtn->onClick.Add({this, [] { Panels().ShowPanel(hotel::HOTEL_SWITCH_PANEL); }});
    taskBtn->onClick.Add({this, &MainPanel::TaskBtnClick});

    FirstPayBtn->OnStart();
    FirstPayBtn->Init(false, 0);
}

void MainPanel::InitLayout() {
    constexpr float TOP_NOR_Y = 240;
    UIPanelBase::InitLayout();
    float topOff = Panels().GetSafeAreaTop();
    topConRect->SetAnchoredPosition({0, UICommon::TOP_POS_Y - topOff});
    // The top bar is lowered by the safe area, so the hidden places move up by the same amount to
    // make up for it: with 90 at the top they lie at 330 instead of 240.
    con_TT->hidden.y = con_HotelDis->hidden.y = topOff + TOP_NOR_Y;
    botRect->SetHeight(Panels().MAIN_BOTTOM_HEIGHT());
}

void MainPanel::Show(const Args& args) {
    auto [tab, changeTheme] = MAIN_PANEL.Read(args);
    UIPanelBase::Show(args);
    // No tab means the hotel. A number without a case here changes no tab.
    switch (tab ? static_cast<MainSubPanel>(*tab) : MainSubPanel::hotel) {
        case MainSubPanel::store: StoreBtnClick(); break;
        case MainSubPanel::hotel: HotelBtnClick(changeTheme); break;
        case MainSubPanel::decodeLevel: DecodeBtnClick(); break;
        case MainSubPanel::Illustrated: IllustratedBtnClick(); break;
        default: break;
    }
    RefreshLocks();
}

void MainPanel::UpdatePanel() {
    UIPanelBase::UpdatePanel();
    bool xmas = FestivalManager::Current() == EFestival::Xmas;
    for (auto& decoration : fesObjs_Xmas) decoration->SetActive(xmas);
    // The flag serves as index: 0 is the usual background, 1 the one for Xmas. The list needs both
    // pictures, since at() throws beyond its end.
    botBgImg->SetPicture(botBgSprites.at(xmas));
    Modules().ModuleEnter(ModuleType::Main);
    Panels().PropertyRefresh();
    displayBtn->node->SetActive(TutorialManager::Data().hotel_display);
    store::StoreManager::CheckDaily();
    // Runs the panel's own handlers for these messages. MainModule relays the same four from other
    // modules, so the first display and later news take one path.
    for (auto& mark : {Main_storeRedMark, Main_Skin_RedMark, Main_Skin_Change, Main_ShowVIP_Mark}) Invoke(mark.id, {});
    FestivalTransitions->Init({});
    NewStoreShake();
}

void MainPanel::UpdateText() {
    counters->RefreshCurrencies();
    counters->starDetail->Hide();  // it is written anew each time it opens
    EventDetail->OnRefreshText();
    demands->OnRefreshText();
    RefreshGoCaption();
}

void MainPanel::OnHide() {
    // Otherwise ChangeTab would take the next opening of the same tab for a repeated tap and open
    // nothing.
    curSubPanel = MainSubPanel::none;
    // Passed on by hand: this is where EventDetail unregisters from the hotel's events.
    EventDetail->OnHide();
    FestivalTransitions->OnHide();
    storeShakeTween.Kill();
}

void MainPanel::OnUpdate() {
    FestivalTransitions->OnUpdate();
    // Asked for each time: a journey ends by the phone's clock, wherever the player is, and nobody tells of it.
    travelMark->SetActive(TutorialManager::Data().travel_enter && Modules().Invoke(MSG_Travel_PhotoWaits));
}

bool MainPanel::Escape() {
    // Counts as guided until hotel_display2 is set, or while the tutorial panel is open. Display
    // mode can't be left with the back key during that time.
    bool isGuided = !TutorialManager::Data().hotel_display2 || Panels().CheckPanelShow(TUTORIAL_PANEL);
    // Closes one thing per press: first the star bubble, then display mode, and with neither to
    // close it goes to the exit check.
    if (counters->starDetail->IsShown()) counters->starDetail->Hide();
    else if (con_HotelDis->IsShown() && !isGuided) DisplayCloseBtnClick();
    else SDKManager::ExitCheck();
    // The key counts as handled in all three cases, so it goes no further.
    return true;
}

// ---- tabs ----

void MainPanel::StoreBtnClick() {
    if (!ChangeStoreType()) return;
    Panels().ShowStorePanel(StoreType::Gift, false, false);
    FestivalTransitions->BatFlay();
}

// Changes the tab and its surroundings but opens no store panel; StoreBtnClick does that
// afterwards. False means the store tab was already open and nothing was done.
bool MainPanel::ChangeStoreType() {
    if (!ChangeTab(MainSubPanel::store)) return false;
    HideBtnsWithPanel(layouts::SHOP);
    return true;
}

void MainPanel::HotelBtnClick(bool changeTheme) {
    // The cast to void drops ShowPanel's result, so that the call and the return fit in one
    // statement.
    if (!TutorialManager::Data().hotel_enter) return void(Panels().ShowPanel(UICommon::NOTOPEN_PANEL));
    // Sent before the check in ChangeTab, so a tutorial waiting for this tap moves on even if the
    // hotel is already the open tab.
    NextStep(TutMode::hotel_enter);
    if (!ChangeTab(MainSubPanel::hotel)) return;
    PlayUnlessFestival(HotelMusic());
    Panels().ShowPanel(HOTEL_PANEL, changeTheme);
    HideBtnsWithPanel(layouts::HOTEL);
}

void MainPanel::DecodeBtnClick() {
    if (!TutorialManager::Data().decode_Open) return;
    // The music is asked for before the check for the current tab, so a repeated tap still sets
    // it.
    PlayUnlessFestival(AudioCommon::Case_master_Case);
    if (curSubPanel == MainSubPanel::decodeLevel) return;
    NextStep(TutMode::hotel_decodeEnter);
    TutorialManager::Now().HotelTaskTutorial = false;  // whoever finds the way back needs no guide
    // The result can be ignored: the check above has already ruled out the one case in which it is
    // false.
    ChangeTab(MainSubPanel::decodeLevel);
    Panels().ShowPanel(LEVEL_PANEL);
    HideBtnsWithPanel(layouts::CASES);
    FestivalTransitions->BatFlay();
}

void MainPanel::TravelBtnClick() {
    if (!TutorialManager::Data().travel_enter) return void(Panels().ShowPanel(UICommon::NOTOPEN_PANEL));
    AudioManager::PlayBGM(AudioCommon::Case_BGM_Travel);
    if (!ChangeTab(MainSubPanel::travel)) return;
    // Has to come after ChangeTab, which may still have to send the hotel to the background and
    // stop its timer through HideLastSubPanel.
    if (Performance::QualityLevel() > 2) Modules().ModuleExit(ModuleType::Hotel | ModuleType::Illustrated);  // to spare memory
    // A travel module that is still loaded only needs its panel shown again. Otherwise it is
    // entered together with Account, and no panel is opened from here.
    if (Modules().HasModule(ModuleType::Travel)) Panels().ShowPanel(HOUSE_PANEL);
    else Modules().ModuleEnter(ModuleType::Account | ModuleType::Travel);
    HideBtnsWithPanel(layouts::HOUSE);
}

void MainPanel::IllustratedBtnClick() {
    // The saved flag and the visible mark are cleared together, and before ChangeTab, so that a
    // tap removes the mark even when this tab is already open.
    hotel::HotelDataManager::I().DemandSaveData.Change().illustrationsNewMark = false;
    illuMark->SetActive(false);
    if (!ChangeTab(MainSubPanel::Illustrated)) return;
    Panels().ShowPanel(hotel::ILLUSTRATED_PANEL);
    HideBtnsWithPanel(layouts::HANDBOOK);
}

// Returns false if the tab is already open, which callers use to skip opening its panel again.
// HideLastSubPanel must run before curSubPanel is overwritten, because it reads from it which tab
// to put away. The buttons are told apart by address, so Tab has to return a reference into
// toggleBtns.
bool MainPanel::ChangeTab(MainSubPanel tab) {
    if (curSubPanel == tab) return false;
    HideLastSubPanel();
    curSubPanel = tab;
    for (auto& each : toggleBtns) each->Select(each == &Tab(tab));
    return true;
}

// The hotel and the house live on behind the other tabs.
void MainPanel::HideLastSubPanel() {
    switch (curSubPanel) {
        case MainSubPanel::store: Panels().HidePanel(NEW_STORE_PANEL); break;
        case MainSubPanel::decodeLevel: Panels().HidePanel(LEVEL_PANEL); break;
        case MainSubPanel::Illustrated: Panels().HidePanel(hotel::ILLUSTRATED_PANEL); break;
        case MainSubPanel::hotel:
            // Instead of HidePanel the view is told to hide itself, the module goes to the
            // background and its timer is switched off. Travel below takes the same three steps.
            Panels().Notification(Hotel_fakeHide);
            Modules().EnterBackground(ModuleType::Hotel);
            EventManager::EventTimmer(ETimmerType::Hotel, false);
            break;
        case MainSubPanel::travel:
            Panels().Notification(House_FakeHide);
            Modules().EnterBackground(ModuleType::Travel);
            EventManager::EventTimmer(ETimmerType::Travel, false);
            break;
        // After OnHide, or before the first tab, there is nothing to put away.
        case MainSubPanel::none: break;
    }
    // Sent on each change of tab, whichever was left, even when there was none.
    NextStep(TutMode::hotel_task);
}

// Sets the groups from the layout alone and not from the former tab, so a new tab needs just its
// own MainLayout. The travel buttons are the exception: they are hidden here but never brought in.
void MainPanel::HideBtnsWithPanel(const MainLayout& layout, bool botHard) {
    using enum MainLayout::Piece;
    // The first pair fixes the type for the bare braces after it, so new groups belong below it.
    // With HANDBOOK, for example, con_TT slides in and the other six slide out.
    for (auto [group, piece] : {std::pair{con_TT.Get(), TOP},
                                {storeGroup.Get(), STORE},
                                {signGroup.Get(), SIGN_IN},
                                {con_TLT_B.Get(), PIGGY_BANK},
                                {con_TLB.Get(), HOTEL_BUTTONS},
                                {con_TRT.Get(), DEMANDS},
                                {taskGroup.Get(), TASK}})
        group->Slide(layout.Has(piece));
    // botHard puts the bottom row in its place directly instead of sliding it there.
    botHard ? con_B->Place(layout.Has(TABS)) : con_B->Slide(layout.Has(TABS));
    PlaceSignBtn(layout.Has(HOTEL_BUTTONS));
    // The display bar slides in but leaves at once, so it doesn't linger over the tab that
    // follows.
    layout.Has(DECORATING) ? con_HotelDis->Slide(true) : con_HotelDis->Place(false);
    caseLists->Show(layout.Has(LIST_SWITCH));
    if (!layout.Has(TRAVEL)) travel->HideAll();
    if (layout.Has(PIGGY_BANK)) FirstPayBtn->RefreshCount();
    else FirstPayBtn->node->SetActive(false);

    counters->Show(layout);
    FestivalTransitions->ChangePanel(layout.Has(FESTIVAL_VEIL));
    Panels().Notification(Main_DiaryGuide, layout.Has(DIARY_GUIDE));
}

// ---- buttons ----

// Below the store's button it would lie on the hotel's bathrooms.
void MainPanel::PlaceSignBtn(bool inHotelRow) {
    constexpr Vec2 BELOW_STORE{16, 0}, IN_ROW{220, 236};
    constexpr float SCALE_IN_ROW = 0.8f;
    signGroup->node->SetScale(inHotelRow ? SCALE_IN_ROW : 1);
    // The label is enlarged by as much as its group shrinks: 0.8 * 1.25 = 1, so its text keeps its
    // size in the hotel's row.
    signBtn->node->Child("label")->SetScale(inHotelRow ? 1 / SCALE_IN_ROW : 1);
    signBtn->node->SetAnchoredPosition(inHotelRow ? IN_ROW : BELOW_STORE);
}

void MainPanel::ShowStore(StoreType type, Action<> hidden) {
    // Within the store tab nothing is opened, and `hidden` is dropped without being called.
    if (curSubPanel != MainSubPanel::store) Panels().ShowStorePanel(type, true, false, std::move(hidden));
}

void MainPanel::DisplayBtnClick() {
    Panels().Notification(Hotel_displayMode);
    // Follows the message that starts display mode, and is repeated on each tap until
    // hotel_display2 is set.
    if (!TutorialManager::Data().hotel_display2) Panels().Notification(Hotel_Tutorial_Display);
}

// Shared by the close button and the back key. The panel is hidden first, then the hotel is told
// to leave the mode.
void MainPanel::DisplayCloseBtnClick() {
    Panels().HidePanel(hotel::HOTEL_DISPLAY_PANEL);
    Panels().Notification(Hotel_leaveDisplayMode);
}

void MainPanel::SkinStoreBtnClick() {
    if (Modules().Invoke(MSG_Skin_Not_Create_Face)) Panels().ShowPanel(NEW_FACE_PANEL, {});
    else Panels().ShowPanel(CLOAK_ROOM_PANEL);
}

void MainPanel::TaskBtnClick() {
    using enum hotel::TaskStatus;
    // Without a current task nothing is reported, but the step and the panel below still follow. A
    // status other than doing or completed is sent as "allcompleted".
    if (auto [task, status] = hotel::TaskManager::GetCurrentTask(); task)
        SDKManager::OnEventQv_Array({{"event_name", "mission"},
                                     {"target_key", "mission_button"},
                                     {"mission_id", task->id},
                                     {"flags", status == doing       ? "uncompleted"
                                               : status == completed ? "completed"
                                                                     : "allcompleted"}});
    NextStep(TutMode::hotel_task);
    Panels().ShowPanel(hotel::TASK_PURE_PANEL);
}

}  // namespace hub
