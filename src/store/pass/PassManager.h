#pragma once
#include "framework/base/Manager.h"
#include "store/core/PassSaveData.h"
#include "store/pass/PassTables.h"

namespace store {

// The season's track: counts what the player does, turns finished tasks into points and points into levels. Rewards are
// paid by PassClaim.h. Tasks pay only while the record says `open`.
class PassManager : public ManagerOf<PassManager>, public PassTables {
public:
    void Init() override;
    void OnStart() override { CheckDaily(); }
    void Ready() { CheckTaskCompleted(); }

    // ---- levels ----
    int PassLevel = 1;
    int CacheExp = 0, ChaceExp_Max = 0;  // the points within this level, and those that it needs
    void PassExpAdd(int value);
    void CalcPassLevel(bool init);

    // ---- tasks ----
    void CheckDaily();  // by the device's clock
    void CheckTaskCompleted();
    int GetCurTaskValue(EPassTaskType type, bool daily) const;
    // No tip disturbs a case: the check is owed until DecodeCheck.
    void SetDecodeCheck() { decodeCheckFlag = true; }
    void DecodeCheck();

    // ---- what the player has done ----
    void VisitorEnter() { Count(EPassTaskType::visitorEnter); }
    void ServiceCompleted() { Count(EPassTaskType::serviceCompleted); }
    void GardenPlant() { Count(EPassTaskType::gardenPlant); }
    void DecodeEnter() { Count(EPassTaskType::decodeEnter); }
    void CoinCollect() { Count(EPassTaskType::coinCollect); }
    void DiaryRead() { Count(EPassTaskType::diaryRead); }
    void DecodeCompleted() { Count(EPassTaskType::decodeCompleted); }
    void RoomUnlock() { Count(EPassTaskType::roomUnlock); }
    void FurnitureBuy() { Count(EPassTaskType::furnitureBuy); }
    void Incentive() { Count(EPassTaskType::incentive); }
    void WaiterGet(int num);  // all that are held
    void DiamondCost(int cost);

    // ---- what a claim has granted ----
    void GetSkin(int type);
    void GetHotel(int type);
    void GetVisitor(int vId);
    void GetDecode(const std::string& lvKey);
    void GetHotelService(const std::string& id, int value) { PassSaveData::Change().HotelServiceCache()[id] += value; }

private:
    void Count(EPassTaskType type);
    void Counted(EPassTaskType type);
    int CompleteDailyTasks();  // both answer the points
    int CompleteLongTasks();
    void OnEvent(bool daily, const std::string& id) const;

    bool decodeCheckFlag = false;
};

}  // namespace store
