#include "travel/screens/TravelPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "platform/services/RewardedAdvert.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/TravelLogicManager.h"

namespace travel {

COMPONENT(TravelPanel)

static const RewardedAdvert COME_HOME{"旅行提前返回", "ad_travel_skip", "adjust_ad_travel_skip"};

void TravelPanel::OnStart() {
    closeBtn->onClick.Add({this, [this] { HideThis(); }});
}

void TravelPanel::InitLayout() {
    constexpr Vec2 VIEW_SIZE{1536, 2336};
    UIPanelBase::InitLayout();
    Vec2 canvas = UIPanelManager::I().RealCanvasSize();
    bgView->SetScale(std::max(canvas.x / VIEW_SIZE.x, canvas.y / VIEW_SIZE.y));
    PlaceTopBar(*topCon);
}

void TravelPanel::UpdatePanel() {
    closeBtn->node->SetActive(!Logic().TravelTutFlag);
    adButton->node->SetActive(Data().BelongMe());
    if (Data().BelongMe()) {
        auto watch = [this] { COME_HOME.Watch({this, [] { Data().CurrentTravelEnd(); }}); };
        adButton->Init("Travel_button_ad_back", "Case_text_adloading", {this, watch}, true);
        COME_HOME.Offered();
    }
    journey = Cache().curTravel ? Cache().curTravel->Hash() : "";
    Data().AddTravelListener(journey, {timmerText, &TextBlend::SetText});
    SeatTravellers();
}

void TravelPanel::SeatTravellers() {
    EmptySeats();
    if (!Cache().curTravel) return;
    for (auto& [roleId, statue] : Cache().curTravel->roles) {
        if (heads.size() == seats.size()) break;
        Node* seat = seats[heads.size()].Get();
        heads.emplace_back(Display().RoleStatueHeadPop(statue, seat)).node->SetLocalPosition({0, -4});
    }
}

void TravelPanel::EmptySeats() {
    for (auto& head : std::exchange(heads, {})) Display().Push(head);
}

bool TravelPanel::Escape() {
    if (Logic().TravelTutFlag) return false;
    HideThis();
    return true;
}

void TravelPanel::OnHide() {
    Data().RemoveTravelListener(journey);
    EmptySeats();
    Logic().TravelTutFlag = false;
}

}  // namespace travel
