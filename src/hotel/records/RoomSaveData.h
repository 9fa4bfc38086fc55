#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "hotel/records/HotelEnums.h"
#include "hotel/records/SaveFields.h"

namespace hotel {

struct RoomData;
struct RoomDisplayData;

struct FurnitureSaveData {
    std::string ID;
    hotel::FurnitureType FurnitureType{};
    int EquipType = 0;
    bool openDisplay = false;  // false: the slot is still empty
    FIELDS(FurnitureSaveData, ID, FurnitureType, EquipType, openDisplay)
};

// A page of a diary that floats in a room.
struct RoomDiarySaveData {
    int VisitorID = 0;
    std::string DiaryKey;
    FIELDS(RoomDiarySaveData, VisitorID, DiaryKey)
};

// What is kept alike of a room's only guest and of a seat's. Each of the two lists these among its own fields.
struct StaySaveData {
    int CurVisitor = -1;
    std::string CurDemand;
    int ServiceCount = 0;
    float serviceDur = 0;
    TimeMark serviceMarkStr, demandMarkStr;
    bool isHobby = false;

    DateTime GetDemandMark() const { return demandMarkStr.Get(); }
    void SetDemandMark(std::optional<DateTime> time = {}) { demandMarkStr.Set(time); }
    DateTime GetServiceMark() const { return serviceMarkStr.Get(); }
    void SetServiceMark() { serviceMarkStr.Set(); }

protected:
    bool RepairDemandMark(RoomVisitorState state);
};

struct RoomSeatSaveData : StaySaveData {
    FurnitureType FType = FurnitureType::None;  // the piece that its guest is bound to,
    int subIndex = -1, fIndex = -1;             // the place on it, and which one of that kind
    int seatIndex = 0;
    RoomVisitorState VisitorState{};

    void Clear();
    void FreeFurniture();
    bool RepairDemandMark() { return StaySaveData::RepairDemandMark(VisitorState); }

    FIELDS(RoomSeatSaveData, FType, subIndex, fIndex, seatIndex, CurVisitor, VisitorState, isHobby, CurDemand, ServiceCount, serviceDur,
           serviceMarkStr, demandMarkStr)
};

// A room with its guests and its furniture. Whoever changes it has HotelDataManager save it.
struct RoomSaveData : StaySaveData {
    using Piece = std::shared_ptr<FurnitureSaveData>;

    RoomSaveData() = default;
    RoomSaveData(const RoomData& room, const RoomDisplayData& display);  // locked, its slots empty

    int ID = 0;
    hotel::RoomType RoomType{};
    int DisplayID = 0;
    RoomState CurRoomState{};
    SavedMap<int, std::vector<RoomDiarySaveData>> diaryBubblePairs;  // by their place
    hotel::RoomVisitorState RoomVisitorState{};
    bool tutorialMark = false;  // its guest is the guide's
    SavedMap<int, std::shared_ptr<RoomSeatSaveData>> equipSeatPair;
    SavedList<int> waitDemandSeatList;
    TimeMark unlockMarkStr;
    int unlockTimeCold = 0;
    SavedMap<FurnitureType, Piece> CurFurnitureSaveData;          // the kinds that it has once
    SavedList<Piece> CurFuncFurnSaveData;                         // its machines
    SavedMap<FurnitureType, std::vector<Piece>> AllFurnSaveData;  // in rooms with several of each kind

    bool IsLivedIn() const { return CurRoomState == RoomState::free || CurRoomState == RoomState::full; }
    bool HasGuest() const;
    bool HasGuest(int id) const;
    DateTime GetUnlockMark() const { return unlockMarkStr.Get(); }
    void SetUnlockMark(std::optional<DateTime> time = {}) { unlockMarkStr.Set(time); }
    TimeSpan GetUnlockTimeColdTS() const { return TimeSpan::Seconds(unlockTimeCold); }
    TimeSpan BuildTimeLeft() const { return unlockMarkStr.Left(GetUnlockTimeColdTS()); }
    bool RepairDemandMark() { return StaySaveData::RepairDemandMark(RoomVisitorState); }  // true when an open demand had none

    auto& DiaryBubblePairs() { return diaryBubblePairs; }
    auto& EquipSeatPair() { return equipSeatPair; }
    std::vector<int>& WaitSeatList() { return waitDemandSeatList; }
    std::shared_ptr<RoomSeatSaveData> GetRSSDBySeat(int index) const;
    void AddSeat(int seatIndex);  // a fresh one, in the place of any that was there
    void AddWaitSeat(int seatIndex) { AddOnce(waitDemandSeatList, seatIndex); }
    void RemoveWaitSeat(int seatIndex) { std::erase(waitDemandSeatList, seatIndex); }
    int GetWorkingSeat(FurnitureType type) const;  // how many guests with a demand are bound to that kind

    // Where its only guest may sit and think. Nothing in rooms that have seats.
    std::optional<std::vector<FurnitureType>> GetThinkSeat(int floor) const;
    Piece GetFurnitureSaveData(FurnitureType type, int seatIndex) const;  // null when the room has no such slot
    std::vector<Piece> Pieces() const;

    FIELDS(RoomSaveData, ID, RoomType, DisplayID, CurRoomState, diaryBubblePairs, CurVisitor, RoomVisitorState, CurDemand, ServiceCount,
           serviceDur, serviceMarkStr, demandMarkStr, isHobby, tutorialMark, equipSeatPair, waitDemandSeatList, unlockMarkStr,
           unlockTimeCold, CurFurnitureSaveData, CurFuncFurnSaveData, AllFurnSaveData)
};

}  // namespace hotel
