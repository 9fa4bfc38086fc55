#pragma once
#include "framework/base/Saved.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/Table.h"
#include "hotel/records/VisitorDiary.h"

namespace hotel {

// How much each guest likes the hotel, and which entries of their diary they have left behind for it.
class DiaryManager : public HotelManager<DiaryManager, HotelSlot::diary> {
public:
    void Init() override {}

    const Table<int, VisitorDiarySaveData>& DiarySaveDataPairs() { return *diaries_; }
    std::shared_ptr<VisitorDiarySaveData> GetDiarySaveData(int guest);
    void SaveData() { diaries_.Change(); }  // by whoever changes one of them

    void LikingADD(int guest);                   // for a fulfilled demand
    const VisitorDiaryInfo* Extract(int guest);  // what a leaving guest drops, or nullptr
    void ShowRedMark(bool onlyRefresh);          // on the handbook's button

private:
    Saved<Table<int, VisitorDiarySaveData>> diaries_{HotelCommon::VisitorDiarySaveDataPath};
};

}  // namespace hotel
