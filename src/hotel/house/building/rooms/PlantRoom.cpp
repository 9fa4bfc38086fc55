/*
 * Runs a room whose machines stand in two rows, with one receiver per seat for taps and a door
 * that slides over them. InitFurnitures picks a machine for each saved seat and fills slots;
 * SpawnHighLight then makes the receivers, and UpdateFurnitures relies on them being there. The
 * slots have no frames, so the base class's focus and decorating find nothing to show here.
 */
#include "hotel/house/building/rooms/PlantRoom.h"

#include "engine/motion/Animator.h"
#include "framework/base/Utils.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/Pictures.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/furniture/FurnitureCtrlReceiver.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/RoomSaveData.h"
#include "platform/language/I18n.h"

namespace hotel {

namespace {
constexpr float ORI_OPEN_IN = 150, ORI_OPEN_OUT = 394, ORI_CLOSE_IN = 710, ORI_CLOSE_OUT = 727;
}

COMPONENT(PlantRoom)

// Each row has a machine for every seat; the furniture in a seat says which of the two is used.
void PlantRoom::InitFurnitures() {
    std::vector<Furniture*> back = furnConBack->AllInTree<Furniture>(), front = furnConFront->AllInTree<Furniture>();
    // All machines are hidden first, because a seat uses just one of its two and the other must
    // not show.
    for (auto* row : {&back, &front})
        for (Furniture* machine : *row) machine->HideDisplay();
    // The first seat without a record ends the loop, so saved seats must run from 0 without a gap.
    for (int seat = 0; auto saved = curRoomSaveData->GetFurnitureSaveData(FurnitureType::plantMachine, seat); ++seat) {
        auto display = HotelResources::I().GetFurnitureDisplayData(saved->ID);
        // A machine with no display data goes to the back row, as does one on layer 0.
        Furniture* machine = (display && display->plantLayer != 0 ? front : back).at(seat);
        machine->FuncIndex = seat;
        machine->Init(*curRoomSaveData, false);
        slots.push_back({machine});
    }
}

void PlantRoom::SpawnHighLight() {
    for (Slot& slot : slots) {
        FurnitureCtrlReceiver* receiver = SpawnCtrlReceiver(*slot.furniture, slot.furniture->node, HotelCommon::TAG_PLANT_CTRL);
        receiver->Show(true);
        funcCtrlReceiverPair[slot.furniture->FuncIndex] = receiver;
    }
}

void PlantRoom::RebuildHighLight(const Slot& slot) {
    FurnitureCtrlReceiver* receiver = GetTutCtrlReceiver(slot.furniture->FuncIndex);
    // A changed machine can have another tap area and equipment type, so the receiver follows
    // both.
    slot.furniture->GetCtrlAreaBounds().Place(*receiver->node);
    receiver->EquipType = slot.furniture->EquipType;
}

FurnitureCtrlReceiver* PlantRoom::GetTutCtrlReceiver(int seat) { return &*funcCtrlReceiverPair[seat]; }

int PlantRoom::SeatOf(const Furniture& furniture) const { return furniture.FuncIndex; }

void PlantRoom::FileFurniture(RoomInfo& info) {
    Room::FileFurniture(info);
    // Added to the filing by seat that the base class has just done. If two machines had the same
    // type, the later slot would be the one found.
    for (Slot& slot : slots) info.plantFurnPair[HotelCommon::ToPlantType(slot.furniture->EquipType)] = slot.furniture;
    info.ServiceBubbleCon = serviceBubbleCon;
}

void PlantRoom::UpdateFurnitures() {
    for (Slot& slot : slots) {
        if (!IsOpened(*slot.furniture)) {
            slot.furniture->HideDisplay();
            continue;
        }
        // A closed machine is skipped above, so its receiver keeps the Show(true) it was given at
        // the start.
        GetTutCtrlReceiver(slot.furniture->FuncIndex)->Show(false);
        if (slot.furniture->Init(*curRoomSaveData, true)) RebuildHighLight(slot);
    }
}

void PlantRoom::InitRoomDisplay() {
    HotelResources& resources = HotelResources::I();
    auto display = resources.GetRoomDisplayData(curRoomSaveData->DisplayID);
    // Without display data the wallpaper, pictures and title all stay as they were.
    if (!display) return;
    Room::InitRoomDisplay();
    for (size_t i = 0; i < display->others.size(); ++i) ShowOnItsPivot(*otherImgs.at(i), resources.GetRoomSprite(display->others[i]));
    titleImg->SetColor(Utils::GetColor(display->titleColor));
    titleImg->node->SetActive(true);
    RefreshTitle();
}

void PlantRoom::OnRefreshText() {
    Room::OnRefreshText();
    RefreshTitle();
}

void PlantRoom::RefreshTitle() {
    if (auto display = HotelResources::I().GetRoomDisplayData(curRoomSaveData->DisplayID))
        titleText->SetText(I18n::GetText(display->nameKey));
}

void PlantRoom::DoorPlayAnimation(bool open, bool play) {
    openFlag = open;
    doorAnimator->node->SetActive(!open || play);
    doorAnimator->Stop();
    doorAnimator->TakeBack();        // the last slide, which would otherwise be taken from the new places
    // For open and play both true this is false, so the inner leaves start at -710 and 710, the
    // outer at -727 and 727, and the slide opens them. With play false they are put at once where
    // they belong.
    bool standsOpen = open != play;  // a door that is about to move stands at the other end
    float inner = standsOpen ? ORI_OPEN_IN : ORI_CLOSE_IN, outer = standsOpen ? ORI_OPEN_OUT : ORI_CLOSE_OUT;
    size_t leaf = 0;
    for (float x : {-inner, inner, -outer, outer}) doorImgs.at(leaf++)->SetAnchoredPosition({x, 0});
    if (!play) return;
    doorAnimator->AddEndEvent(open ? "doorOpen" : "doorClose", {this, &PlantRoom::DoorCtrlCall});
    doorAnimator->SetTrigger(open ? "Open" : "Close");
}

void PlantRoom::DoorCtrlCall() {
    // An opened door is put away after its slide, while a closed one stays in view. The flag holds
    // the latest request.
    if (openFlag) doorAnimator->node->SetActive(false);
}

}  // namespace hotel
