/*
 * Runs the sheet of services: tabs and notifications both lead to ShowType, which lights one tab's
 * mask and has the view spawn that type. Other notifications go on to the view or set fakeHide,
 * which decides whether hiding the sheet also leaves service mode. While the demand tutorial is
 * due, the sheet opens on cook, stops scrolling and can't be dismissed with Escape.
 */
#include "hotel/screens/services/HotelServicesPanel.h"

#include "doors/TutorialPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

COMPONENT(HotelServicesPanel)

static bool InDemandGuide() { return TutorialManager::Now().ShowTutorial && !TutorialManager::Data().hotel_demand; }

// The one place that ties a type to its button and mask; a new tab must be added here to get both
// its click and its highlight.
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
    // Lets the sheet be hidden while service mode goes on. The flag holds until the next Show
    // clears it.
    On(Service_fakeHide, {this, [this] { fakeHide = true; }});
    On(Service_pictureOf, {this, [this](std::string id) { return view->GetOptionWithID(id); }});
}

void HotelServicesPanel::OnStart() {
    // The type is captured by value, because the Tab belongs to a temporary list that is gone once
    // the loop ends.
    for (Tab tab : Tabs()) tab.button.onClick.Add({this, [this, type = tab.type] { ShowType(type); }});
}

void HotelServicesPanel::Show(const Args& args) {
    auto [type] = HOTEL_SERVICE_PANEL.Read(args);
    SheetPanel::Show(args);
    fakeHide = false;
    ShowType(type);
}

void HotelServicesPanel::UpdatePanel() {
    SheetPanel::UpdatePanel();
    // Undoes the scroll lock that Arrived sets for the tutorial.
    view->ScrollActive(true);
}

void HotelServicesPanel::ShowType(ServiceType type) {
    node->SetActive(true);
    for (Tab tab : Tabs()) tab.mask.SetActive(tab.type == type);
    view->Spawn(type);
}

float HotelServicesPanel::Foot() const { return UIPanelManager::I().GetSafeAreaBottom(); }

// Moves the tutorial on once the sheet has arrived. The cook tab is spawned before the view is
// asked for the first default service, whose cell the tutorial is given.
void HotelServicesPanel::Arrived() {
    if (!InDemandGuide()) return;
    ShowType(ServiceType::cook);  // whatever was touched while it rose
    view->ScrollActive(false);
    Node* firstItem = view->GetTutorialOption(HotelCommon::SERVICE_DEFAULT_UNLOCK_A.front());
    UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_demand, firstItem});
}

void HotelServicesPanel::Tut_demand_next() { UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_demand_plant}); }

// The flag is set before the mode is left, so the second hide that follows finds it true and
// doesn't send the notice again.
void HotelServicesPanel::OnHide() {
    view->OnHide();
    UIPanelManager::I().Notification(Hotel_clearServiceFocus);
    // Leaving the mode hides this sheet once more.
    if (!std::exchange(fakeHide, true)) UIPanelManager::I().Notification(Hotel_leaveServiceMode);
}

// Returning true during the guide uses up the key press without closing the sheet.
bool HotelServicesPanel::Escape() { return InDemandGuide() || SheetPanel::Escape(); }

}  // namespace hotel
