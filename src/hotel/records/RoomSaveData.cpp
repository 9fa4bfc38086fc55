/*
 * Builds a room's save record from its table row and answers questions about its guests and
 * furniture. The constructor chooses by room type which stores get the pieces: one piece per kind,
 * a list per kind, or a plain list of machines. GetFurnitureSaveData and Pieces go through the
 * same three stores. Guests are kept either in the room itself or in its seats, so HasGuest looks
 * at both.
 */
#include "hotel/records/RoomSaveData.h"

#include "engine/base/Enum.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/RoomData.h"

namespace hotel {

using namespace HotelCommon;
using enum FurnitureType;

namespace {

RoomSaveData::Piece NewPiece(const std::string& id, FurnitureType type, int equipType = 0) {
    // The braces fill the fields in the order of their declaration; openDisplay is left out and
    // stays false, which marks the slot as empty although it has an id.
    return std::make_shared<FurnitureSaveData>(FurnitureSaveData{id, type, equipType});
}

int After(FurnitureType first, FurnitureType type) { return static_cast<int>(type) - static_cast<int>(first); }

// One piece of each kind from `first` to `last`, whose ids stand in that order.
void AddKinds(RoomSaveData& room, FurnitureType first, FurnitureType last, std::span<const std::string> ids) {
    // Both ends count, so ids needs After(first, last) + 1 entries; the span doesn't check the
    // index.
    for (int i = 0; i <= After(first, last); ++i) {
        auto type = FurnitureType(static_cast<int>(first) + i);
        room.CurFurnitureSaveData[type] = NewPiece(ids[i], type);
    }
}

RoomSaveData::Piece Shown(const std::string& id, FurnitureType type) {
    auto piece = NewPiece(id, type);
    piece->openDisplay = true;
    return piece;
}

RoomSaveData::Piece At(const std::vector<RoomSaveData::Piece>& pieces, int index) {
    return index >= 0 && index < std::ssize(pieces) ? pieces[index] : nullptr;
}

}  // namespace

bool StaySaveData::RepairDemandMark(RoomVisitorState state) {
    // Only an open demand with a text but no mark is mended. Its waiting time then counts from
    // now, and true tells the caller that the record has changed.
    if (state != RoomVisitorState::demand || CurDemand.empty() || !demandMarkStr.empty()) return false;
    SetDemandMark();
    return true;
}

// Frees the seat for the next guest. seatIndex, serviceDur and the two time marks stay as they
// were.
void RoomSeatSaveData::Clear() {
    CurVisitor = -1;
    VisitorState = RoomVisitorState::none;
    FreeFurniture();
    isHobby = false;
    CurDemand.clear();
    ServiceCount = 0;
}

void RoomSeatSaveData::FreeFurniture() {
    FType = None;
    subIndex = fIndex = -1;
}

RoomSaveData::RoomSaveData(const RoomData& room, const RoomDisplayData& display)
    : ID(room.ID), RoomType(room.roomType), DisplayID(room.displayID) {
    auto& slots = room.furnitures;
    auto show = [&](FurnitureType type, const std::string& id) { CurFurnitureSaveData[type] = Shown(id, type); };
    auto addMachine = [&](const FurnitureData& slot, const std::string& id) {
        CurFuncFurnSaveData.push_back(NewPiece(id, slot.furnitureType, slot.equipType));
    };
    auto addMachines = [&](const Ids& byEquipType) {
        // equipType serves as the index of the id here, not the slot's place in the list as in the
        // museum below.
        for (auto& slot : slots) addMachine(slot, byEquipType.at(slot.equipType));
    };
    auto addToLists = [&](FurnitureType first, const Ids& byKind) {
        // Each slot adds a piece of its own, so two slots of one kind become places 0 and 1 of
        // that kind's list. The id depends on the kind alone: the kind after `first` takes
        // byKind's entry 1.
        for (auto& slot : slots)
            AllFurnSaveData[slot.furnitureType].push_back(NewPiece(byKind.at(After(first, slot.furnitureType)), slot.furnitureType));
    };

    // This tests the member that was just set. In front of :: only types and namespaces are looked
    // up, so RoomType::normal still means the enum.
    switch (RoomType) {
        case RoomType::normal:
        case RoomType::plus:
            AddKinds(*this, bathCurtain, RoomType == RoomType::plus ? television : painting, FURNITURE_DEFAULT_UNLOCK);
            // Has to follow AddKinds, which would otherwise put an empty curtain over the shown
            // one.
            show(bathCurtain, display.curtain);
            if (RoomType == RoomType::plus) show(stair, display.stair);
            break;
        case RoomType::spa: addMachines(EQUIP_DEFAULT_UNLOCK_SPA); break;
        case RoomType::gym:
            show(stair, display.stair);
            addMachines(EQUIP_DEFAULT_UNLOCK_GYM);
            break;
        case RoomType::plant:
            // The ids of these machines are spelled from the enum's names, so renaming a
            // PlantEquipType changes the ids in new saves.
            for (auto& slot : slots) addMachine(slot, "machine_" + NameOf(static_cast<PlantEquipType>(slot.equipType)));
            break;
        case RoomType::terror: AddKinds(*this, Terror_Bed, Terror_WallLamp, FURNITURE_DEFAULT_UNLOCK_TERROR); break;
        case RoomType::terrorMuseum:
            for (size_t i = 0; i < slots.size(); ++i) addMachine(slots[i], FURNITURE_DEFAULT_UNLICK_TERROR_MUSEUM.at(i));
            break;
        case RoomType::terrorBallroom: addMachines(FURNITURE_DEFAULT_UNLICK_TERROR_BALLROOM); break;
        case RoomType::terrorAmuse:
            AddKinds(*this, Terror_Amuse_Sky, Terror_Amuse_Scene, FURNITURE_DEFAULT_UNLICK_TERROR_AMUSE);
            CurFurnitureSaveData[Terror_Amuse_Scene]->openDisplay = true;
            // The first two slots get no machine; the rest all share the last id of the list. Four
            // slots make two machines.
            for (size_t i = 2; i < slots.size(); ++i)
                CurFuncFurnSaveData.push_back(NewPiece(FURNITURE_DEFAULT_UNLICK_TERROR_AMUSE.back(), slots[i].furnitureType));
            break;
        case RoomType::seaGuest:
            AllFurnSaveData[Sea_Sand] = {Shown(FURNITURE_DEFAULT_SEA_GUEST_SAND, Sea_Sand)};
            addToLists(Sea_Table, FURNITURE_DEFAULT_UNLICK_SEA_GUEST);
            break;
        case RoomType::seaGuestVIP:
            show(Sea_Sand, FURNITURE_DEFAULT_SEA_GUEST_SAND);
            AddKinds(*this, Sea_WindowVIP, Sea_WindowVIP, FURNITURE_DEFAULT_UNLICK_SEA_GUEST_VIP);
            // The window has used id 0, so the run that starts at Sea_Lamp reads on from id 1.
            AddKinds(*this, Sea_Lamp, Sea_SofaVIP, std::span(FURNITURE_DEFAULT_UNLICK_SEA_GUEST_VIP).subspan(1));
            break;
        case RoomType::seaBath: AddKinds(*this, Sea_Painting, Sea_Tub, FURNITURE_DEFAULT_UNLICK_SEA_BATH); break;
        case RoomType::seaCanteen: addToLists(Sea_CanteenWindow, FURNITURE_DEFAULT_UNLICK_SEA_CANTEEN); break;
        case RoomType::seaDiver:
            for (auto& slot : slots)
                AllFurnSaveData[slot.furnitureType].push_back(
                    NewPiece(FURNITURE_DEFAULT_UNLICK_SEA_DIVER.at(slot.equipType), slot.furnitureType));
            break;
    }
}

bool RoomSaveData::HasGuest() const {
    return CurVisitor > 0 || std::ranges::any_of(equipSeatPair, [](auto& seat) { return seat.second->CurVisitor > 0; });
}

bool RoomSaveData::HasGuest(int id) const {
    // An empty place holds -1, so asking for -1 would find "guests" in an empty room; pass a real
    // id.
    return CurVisitor == id || std::ranges::any_of(equipSeatPair, [id](auto& seat) { return seat.second->CurVisitor == id; });
}

std::shared_ptr<RoomSeatSaveData> RoomSaveData::GetRSSDBySeat(int index) const {
    auto* seat = equipSeatPair.Get(index);
    return seat ? *seat : nullptr;
}

void RoomSaveData::AddSeat(int seatIndex) {
    // The old seat is replaced, not reset: a pointer taken earlier from GetRSSDBySeat keeps the
    // old object, which is no longer part of the room.
    auto seat = std::make_shared<RoomSeatSaveData>();
    seat->seatIndex = seatIndex;
    equipSeatPair[seatIndex] = seat;
}

int RoomSaveData::GetWorkingSeat(FurnitureType type) const {
    int working = 0;
    for (auto& [index, seat] : equipSeatPair) working += !seat->CurDemand.empty() && seat->CurVisitor > 0 && seat->FType == type;
    return working;
}

// nullopt means that this kind of room isn't asked this way, while an empty list means that no
// place is ready. A plus room splits its furniture by floor, and a floor other than 0 or 1 gives
// the empty list.
std::optional<std::vector<FurnitureType>> RoomSaveData::GetThinkSeat(int floor) const {
    std::vector<FurnitureType> kinds;
    switch (RoomType) {
        case RoomType::normal: kinds = {bed, diningTable, sofa}; break;
        case RoomType::plus:
            if (floor == 0) kinds = {sofa};
            if (floor == 1) kinds = {bed, diningTable};
            break;
        case RoomType::terror: kinds = {Terror_Bed, Terror_Sofa, Terror_Fireplace}; break;
        case RoomType::seaGuestVIP: kinds = {Sea_BedVIP, Sea_SofaVIP}; break;
        default: return std::nullopt;
    }
    // Furniture that is still an empty slot can't be used, so its kind is dropped.
    std::erase_if(kinds, [&](FurnitureType kind) {
        Piece piece = GetFurnitureSaveData(kind, 0);
        return !piece || !piece->openDisplay;
    });
    return kinds;
}

RoomSaveData::Piece RoomSaveData::GetFurnitureSaveData(FurnitureType type, int seatIndex) const {
    // A kind that the room has once ignores seatIndex.
    if (const Piece* only = CurFurnitureSaveData.Get(type)) return *only;
    if (auto* several = AllFurnSaveData.Get(type)) return At(*several, seatIndex);
    // Machines are found by their place alone and the type isn't compared: index 2 gives the third
    // machine whatever kind was asked for.
    return At(CurFuncFurnSaveData, seatIndex);
}

// The pieces are shared with the record, so a change to one of them changes the room.
std::vector<RoomSaveData::Piece> RoomSaveData::Pieces() const {
    std::vector<Piece> all;
    for (auto& [type, piece] : CurFurnitureSaveData) all.push_back(piece);
    all.insert(all.end(), CurFuncFurnSaveData.begin(), CurFuncFurnSaveData.end());
    for (auto& [type, pieces] : AllFurnSaveData) all.insert(all.end(), pieces.begin(), pieces.end());
    return all;
}

}  // namespace hotel
