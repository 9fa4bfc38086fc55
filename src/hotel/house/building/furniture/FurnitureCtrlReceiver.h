#pragma once
#include "doors/HotelTypes.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// An unseen place to touch over a machine; the hotel's screen reads which one it is.
class FurnitureCtrlReceiver : public MonoBase {
public:
    int RoomID = 0, EquipIndex = 0, EquipType = 0;
    hotel::FurnitureType FurnitureType{};

    void Show(bool value) { node->SetActive(value); }
    FIELDS(FurnitureCtrlReceiver)
};

}  // namespace hotel
