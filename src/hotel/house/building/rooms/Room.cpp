/*
 * Builds a floor's furniture and frames once, then keeps redrawing them from the room's record.
 * Init fills slots, shows the state and hands a RoomInfo to the controller; later changes of the
 * record come in through ChangeDisplayWithState, which either covers the room with a building site
 * or opens it. Subclasses change single steps, such as which seat a piece has, and slots is the
 * list that all these steps share. The mode decides whether frames are seen over furniture that is
 * already there.
 */
#include "hotel/house/building/rooms/Room.h"

#include "engine/motion/Tween.h"
#include "framework/player/AudioManager.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/OnScreen.h"
#include "hotel/house/building/effects/LevelUpEffect.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/furniture/FurnitureCtrlReceiver.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/house/building/rooms/RoomUnlock.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/RoomSaveData.h"
#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"

namespace hotel {

COMPONENT(Room)

void Room::Init(std::shared_ptr<RoomSaveData> data) {
    curRoomSaveData = std::move(data);
    curMode = HotelMode::normal;
    // A second Init only swaps the record and refreshes; building again would double the furniture
    // and frames.
    if (slots.empty()) {
        InitFurnitures();
        SpawnHighLight();
    }
    // Comes before InitRoomInfo, because a locked room gets its roomUnlock here and the info
    // copies that reference.
    ChangeDisplayWithState();
    InitRoomInfo();
}

void Room::OnUpdate() {
    DrawWhileOnScreen(*node, *tAnchor, *bAnchor);
    if (roomUnlock) roomUnlock->OnUpdate();
}

void Room::OnRefreshText() {
    if (roomUnlock) roomUnlock->OnRefreshText();
}

// ---- setting up ----

void Room::InitFurnitures() {
    for (Furniture* furniture : node->AllInTree<Furniture>()) {
        furniture->Init(*curRoomSaveData, false);
        slots.push_back({furniture});
    }
}

void Room::SpawnHighLight() {
    for (Slot& slot : slots) {
        // Such a piece keeps an empty highLight, which is why the other methods test for it.
        if (!HotelCommon::CanDisplay(slot.furniture->furnitureType)) continue;
        slot.highLight = HotelDisplayManager::I().PopHighLight();
        PutUnder(slot.highLight->node, highLightContent.Get());
        slot.highLight->RoomID = ID;
        slot.highLight->FType = slot.furniture->furnitureType;
        slot.highLight->FuncIndex = slot.furniture->FuncIndex;
        // Places the frame over the furniture's present bounds. It is called again whenever a
        // piece changes its look.
        RebuildHighLight(slot);
    }
    // A picture hangs close above larger things, whose frames would take its taps.
    for (Slot& slot : slots)
        if (slot.furniture->furnitureType == FurnitureType::painting) slot.highLight->node->SetAsLast();
}

void Room::RebuildHighLight(const Slot& slot) {
    if (slot.highLight) slot.furniture->GetBounds().Place(*slot.highLight->node);
}

FurnitureCtrlReceiver* Room::SpawnCtrlReceiver(Furniture& furniture, Node* parent, const char* tag) {
    FurnitureCtrlReceiver* receiver = HotelDisplayManager::I().PopCtrlReceiver();
    receiver->node->SetTag(tag);
    PutUnder(receiver->node, parent);
    furniture.GetCtrlAreaBounds().Place(*receiver->node);
    receiver->RoomID = ID;
    receiver->EquipIndex = furniture.FuncIndex;
    receiver->EquipType = furniture.EquipType;
    receiver->FurnitureType = furniture.furnitureType;
    return receiver;
}

void Room::InitRoomInfo() {
    auto info = std::make_shared<RoomInfo>(RoomInfo{.ID = ID,
                                                    .room = this,
                                                    .VisitorContent = VisitorContent,
                                                    .VisitorContentUp = VisitorContentUp,
                                                    .Obstacle = Obstacle,
                                                    .CoinContent = coinContent,
                                                    .EventCon = EventContent,
                                                    .DemandCon = demandCon,
                                                    .FuncCtrlCon = serviceCtrlCon,
                                                    .DisplayCon = displayCon,
                                                    .anchors = anchors,
                                                    .anchorsUp = anchorsUp,
                                                    .coinAnchors = coinAnchors,
                                                    .waiterAnchors = waiterAnchors,
                                                    .roomUnlock = roomUnlock});
    FileFurniture(*info);
    HotelLogicManager::I().AddRoomInfo(info);
}

int Room::SeatOf(const Furniture& furniture) const { return NO_SEAT; }

void Room::FileFurniture(RoomInfo& info) {
    for (Slot& slot : slots) {
        int seat = SeatOf(*slot.furniture);
        // Pieces without a seat are found by type alone, so of two with the same type the later
        // one would replace the first.
        if (seat == NO_SEAT) info.furniturePair[slot.furniture->furnitureType] = slot.furniture;
        else info.funcFurnPair[seat] = slot.furniture;
    }
}

// ---- what the record says ----

void Room::ChangeDisplayWithState() {
    InitRoomDisplay();
    switch (curRoomSaveData->CurRoomState) {
        case RoomState::lock:
        case RoomState::action: return ShowUnlock();
        case RoomState::free:
        case RoomState::full: return ShowOpen();
    }
}

void Room::InitRoomDisplay() {
    HotelResources& resources = HotelResources::I();
    if (auto display = resources.GetRoomDisplayData(curRoomSaveData->DisplayID))
        bgImg->SetPicture(resources.GetRoomSprite(display->material));
}

void Room::ShowUnlock() {
    // The site is fetched once and kept from lock to action; ChangeState below then switches what
    // it shows.
    if (!roomUnlock) {
        roomUnlock = HotelDisplayManager::I().PopRoomUnlock();
        roomUnlock->node->SetParent(node);
        roomUnlock->node->SetAsLast();
        roomUnlock->InitDisplay(Index, unlockHeight, curRoomSaveData);
    }
    roomUnlock->ChangeState();
    highLightContent->SetActive(false);
    for (Slot& slot : slots) slot.furniture->HideDisplay();
}

void Room::ShowOpen() {
    if (roomUnlock) {
        // The member is emptied before the view goes back to the pool, so OnUpdate no longer
        // drives a view that may soon cover another room.
        HotelDisplayManager::I().PushRoomUnlock(std::exchange(roomUnlock, {}).Get());
        // Played only when a site was standing here, so a room that is already open when loaded
        // stays quiet.
        Inaugurate();
    }
    highLightContent->SetActive(true);
    UpdateFurnitures();

    constexpr int LAST_REPORTED_FLOOR = 9;
    // Index 1, 3, 5, 7 and 9 report the keys that end in 2, 4, 6, 8 and 10.
    if (HotelManagers::I().HotelTheme() == HotelTheme::normal && Index % 2 == 1 && Index <= LAST_REPORTED_FLOOR)
        SDKManager::OnEvent_Adjust(Settings::Get("adjust_hotel_floor_" + std::to_string(Index + 1)), true);
}

// The lights go on.
void Room::Inaugurate() {
    constexpr float SECONDS = 0.8f;
    constexpr Color DARK{0.35f, 0.35f, 0.5f};
    bgImg->SetColor(DARK);
    Tween::Color(bgImg.Get(), Color(), SECONDS);
    AudioManager::PlayOnce(HotelResources::I().GetAudioClip(AudioCommon::hse_lvUp), AudioType::hotel);
    LevelUpEffect* sparks = HotelDisplayManager::I().PopLvUpEffect();
    PutUnder(sparks->node, node);
    sparks->Init(Action<>());
    sparks->node->SetLocalPosition(node->LocalRect().Center());
    sparks->node->SetScale(2);
}

bool Room::IsOpened(const Furniture& furniture) const {
    auto saved = curRoomSaveData->GetFurnitureSaveData(furniture.furnitureType, furniture.FuncIndex);
    // A piece with no saved record counts as not opened.
    return saved && saved->openDisplay;
}

void Room::UpdateFurnitures() {
    for (Slot& slot : slots) {
        Furniture& furniture = *slot.furniture;
        bool opened = IsOpened(furniture);
        if (!opened) {
            furniture.HideDisplay();
        } else if (furniture.Init(*curRoomSaveData, true)) {
            RebuildHighLight(slot);
            HotelLogicManager::I().ChangeEquipment(ID, furniture.furnitureType, SeatOf(furniture));
        }

        if (!slot.highLight) continue;
        // Outside decorating, a plus marks each place that is still empty. While decorating, only
        // the focused piece is touched, so its frame comes back after an exchange.
        if (curMode != HotelMode::display) opened ? slot.highLight->Hide() : slot.highLight->Show(HighLightState::lock);
        else if (opened && slot.highLight == curFocus) slot.highLight->Show(HighLightState::focus);
    }
}

// ---- modes and focus ----

void Room::ChangeMode(HotelMode mode) {
    // Entering the same mode twice would drop the player's focus.
    if (mode == curMode) return;
    // Reads curMode at the time of the call, so the first call leaves the old mode and the second
    // enters the new one. From service to display this runs ServiceMode(false), then
    // DisplayMode(true).
    auto set = [this](bool value) {
        if (curMode == HotelMode::service) ServiceMode(value);
        if (curMode == HotelMode::display) DisplayMode(value);
    };
    set(false);
    curMode = mode;
    set(true);
}

void Room::DisplayMode(bool value) {
    if (value) curFocus = nullptr;
    for (Slot& slot : slots) {
        if (!slot.highLight) continue;
        // Empty places keep their plus both on entering and on leaving; only the frames of opened
        // pieces come and go.
        if (!IsOpened(*slot.furniture)) slot.highLight->Show(HighLightState::lock);
        else if (value) slot.highLight->Show(HighLightState::display);
        else slot.highLight->Hide();
    }
}

FurnitureHighLight* Room::FindHighLight(FurnitureType type, int seat) const {
    for (const Slot& slot : slots) {
        int own = SeatOf(*slot.furniture);
        // Where SeatOf gives NO_SEAT the asked seat is ignored and the first piece of that type
        // wins. The result may be null, also for a piece that has no frame.
        if (slot.furniture->furnitureType == type && (own == NO_SEAT || own == seat)) return slot.highLight.Get();
    }
    return nullptr;
}

void Room::FurnitureFocus(FurnitureType type, int seat) {
    // The old focus is released first, so at most one piece is focused, and none if the new one
    // isn't found.
    if (curFocus) curFocus->Focus(false);
    curFocus = FindHighLight(type, seat);
    if (curFocus) curFocus->Focus(true);
}

void Room::UnFocus() {
    if (curFocus) std::exchange(curFocus, {})->Focus(false);
}

void Room::HighLightAttent(FurnitureType type, int seat) {
    if (FurnitureHighLight* highLight = FindHighLight(type, seat)) highLight->Attent();
}

// Seat 0 stands for the first machine in rooms with seats and makes no difference elsewhere.
FurnitureHighLight* Room::GetTutorialHightLight(FurnitureType type) { return FindHighLight(type, 0); }
ButtonPro* Room::GetUnlockBtn() { return roomUnlock->GetTutUnlockBtn(); }
ButtonPro* Room::GetSkipBtn() { return roomUnlock->GetTutSkipBtn(); }

}  // namespace hotel
