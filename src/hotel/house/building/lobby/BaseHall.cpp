/*
 * Runs the hotel's ground floor: the door, the desk with its cashier, the entrances to the garden
 * and the service car, and the buttons for waiters and offline income. Init makes the two
 * entrances and must come before OnStart and OnUpdate, which use them unchecked. After that,
 * listeners keep the waiter count and the car up to date, while OnUpdate looks at the offline
 * income and the garden about once a second and sorts the people walking about in every frame.
 */
#include "hotel/house/building/lobby/BaseHall.h"

#include "doors/Garden.h"
#include "doors/HotelPanel.h"
#include "doors/Main.h"
#include "doors/Skin.h"
#include "doors/TutorialPanel.h"
#include "engine/base/Clock.h"
#include "engine/scene/Template.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/house/building/OnScreen.h"
#include "hotel/house/building/lobby/GardenEntrance.h"
#include "hotel/house/building/lobby/ServiceCarEntrance.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"

namespace hotel {

namespace {
constexpr float BASE_ORI_HEIGHT = 710, REFRESH_SECONDS = 1;

// Makes the entrance and gives it the current theme, but doesn't start it; BaseHall::OnStart calls
// each entrance's OnStart itself.
template <class Entrance>
Entrance* MakeEntrance(const char* name, Node* place, Vec2 at) {
    Node* made = HotelResources::I().GetPrefabByName(name).Make(place);
    made->SetAnchoredPosition(at);
    Entrance* entrance = made->Get<Entrance>();
    entrance->InitDisplay(HotelManagers::I().HotelTheme());
    return entrance;
}
}  // namespace

COMPONENT(BaseHall)

void BaseHall::Init(const Args&) {
    // Half the distance between the two anchors: at -600 and 600 the width is 600.
    width = (LRAnchors.at(1)->AnchoredPosition().x - LRAnchors.at(0)->AnchoredPosition().x) / 2;
    // Starts with the time already up, so the first update refreshes at once.
    olTimmer = REFRESH_SECONDS;
    waiterBtn->node->SetActive(TutorialManager::Data().hotel_waiter);
    baseImgRect->SetHeight(UICommon::MAIN_BOTTOM_HEIGHT + BASE_ORI_HEIGHT);
    gardenEntrance = MakeEntrance<GardenEntrance>(HotelCommon::PREFAB_GARDEN_ENTRANCE, gardenCon.Get(), {0, -149});
    serviceCarEntrance = MakeEntrance<ServiceCarEntrance>(HotelCommon::PREFAB_SERVICE_CAR_ENTRANCE, sCarCon.Get(), {0, -113.5f});
    // Needs serviceCarEntrance, so it can't move above the line that makes it.
    CarRefreshUI();
    ServicePurchaseManager::I().AddPurchaseListener({this, &BaseHall::CarRefreshUI}, {});
    ModuleManager::I().Notification(MSG_Garden_CatchUpEnergy);
}

void BaseHall::OnStart() {
    waiterBtn->onClick.AddOnce({this, &BaseHall::WaiterBtnClick});
    offlineBtn->onClick.AddOnce({this, [] { UIPanelManager::I().ShowPanel(NEW_OFFLINE_PANEL); }});
    gardenEntrance->OnStart();
    serviceCarEntrance->OnStart();
    spGuideRect->Get<Button>()->onClick.AddOnce({this, [] { UIPanelManager::I().ShowPanel(SERVICE_PURCHASE_PANEL); }});
    WaiterManager::I().AddWaiterCountChange({this, &BaseHall::WaiterCountChanged});
    DoorRect->Get<Button>()->onClick.AddOnce({this, [this] {
        AudioManager::PlayOnce("door_open");
        OpenDoor();
    }});
    cashierCon->Get<Button>()->onClick.AddOnce({this, &BaseHall::LookRound});
    RefreshCashier();
    Tween::Scale(cashierCon.Get(), 1.03f, 1.3f).Loops(-1, Loop::yoyo).SetModuleType(ModuleType::Hotel);
}

void BaseHall::OnUpdate() {
    olTimmer += Session::Get<Clock>().Delta();
    if (olTimmer >= REFRESH_SECONDS) {
        olTimmer = 0;
        RefreshOffline();
        gardenEntrance->UpdateValue();
    }
    DrawWhileOnScreen(*canvasGroupUp, *upTAnchor, *upBAnchor);
    DrawWhileOnScreen(*canvasGroupDown, *downTAn, *downBAn);
    SortByDepth(enterVisitorList);
    SortByDepth(forwordWaiterList);
}

void BaseHall::SortByDepth(Walkers& walkers) {
    // Empty entries have to go before the sort, which reads the position of each.
    std::erase(walkers, nullptr);
    if (walkers.size() < 2) return;
    // Heights of 10, 30 and 20 are sorted to 10, 20, 30. Each walker in turn is then put first
    // among its siblings, which leaves 30, 20, 10, so whoever stands lowest comes last and is
    // drawn in front. The stable sort keeps two at the same height from changing places between
    // frames.
    std::ranges::stable_sort(walkers, {}, [](auto& walker) { return walker->LocalPosition().y; });
    for (auto& walker : walkers) walker->SetAsFirst();
}

void BaseHall::OnRefreshText() {
    // Uses the counts kept from the last change, so the text can be written again without asking
    // the manager.
    WaiterCountChanged(eCount, allCount);
    ServicePurchaseGuide();
}

void BaseHall::WaiterBtnClick() {
    UIPanelManager& panels = UIPanelManager::I();
    // Takes the flag down as it reads it, so the tutorial's step is reported for one press only;
    // the panel opens either way.
    if (std::exchange(TutorialManager::Now().WaiterTutorial, false)) {
        panels.Notification(Tutorial_nextStep, {TutMode::hotel_waiter});
        panels.Notification(Hotel_Tutorial_End);
    }
    panels.ShowPanel(NEW_WAITER_PANEL);
}

void BaseHall::WaiterCountChanged(int employed, int slots) {
    eCount = employed;
    allCount = slots;
    // Without any waiter the button shows its label; 2 employed in 5 slots shows "2/5".
    waiterGuideText->SetText(employed < 1 ? I18n::GetText("Hotel_button_staff") : std::to_string(employed) + "/" + std::to_string(slots));
}

void BaseHall::ServicePurchaseGuide() {
    spGuideText->SetText(I18n::GetText("Hotel_taobao_text_warn"));
    spGuideText->SetLayoutWithFixed(TextBlend::Axis::Horizontal, 220);
    // Reads the text's size, so text and layout must be set first. A text of 200 by 40 makes a
    // bubble of 245 by 97.
    spGuideRect->SetSize(spGuideText->node->Size() + Vec2{45, 57});
    spGuideText->node->SetAnchoredPosition({0, 10});
}

void BaseHall::CarRefreshUI() {
    int items = ServicePurchaseManager::I().GetCacheCount();
    // The bubble appears once the stored items reach the first of the car's levels.
    spGuideRect->SetActive(items >= HotelCommon::PURCHASE_CAR_LEVELS[0]);
    serviceCarEntrance->UpdateValue(items);
}

void BaseHall::RefreshOffline() {
    BigNum income = HotelPropertyManager::I().GetOfflineProfit(false);
    offlineLogo->SetActive(!income.IsZero());
    // A power of 0 is written as a whole number with the fraction cut off, so 7.5 shows as 7.
    offLineText->SetText(income.Power() == 0 ? std::to_string(static_cast<int>(income.Mantissa())) : income.ToString());

    auto coinsWait = [](HotelTheme theme) { return HotelPropertyManager::I().CoinsWaitIn(theme); };
    // The button may not be there. Its mark lights up when at least one theme has coins waiting.
    if (Node* otherHotels = ModuleManager::I().Invoke(MSG_Main_HotelThemeBtnGet))
        otherHotels->Child("mark")->SetActive(std::ranges::any_of(ALL_THEMES, coinsWait));
}

void BaseHall::RefreshCashier() {
    ModuleManager& modules = ModuleManager::I();
    if (modules.Invoke(MSG_Skin_Not_Create_Face)) return;
    // An existing cashier is refreshed in place and stays at the desk; only the first successful
    // call makes one. If none is made, the next call tries again.
    if (cashier) {
        modules.Invoke(MSG_Hotel_Cashier_Refresh, cashier.Get());
        return;
    }
    cashier = modules.Invoke(MSG_Hotel_Cashier_Init);
    if (!cashier) return;
    PutAtDesk(*cashier);
}

// Used for the cashier and for the face that stands in for it, so that both have the same spot and
// size and the swap in LookRound doesn't jump.
void BaseHall::PutAtDesk(Node& detective) {
    detective.SetParent(cashierCon.Get());
    detective.SetPivot({0.5f, 0});
    detective.SetAnchors({0.5f, 0}, {0.5f, 0});
    detective.SetScale(0.48f);
    detective.SetAnchoredPosition({8, 0});
}

// Who stands at the desk is seen from behind.
void BaseHall::LookRound() {
    constexpr float SECONDS = 1.5f;
    // The cashier is hidden while the face is shown, so another press in that time finds it
    // inactive and stops here.
    Ref<Node> face = cashier && cashier->IsActive() ? ModuleManager::I().Invoke(MSG_Travel_Posture, POSE_STANDING, {}, {}) : nullptr;
    if (!face) return;
    AudioManager::PlayOnce("pop");
    PutAtDesk(*face);
    cashier->SetActive(false);
    Tween::Delay(this, SECONDS).OnComplete({this, [this, face] {
        face->Destroy();
        cashier->SetActive(true);
    }});
}

void BaseHall::CheckGardenShow() { gardenCon->SetActive(TutorialManager::Data().garden_Unlock); }

void BaseHall::OpenDoor() {
    constexpr float OPEN_X = -515, CLOSED_X = -408, STAYS_OPEN = 1;
    auto slide = [this](float from, float to) {
        // The time follows from the distance, which keeps the speed even. The small addition keeps
        // the duration above zero when the door is already where it should go.
        return Tween::AnchoredMoveX(DoorRect.Get(), to, std::abs(to - from) / HotelCommon::DOOR_MOVESPEED + 0.0001f).Ease(Ease::Flash);
    };
    // A press while the door moves drops the old sequence and goes on from where the door stands.
    // If that is -515, the first slide is over almost at once and the pause begins anew; from -408
    // it covers 107.
    doorTween.Kill();
    Sequence openAndClose;
    openAndClose.Append(slide(DoorRect->AnchoredPosition().x, OPEN_X)).AppendPause(STAYS_OPEN).Append(slide(OPEN_X, CLOSED_X));
    doorTween = openAndClose.SetModuleType(ModuleType::Hotel);
}

void BaseHall::BurstEventPay(HotelEventType type, Node* source, const Value& amount, int eventID) {
    // The type decides how `amount` is read: an int for stars, a BigNum for coins. Other types
    // burst nothing.
    if (type == HotelEventType::star) coinContent->BurstStars(*source, amount.As<int>(), eventID);
    if (type == HotelEventType::coin) coinContent->BurstCoins(*source, amount.As<BigNum>());
}

// ---- guides ----

Node* BaseHall::GetTutRect(TutRect target) const {
    switch (target) {
        case TutRect::serviceCarButton: return serviceCarEntrance->GetTutBtn();
        case TutRect::serviceCar: return sCarCon.Get();
        case TutRect::garden: return gardenCon.Get();
    }
    return nullptr;
}

void BaseHall::ShowOfflineTutorial() {
    UIPanelManager& panels = UIPanelManager::I();
    panels.ShowPanel(TUTORIAL_PANEL, {TutMode::hotel_offline, offlineBtn->node, offlineLogo, panels.hotelScale});
}

void BaseHall::ShowWaiterTutorial() {
    UIPanelManager& panels = UIPanelManager::I();
    // The flag may have changed since Init, so the button's visibility is set again before the
    // tutorial points to its place.
    waiterBtn->node->SetActive(TutorialManager::Data().hotel_waiter);
    panels.ShowPanel(TUTORIAL_PANEL, {TutMode::hotel_waiter, waiterBtnAnchor, panels.hotelScale});
}

}  // namespace hotel
