#include "hotel/house/building/furniture/EquipmentFurniture.h"

#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/furniture/Equipment.h"
#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel {

COMPONENT(EquipmentFurniture)

Equipment* EquipmentFurniture::PopEquipment(const FurnitureDisplayData& displayData) const {
    HotelDisplayManager& pools = HotelDisplayManager::I();
    int kind = displayData.equipType;
    switch (furnitureType) {
        case FurnitureType::spaFunction: return pools.PopSpaEquipment(HotelCommon::ToSpaType(kind));
        case FurnitureType::gymFunction: return pools.PopGymEquipment(HotelCommon::ToGymType(kind));
        case FurnitureType::Terror_Ballroom_Func: return pools.PopDanceryEquipment(HotelCommon::ToDanceryType(kind), displayData.ID);
        case FurnitureType::Sea_CanteenTable: {
            bool single = HotelCommon::GetSeatCount(furnitureType, FuncIndex) == 1;
            return pools.PopEquipmentWithName(displayData.ID + (single ? HotelCommon::END_SINGLE : HotelCommon::END_DOUBLE));
        }
        default: return pools.PopEquipmentWithName(displayData.ID);
    }
}

void EquipmentFurniture::Build(const FurnitureDisplayData& displayData) {
    if (equipment) HotelDisplayManager::I().Push(equipment.Get());
    equipment = PopEquipment(displayData);
    equipment->node->SetParent(node);
    equipment->InitDisplay(displayData.ID, furnitureType, FuncIndex);
    equipment->ShowOthers(showOthers);
    EquipType = displayData.equipType;
    if (work.empty()) work.resize(equipment->SubCount);
}

Bounds EquipmentFurniture::GetCtrlAreaBounds() { return equipment ? equipment->GetCtrlAreaBounds(*node) : Bounds(); }
Bounds EquipmentFurniture::GetBounds() { return equipment ? equipment->GetBounds(*node) : Bounds(); }
Node* EquipmentFurniture::GetManAnchor(int subIndex) { return equipment->GetManAnchor(subIndex); }
Vec2 EquipmentFurniture::GetEffectAnchorPos() { return equipment->GetEffectAnchorPos(); }
Vec2 EquipmentFurniture::GetWaiterAnchor(int subIndex) { return equipment->GetWaiterAnchor(subIndex); }
Vec2 EquipmentFurniture::GetDemandAnchorPos(int subIndex) { return equipment->GetDemandAnchorPos(subIndex); }
int EquipmentFurniture::CurVisitpr(int subIndex) { return equipment->CurVisitor(subIndex); }

void EquipmentFurniture::ShowOthers(bool value) {
    showOthers = value;
    if (equipment) equipment->ShowOthers(value);
}

void EquipmentFurniture::SetVisitor(int vID, int subIndex) {
    equipment->InitVisitor(vID, {this, &EquipmentFurniture::AnimationCompleted}, subIndex);
}

void EquipmentFurniture::EquipDemand(int subIndex) {
    if (furnitureType != FurnitureType::spaFunction) equipment->ChangeState(EquipState::waiting, false, 0, subIndex);
}

void EquipmentFurniture::EquipReset(int subIndex) { equipment->ChangeState(EquipState::free, false, 0, subIndex); }

// ---- services ----

void EquipmentFurniture::PlayAnimation(Action<> action, float duration, bool newAction, int type, bool force, int subIndex) {
    work.at(subIndex) = SeatWork::Working(std::move(action), duration, type);
    if (duration > 0 || force) equipment->ChangeState(static_cast<EquipState>(type), newAction, duration, subIndex);
    else EndWork(subIndex);
}

void EquipmentFurniture::WaitTimmer(Action<> action, float duration, int subIndex) {
    work.at(subIndex) = SeatWork::Waiting(std::move(action), duration);
}

void EquipmentFurniture::StopAction(int subIndex) {
    work.at(subIndex) = {};
    equipment->AnimationClear(subIndex);
}

void EquipmentFurniture::EndWork(int subIndex) {
    equipment->AnimationClear(subIndex);
    work.at(subIndex).Finish();
}

void EquipmentFurniture::AnimationCompleted(const std::string& name, int subIndex) {
    if (name == HotelCommon::FURNITURE_nightstool_ACTION) StopAction(subIndex);
    if (name == HotelCommon::FURNITURE_SAUNA_DOWN_ACTION) EndWork(subIndex);
}

void EquipmentFurniture::OnUpdate() {
    if (!node->IsActive()) return;
    bool endsWithCoals = furnitureType == FurnitureType::spaFunction && HotelCommon::ToSpaType(EquipType) == SpaEquipType::Sauna;
    for (int seat = 0; seat < std::ssize(work); ++seat) {
        if (work[seat].playing == SeatWork::Playing::waiting) {
            if (work[seat].Elapse()) work[seat].Finish();
        } else if (work[seat].playing == SeatWork::Playing::working && !endsWithCoals && work[seat].Elapse()) {
            EndWork(seat);
        }
    }
}

}  // namespace hotel
