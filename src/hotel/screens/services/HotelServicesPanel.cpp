#include "hotel/screens/services/HotelServicesPanel.h"

#include "doors/TutorialPanel.h"
#include "framework/base/FestivalManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

COMPONENT(HotelServicesPanel)

constexpr float T_POSY = UICommon::HOTEL_OPERATE_HEIGHT_MIN / 2, SLIDE_SECONDS = 0.5f;

static bool InDemandGuide() { return TutorialManager::Now().ShowTutorial && !TutorialManager::Data().hotel_demand; }

std::vector<HotelServicesPanel::Tab> HotelServicesPanel::Tabs() const {
    return {{ServiceType::cook, *cookBtn, *cookMask},
            {ServiceType::disport, *disportBtn, *disportMask},
            {ServiceType::daily, *washBtn, *washMask},
            {ServiceType::other, *otherBtn, *otherMask},
            {ServiceType::drink, *teaBtn, *teaMask}};
}

void HotelServicesPanel::OnAwake() {
    On(Service_showType, {this, &HotelServicesPanel::ShowType});
    On(Service_update_roomData, {view.Get(), &ServiceOptionView::SetDemand});
    On(Service_updateOptionWithID, {this, [this](std::string id) { view->Refresh(id); }});
    On(Service_fakeHide, {this, [this] { fakeHide = true; }});
    On(Service_pictureOf, {this, [this](std::string id) { return view->GetOptionWithID(id); }});
}

void HotelServicesPanel::OnStart() {
    closeBtn->onClick.Add({this, [this] { HideThis(); }});
    for (Tab tab : Tabs()) tab.button.onClick.Add({this, [this, type = tab.type] { ShowType(type); }});
}

void HotelServicesPanel::Show(const Args& args) {
    auto [type] = HOTEL_SERVICE_PANEL.Read(args);
    UIPanelBase::Show(args);
    fakeHide = false;
    ShowType(type);
}

void HotelServicesPanel::UpdatePanel() {
    for (auto& ornament : fesObjs_Xmas) ornament->SetActive(FestivalManager::Current() == EFestival::Xmas);
    view->ScrollActive(true);
}

void HotelServicesPanel::ShowType(ServiceType type) {
    node->SetActive(true);
    for (Tab tab : Tabs()) tab.mask.SetActive(tab.type == type);
    view->Spawn(type);
}

void HotelServicesPanel::EnterAnimation() {
    TweenTarget->SetAnchoredY(-T_POSY);
    Tweener_ = Tween::AnchoredMoveY(TweenTarget.Get(), T_POSY + UIPanelManager::I().GetSafeAreaBottom(), SLIDE_SECONDS)
                   .Ease(Ease::OutQuint)
                   .OnComplete({this, &HotelServicesPanel::Entered});
}

void HotelServicesPanel::Entered() {
    OnAnimationCompleted(PanelActionType::enter, false);
    if (!InDemandGuide()) return;
    view->ScrollActive(false);
    Node* firstItem = view->GetTutorialOption(HotelCommon::SERVICE_DEFAULT_UNLOCK_A.front());
    UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_demand, firstItem});
}

void HotelServicesPanel::Tut_demand_next() { UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_demand_plant}); }

void HotelServicesPanel::OnHide() {
    Tweener_.Kill();
    view->OnHide();
    UIPanelManager::I().Notification(Hotel_clearServiceFocus);
    // Leaving the mode hides this sheet once more.
    if (!std::exchange(fakeHide, true)) UIPanelManager::I().Notification(Hotel_leaveServiceMode);
}

bool HotelServicesPanel::Escape() {
    if (!InDemandGuide()) HideThis();
    return true;
}

}  // namespace hotel
