#pragma once
#include <map>
#include <optional>
#include <string>

#include "engine/base/DateTime.h"
#include "framework/base/BigNum.h"
#include "framework/base/Value.h"
#include "hotel/house/simulation/Commands.h"

namespace hotel {

class DiaryBubbleOption;
class Furniture;
class RoomDiaries;
class RoomPay;
class VisitorDemand;
struct RoomData;
struct RoomInfo;
struct RoomSaveData;
struct StaySaveData;

// Runs one room: its building time, the pay and diaries that lie in it, its stairs, and what all rooms do alike with
// demands and waiters. A subclass for each kind of room gives its guests their life, and says ROOM_DISPLAY in its .cpp.
class RoomDisplay : public Object {
public:
    enum Message { PlantFurnitureWorkState = 1, PlantBurstStar, PlantSetNPC, PlantWorkState_All, VisitorExitForce, FurnitureCtrlHide };
    static constexpr int DOOR = 2;  // among the room's anchors
    static constexpr int FIRST_SEAT_UPSTAIRS = 3;

    struct BurstTarget {
        Node* view = nullptr;
        std::shared_ptr<ServiceData> service;
        std::shared_ptr<VisitorData> guest;
    };
    using Record = std::shared_ptr<RoomSaveData>;
    using Demand = std::shared_ptr<DemandCommand>;

    RoomDisplay(int id, std::shared_ptr<RoomInfo> info);
    ~RoomDisplay() override;

    using Maker = std::shared_ptr<RoomDisplay> (*)(int id, std::shared_ptr<RoomInfo> info);
    static bool Register(RoomType type, Maker maker);
    static std::shared_ptr<RoomDisplay> Make(RoomType type, std::shared_ptr<RoomInfo> info);  // none for a kind without one

    const int ID;
    const std::shared_ptr<RoomInfo> roomInfo;
    const std::shared_ptr<RoomData> curRoomData;
    Record curRoomSaveData;
    bool DemandReady_furniture = false;  // the piece that the demand needs is there
    bool DemandReady_timeCold = false;   // its item is in stock
    Action<> tutorialAction;             // when it has been built

    // ---- the room ----
    virtual void OnUpdate();
    virtual void Invoke(int id, const Args& args);
    virtual void ShowOthers(bool value);  // all but the furniture
    virtual void ChangeEquip(FurnitureType type, int seatIndex) {}
    void RoomActionEffect();  // frees it when its building time is over already
    void RoomFree();
    void SetRoomFreeCallBack(Action<> action) { tutorialAction = std::move(action); }
    Vec2 Anchor(int index) const;  // on the ground floor

    // ---- guests ----
    virtual bool SetVisitor(Visitor* visitor, bool newVisitor, bool walk, int funcIndex) { return false; }
    virtual void SetVisitorData(int vID, int seatIndex, bool newVisitor) {}  // a guest whom the furniture shows
    virtual void SetTutorialVisitor(Visitor* visitor) {}
    virtual void TutorialDiaryBubble(float roomScale) {}
    virtual void VisitorActionCompleted(int seatIndex, bool forceExit);

    // ---- demands ----
    virtual void ShowDemand(const Demand& demand, int funcIndex, bool init);
    virtual void HideDemand(bool hide, int funcIndex) { if_demandHide = hide; }
    virtual void FocusThisRoom(bool value, int seatIndex);  // the player is choosing an item for that guest
    virtual VisitorDemand* GetVisitorDemand() { return nullptr; }
    virtual void RefreshDemandMark_ServicesCount(bool refreshMark) {}
    virtual void RefreshDemandMark_Furniture(bool refreshMark) {}
    // The player has chosen the item; it has reached a seat; its service begins, or goes on after a restart.
    virtual void InvokeAction(const Record& data, const Demand& demand, Node* optionRect, bool newAction) {}
    virtual void InvokeAction(int funcIndex, bool newAction, Action<int> coinCall) {}
    virtual void InvokeAction(const Record& data, int funcIndex, bool newAction, Action<int> coinCall) {}

    // ---- waiters ----
    virtual std::pair<bool, WaiterAssignmentType> GetAssignTypeWithSeat(int seatIndex);  // whether one may come, and for what
    virtual void SetAssignmentCall(int seatIndex) {}                                     // one is on its way
    virtual void SetWaiter(const WaiterJob& job) {}                                      // it is at the door
    virtual void WaiterExitRoomWithFloor(const WaiterJob& job, Action<> atDoor);

    // ---- pay ----
    virtual void SelectCoin(int selID);
    virtual void SelectCoin(int selID, Node* coinCon, Node* starCon, bool waiter);
    void EventBurstProfit(BigNum num, Node* tarTran, int eventID);

protected:
    virtual void RoomFreeAction() {}
    virtual void UpdateVisitor() {}
    virtual void UpdateFurniture() {}
    virtual void VisitorEnter(Visitor* visitor, bool newVisitor, bool walk, int funcIndex) {}
    virtual void VisitorResetFloor() {}
    virtual void VisitorFloorCall() {}
    virtual void VisitorPause() {}
    virtual void StopIdleAction() {}
    virtual void VisitorDoAction(FurnitureType type, Action<> moveEndCall, bool newAction, VisitorState state) {}
    virtual float GetDurationWithAnimationState(VisitorAnimationState state, bool serviceAction, bool newAction, int seatIndex) {
        return 0;
    }
    virtual void VisitorExit(const VisitorData& guest, Visitor* visitor);  // may leave a page of its diary
    virtual bool DemandValid(int seatIndex) { return true; }
    virtual void RepairDemandDateTime(bool value, int seatIndex);  // stops the demand's clock, or lets it go on
    virtual void RemveDemandDateTime(int seatIndex) { demandMarkFlagPair.erase(seatIndex); }
    virtual void RefreshUIView(const Record& data, int funcIndex) {}
    virtual void VisitorDemandClick() {}
    virtual void FuncVisitorDemandClick(const Demand& demand, int funcIndex) {}
    virtual void CheckWaiterReady(const WaiterJob& job) {}
    virtual void WaiterExit(const WaiterJob& job, bool selectCoin);
    virtual BurstTarget GetBurstTarget(int vID, int funcIndex) { return {}; }
    virtual void DiaryBubbleClick(DiaryBubbleOption* option);
    virtual void BurstDiaryBubble(const VisitorData& guest, Vec2 position, const std::string& diaryKey);

    // `call` gets the seat of the last pile when all have landed. Positions are on the canvas.
    void BurstProfit(int vID, int funcIndex, Action<int> call = {});
    void BurstProfitCoin(Vec2 position, BigNum numAll, int count, Action<int> call = {});
    void BurstProfitStar(Vec2 position, int starAll, int count, Action<int> call = {});

    // ---- two floors (RoomStairs.cpp) ----
    void DoFloorAction(Visitor* visitor, int floor, Action<> arrived);
    Node* FloorLayer(int floor) const;
    enum StairAnchor { FOOT, MIDDLE, HEAD };
    Vec2 StairPoint(StairAnchor anchor, const Node* space) const;
    Vec2 Landing() const;
    void JoinStair(Node* figure);  // drawn behind the others
    void LeaveStair(const Node* figure);
    void SortStair();  // who is lower is drawn in front

    // ---- steps that the kinds of rooms share ----
    void Refile();  // after each change of the record
    Furniture* FurnitureOf(FurnitureType type) const;
    VisitorDemand* NewBubble();
    void AnnounceDemand(const Demand& demand, bool init);  // on the main screen's list; stock changes reach it from now on
    void DropFromDemandList(int seatIndex);
    void SendItem(const Demand& demand, Node* optionRect, Node* target, Action<> arrived);  // which ends the demand's watch
    static void UseItem(const std::string& service);
    // In through the door to that place on the ground floor; then ActOutJob, unless something else is to come first.
    void LeadWaiter(const WaiterJob& job, Vec2 place, Action<> arrived = {}, int endFilpX = 0);
    void ActOutJob(const WaiterJob& job);  // ends in CheckWaiterReady
    static void SayGoodbye(Visitor& visitor, bool forced, int serviceCount, int angryBelow = 2);
    void WalkThroughDoor(Visitor* visitor, Vec2 door);  // and on through the lobby
    void WalkOut(Visitor* visitor);                     // the same, down the stair first
    // How long a new step of that state lasts; nothing when the tables don't say.
    static std::optional<float> DrawDuration(VisitorAnimationState state);
    static float ServiceTimeLeft(const StaySaveData& stay);  // -1 when it is over

    std::shared_ptr<VisitorData> visitorData;
    bool ready = false;
    bool pause = false;  // focused
    bool if_showOthers = true, if_demandHide = false;
    static constexpr int ON_STAIR = -1;
    int curFloor = 0, tarFloor = 0;
    const std::unique_ptr<RoomPay> pay;
    const std::unique_ptr<RoomDiaries> diaries;

private:
    enum class StairStep;
    friend class RoomDiaries;

    std::vector<StairStep> StepsTo(int floor, Vec2 from) const;
    void DoFloorStep(Visitor* visitor, std::vector<StairStep> steps, Action<> arrived);

    std::vector<Ref<Node>> stairVisitorList;
    std::map<int, DateTime> demandMarkFlagPair;  // by seat: since when its demand's clock stands
};

}  // namespace hotel

// Once for each kind of room that the class runs, in its .cpp: ROOM_DISPLAY(spa, FunctionRoomDisplay)
#define ROOM_DISPLAY(type, Class)                                                                                          \
    [[maybe_unused]] static const bool type##IsRun_ =                                                                      \
        RoomDisplay::Register(RoomType::type, [](int id, std::shared_ptr<RoomInfo> info) -> std::shared_ptr<RoomDisplay> { \
        return std::make_shared<Class>(id, std::move(info));                                                               \
    });
