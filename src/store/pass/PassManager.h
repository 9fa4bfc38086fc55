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
    void SavePassData() const { PassSaveData::Instance().Save(); }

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
    void VisitorEnter(bool save) { Count(EPassTaskType::visitorEnter, save); }
    void ServiceCompleted(bool save) { Count(EPassTaskType::serviceCompleted, save); }
    void GardenPlant(bool save) { Count(EPassTaskType::gardenPlant, save); }
    void DecodeEnter(bool save) { Count(EPassTaskType::decodeEnter, save); }
    void CoinCollect(bool save) { Count(EPassTaskType::coinCollect, save); }
    void DiaryRead(bool save) { Count(EPassTaskType::diaryRead, save); }
    void DecodeCompleted(bool save) { Count(EPassTaskType::decodeCompleted, save); }
    void RoomUnlock(bool save) { Count(EPassTaskType::roomUnlock, save); }
    void FurnitureBuy(bool save) { Count(EPassTaskType::furnitureBuy, save); }
    void Incentive(bool save) { Count(EPassTaskType::incentive, save); }
    void WaiterGet(int num, bool save);  // all that are held
    void DiamondCost(int cost, bool save);

    // ---- what a claim has granted; the claim saves ----
    void GetSkin(int type);
    void GetHotel(int type);
    void GetVisitor(int vId);
    void GetDecode(const std::string& lvKey);
    void GetHotelService(const std::string& id, int value) { PassSaveData::Instance().HotelServiceCache()[id] += value; }

private:
    void Count(EPassTaskType type, bool save);
    void Counted(EPassTaskType type, bool save);
    int CompleteDailyTasks();  // both answer the points
    int CompleteLongTasks();
    void OnEvent(bool daily, const std::string& id) const;

    bool decodeCheckFlag = false;
};

}  // namespace store
