#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"
#include "framework/base/BigNum.h"
#include "framework/base/Common.h"
#include "framework/base/Lookup.h"
#include "framework/base/Manager.h"
#include "framework/base/Saved.h"
#include "framework/player/InFlight.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenItemType.h"

namespace garden {

struct DiamondRewardData;

constexpr int GARDENAP_RECOVER_LIMIT = 40;
constexpr int GARDENAP_RECOVER_TIMECOLD = 900;  // seconds a point

// A step of the clover track: not reached, to be claimed, claimed.
enum class DiamondStatus { unLock, lock_not, lock_can };
enum class ABTest_Order { notOrder, haveOrder };

// Saved under "GardenData".
struct GardenData {
    GardenData();

    OrderedMap<GardenItemType, int> ArchitectureVisitorNumData;  // 1 while a visitor walks there or uses it
    OrderedMap<GardenItemType, bool> UnLockArchitectureData;     // it is built
    OrderedMap<int, DiamondStatus> DiamondStatusData;
    GardenType currentGardenType = GardenType::spring;
    BigNum cloverNum;
    int Ap = GARDENAP_RECOVER_LIMIT;
    bool Garden_Tut = false;                                // a guide is on the screen
    int EnterGarden_Tut = 0, EnterFlowerRoomPanel_Tut = 0;  // visits; the second ends all guides
    bool Garden_Tut_order = true;                           // the guide to the orders is still to come
    bool Garden_Tut_FPGame = false;
    Mark apMarkDT;  // when the next energy point began to grow; none: nothing grows

    bool showTimmer() const { return apMarkDT && !apMarkDT->empty(); }
    DateTime GetAPDTMark() const;
    void SetAPDTMark();  // from now on, unless one grows already

    FIELDS(GardenData, ArchitectureVisitorNumData, UnLockArchitectureData, DiamondStatusData, currentGardenType, cloverNum, Ap, Garden_Tut,
           EnterGarden_Tut, EnterFlowerRoomPanel_Tut, Garden_Tut_order, Garden_Tut_FPGame, apMarkDT)
};

// The garden's energy, its clover and what has been built.
class GardenManager : public ManagerOf<GardenManager> {
public:
    void Init() override {}
    const GardenData& Data() const { return *data; }
    GardenData& Change() { return data.Change(); }

    // Whether the flower room takes orders. Each entry into the garden switches them off.
    static ABTest_Order& ABType_Order();
    static bool HasOrders() { return ABType_Order() == ABTest_Order::haveOrder; }

    // ---- energy ----
    int GetGardenAp() const { return data->Ap; }
    void AddGardenAp(int value);
    void ReduceGardenAp(int value);  // the caller looks first whether there is enough
    void InitTimmer();               // credits the time that has passed, as the next two do
    void OnUpdate() override;
    int CalculateAp();
    // Listeners hear the time to the next point, each frame while one grows.
    void AddApCallBack(Action<TimeSpan> listener) { ApTimmerCall.AddOnce(std::move(listener)); }
    void RemoveApCallBack(const Action<TimeSpan>& listener) { ApTimmerCall.Remove(listener); }
    void ClearApCallBack() { ApTimmerCall.Clear(); }

    // ---- clover and its track ----
    BigNum GetCloverNum() const { return data->cloverNum; }
    BigNum ShownClover() const;  // without what still flies
    void UserAddClover(BigNum amount);
    Action<> SendClover(BigNum amount);  // the same, with a flight: see InFlight
    void UserReduceClover(BigNum amount);
    DiamondStatus GetDiamondData(int step) const { return Lookup(data->DiamondStatusData, step); }
    void UpdateDiamondData(int step, DiamondStatus status);
    std::vector<DiamondRewardData> NewlyReachedSteps();
    std::vector<DiamondRewardData> OfferReachedSteps();  // the same, and they can be claimed from now on
    void ClaimStep(const DiamondRewardData& step);       // pays once

    // ---- what is built, and who uses it ----
    bool GetLock(GardenItemType item) const { return Lookup(data->UnLockArchitectureData, item); }  // true: it is built
    void UpdateUnLockArchitectureData(GardenItemType item, bool built);
    bool AllUnLock(GardenType season);
    int GetArchitectureVisitorNum(GardenItemType item) const { return Lookup(data->ArchitectureVisitorNumData, item); }
    void UpdateArchitectureVisitorNumData(GardenItemType item, int visitors) { Change().ArchitectureVisitorNumData[item] = visitors; }
    void ClearVisitorNum();
    std::vector<GardenItemType> GetNooneArchitecture(GardenType season);  // built, and free for a visitor
    void UpdateCurrentGardenType(GardenType season) { Change().currentGardenType = season; }

private:
    TimeSpan TimeToNextPoint();

    Saved<GardenData> data{Common::GardenDataPath};
    InFlight<BigNum> clover;
    Signal<TimeSpan> ApTimmerCall;
};

}  // namespace garden
