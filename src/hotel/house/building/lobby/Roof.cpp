/*
 * Shows the roof's performance while the speed event is under way. OnStart registers for event
 * changes, and each change asks the event manager anew and passes the answer to ShowPerformance,
 * which subclasses can replace. The skeleton's data is set in Init.
 */
#include "hotel/house/building/lobby/Roof.h"

#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ThemedCommon.h"
#include "hotel/house/building/OnScreen.h"
#include "hotel/house/building/lobby/StarSign.h"
#include "hotel/house/simulation/HotelEventManager.h"

namespace hotel {

COMPONENT(Roof)

void Roof::Init(const Args&) {
    if (skeleton) skeleton->SetData(HotelResources::I().GetEventSkeletonAsset(HotelCommon::EVENT_ANI_MULTI_Performance()));
}

void Roof::OnStart() { HotelEventManager::I().AddEventChangedCall({this, &Roof::EventStatusChange}, {}); }

void Roof::OnUpdate() { DrawWhileOnScreen(*node, *tAnchor, *bAnchor); }

void Roof::EventStatusChange() { ShowPerformance(HotelEventManager::I().IsUnderWay(HotelEventType::speed)); }

void Roof::ShowPerformance(bool show) {
    // The skeleton is optional; a roof without one ignores the event.
    if (!skeleton) return;
    skeleton->node->SetActive(show);
    if (show) skeleton->Play(HotelCommon::EVENT_ANI_MULTI_Performance_ACTION(), true);
}

void Roof::UpdateStarLv() { ShowStarLevel(logos, starLvs); }

}  // namespace hotel
