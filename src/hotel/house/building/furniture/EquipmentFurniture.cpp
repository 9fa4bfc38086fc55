/*
 * Links a place in a room to the pooled machine that stands there. Build swaps the machine, and
 * after that guests, states and anchors are passed on to it by seat. Reports come back through
 * AnimationCompleted, which ends actions or work when certain animations finish. The place keeps
 * the seats' work and the showOthers setting itself, so both outlive a change of machine.
 */
#include "hotel/house/building/furniture/EquipmentFurniture.h"

#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/furniture/Equipment.h"
#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel {

COMPONENT(EquipmentFurniture)

Equipment* EquipmentFurniture::PopEquipment(const FurnitureDisplayData& displayData) const {
    HotelDisplayManager& pools = HotelDisplayManager::I();
    int kind = displayData.equipType;
    // Spa, gym and ballroom machines are popped by kind, the ballroom's with the ID as well. The
    // others are popped by name, so the display ID has to match the template's name.
    switch (furnitureType) {
        case FurnitureType::spaFunction: return pools.PopSpaEquipment(HotelCommon::ToSpaType(kind));
        case FurnitureType::gymFunction: return pools.PopGymEquipment(HotelCommon::ToGymType(kind));
        case FurnitureType::Terror_Ballroom_Func: return pools.PopDanceryEquipment(HotelCommon::ToDanceryType(kind), displayData.ID);
        case FurnitureType::Sea_CanteenTable: {
            // The same table has two templates: one seat adds END_SINGLE to the ID, any other
            // count END_DOUBLE.
            bool single = HotelCommon::GetSeatCount(furnitureType, FuncIndex) == 1;
            return pools.PopEquipmentWithName(displayData.ID + (single ? HotelCommon::END_SINGLE : HotelCommon::END_DOUBLE));
        }
        default: return pools.PopEquipmentWithName(displayData.ID);
    }
}

void EquipmentFurniture::Build(const FurnitureDisplayData& displayData) {
    // The old machine goes back to its pool before the field is overwritten, or the place would
    // lose its hold on it.
    if (equipment) HotelDisplayManager::I().Push(equipment.Get());
    equipment = PopEquipment(displayData);
    equipment->node->SetParent(node);
    equipment->InitDisplay(displayData.ID, furnitureType, FuncIndex);
    // A new machine doesn't know whether guests are hidden, so the remembered setting is handed to
    // it.
    equipment->ShowOthers(showOthers);
    EquipType = displayData.equipType;
    // Sized on the first build only: a later machine finds the seats' work as it was, and isn't
    // given more seats.
    if (work.empty()) work.resize(equipment->SubCount);
}

// Both bounds can be asked for before Build and are then empty; the anchor and visitor getters
// below need a machine.
Bounds EquipmentFurniture::GetCtrlAreaBounds() { return equipment ? equipment->GetCtrlAreaBounds(*node) : Bounds(); }
Bounds EquipmentFurniture::GetBounds() { return equipment ? equipment->GetBounds(*node) : Bounds(); }
Node* EquipmentFurniture::GetManAnchor(int subIndex) { return equipment->GetManAnchor(subIndex); }
Vec2 EquipmentFurniture::GetEffectAnchorPos() { return equipment->GetEffectAnchorPos(); }
Vec2 EquipmentFurniture::GetWaiterAnchor(int subIndex) { return equipment->GetWaiterAnchor(subIndex); }
Vec2 EquipmentFurniture::GetDemandAnchorPos(int subIndex) { return equipment->GetDemandAnchorPos(subIndex); }
int EquipmentFurniture::CurVisitpr(int subIndex) { return equipment->CurVisitor(subIndex); }

void EquipmentFurniture::ShowOthers(bool value) {
    showOthers = value;
    // Without a machine the value is just remembered, and Build applies it later.
    if (equipment) equipment->ShowOthers(value);
}

void EquipmentFurniture::SetVisitor(int vID, int subIndex) {
    // Hands over the callback with the guest, so the machine can report the end of an animation
    // for this seat.
    equipment->InitVisitor(vID, {this, &EquipmentFurniture::AnimationCompleted}, subIndex);
}

void EquipmentFurniture::EquipDemand(int subIndex) {
    // Spa machines are never put into waiting here; they keep the state they have.
    if (furnitureType != FurnitureType::spaFunction) equipment->ChangeState(EquipState::waiting, false, 0, subIndex);
}

void EquipmentFurniture::EquipReset(int subIndex) { equipment->ChangeState(EquipState::free, false, 0, subIndex); }

// ---- services ----

void EquipmentFurniture::ShowWork(const SeatWork& begun, bool newAction, int subIndex) {
    // The service type is cast straight to EquipState, so its numbers must keep that order: 0
    // free, 1 waiting, 2 inUse.
    equipment->ChangeState(static_cast<EquipState>(begun.serviceType), newAction, begun.timeCold, subIndex);
}

void EquipmentFurniture::AnimationClear(int subIndex) { equipment->AnimationClear(subIndex); }

void EquipmentFurniture::AnimationCompleted(const std::string& name, int subIndex) {
    // The two names have different effects: the first stops the seat's action, the second ends its
    // work. Other names are ignored.
    if (name == HotelCommon::FURNITURE_nightstool_ACTION) StopAction(subIndex);
    if (name == HotelCommon::FURNITURE_SAUNA_DOWN_ACTION) EndWork(subIndex);
}

bool EquipmentFurniture::EndsByTime() const {
    // Only the sauna gives false; its work ends through the animation handled in
    // AnimationCompleted. The type is tested first, so EquipType is read as a spa kind only for
    // spa furniture.
    return furnitureType != FurnitureType::spaFunction || HotelCommon::ToSpaType(EquipType) != SpaEquipType::Sauna;
}

}  // namespace hotel
