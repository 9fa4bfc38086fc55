#include "hotel/house/building/lobby/Roof.h"

#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ThemedCommon.h"
#include "hotel/house/building/OnScreen.h"
#include "hotel/house/simulation/HotelEventManager.h"

namespace hotel {

COMPONENT(Roof)

void Roof::Init(const Args&) {
    if (skeleton) skeleton->SetData(HotelResources::I().GetEventSkeletonAsset(HotelCommon::EVENT_ANI_MULTI_Performance()));
}

void Roof::OnStart() { HotelEventManager::I().AddEventChangedCall({this, &Roof::EventStatusChange}, {}); }

void Roof::OnUpdate() { DrawWhileOnScreen(*node, *tAnchor, *bAnchor); }

void Roof::EventStatusChange() {
    const HotelEventSaveData& event = HotelEventManager::I().HotelEventSaveData();
    auto data = HotelResources::I().GetEventData(event.curID);
    ShowPerformance(event.status == HotelEventStatus::action && data && data->type == HotelEventType::speed);
}

void Roof::ShowPerformance(bool show) {
    if (!skeleton) return;
    skeleton->node->SetActive(show);
    if (show) skeleton->Play(HotelCommon::EVENT_ANI_MULTI_Performance_ACTION(), true);
}

void Roof::UpdateStarLv() {
    size_t shown = std::min<size_t>(PropertyManager::UserStarLv(), logos.size() - 1);
    for (size_t i = 0; i < logos.size(); ++i) {
        logos[i]->SetActive(i == shown);
        starLvs.at(i)->SetActive(i == shown);
    }
}

}  // namespace hotel
