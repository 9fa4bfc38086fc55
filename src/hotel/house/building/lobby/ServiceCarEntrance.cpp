/*
 * Dresses the car for the hotel's theme and turns its bags on as the item count passes each level.
 * InitDisplay has to run before UpdateValue, because it sets the sea flag that picks the set of
 * bags.
 */
#include "hotel/house/building/lobby/ServiceCarEntrance.h"

#include "framework/panels/UIPanelManager.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

namespace {
struct Parking {
    Vec2 pivot, at;
};
constexpr Parking PARKING[] = {{{0.5f, 0.14f}, {0, -4}}, {{0.4f, 0.1f}, {-1, 2}}, {{0.5f, 0.094f}, {0, -18}}};  // by theme
}  // namespace

COMPONENT(ServiceCarEntrance)

void ServiceCarEntrance::InitDisplay(HotelTheme theme) {
    // The theme's value indexes both sprites and PARKING, so a new theme needs an entry in each.
    auto index = static_cast<size_t>(theme);
    sea = theme == HotelTheme::sea;
    Image* car = btn->node->Get<Image>();
    car->SetPicture(sprites.at(index));
    car->SetNativeSize();
    car->node->SetPivot(PARKING[index].pivot);
    car->node->SetAnchoredPosition(PARKING[index].at);
}

void ServiceCarEntrance::OnStart() {
    btn->onClick.AddOnce({this, [] { UIPanelManager::I().ShowPanel(SERVICE_PURCHASE_PANEL); }});
}

void ServiceCarEntrance::UpdateValue(int items) {
    for (size_t i = 0; i < std::size(HotelCommon::PURCHASE_CAR_LEVELS); ++i) {
        // Both sets are written at each level, so the unused set stays hidden.
        bool filled = items >= HotelCommon::PURCHASE_CAR_LEVELS[i];
        bagObjs.at(i)->SetActive(filled && !sea);
        bagObjsSea.at(i)->SetActive(filled && sea);
    }
}

}  // namespace hotel
