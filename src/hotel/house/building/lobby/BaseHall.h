#pragma once
#include "engine/draw/Image.h"
#include "engine/touch/Button.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/house/building/lobby/EventBurst.h"
#include "hotel/house/simulation/Commands.h"

namespace hotel {

class GardenEntrance;
class ServiceCarEntrance;

// The lobby and the street before it. The simulation says who comes, waits and leaves; this finds their ways. It also
// holds the ways to the waiters, the income of the time away, the service car and the garden.
class BaseHall : public MonoBase {
public:
    enum class TutRect { serviceCarButton = 1, serviceCar, garden };

    void Init(const Args& args) override;
    void OnStart() override;
    void OnUpdate() override;
    void OnRefreshText() override;

    using MonoBase::Invoke;
    virtual void Invoke(const BaseHallVisitorCommand& command);
    virtual void Invoke(EventAvatarCommand command);
    void Invoke(const BaseHallWaiterCommand& command);
    void OpenDoor();
    void BurstEventPay(HotelEventType type, Node* source, const Value& amount, int eventID);

    void RefreshCashier();
    void CheckGardenShow();
    virtual void UpdateStarLv() {}  // for lobbies that carry the sign

    Node* GetTutRect(TutRect target) const;
    void ShowOfflineTutorial();
    void ShowWaiterTutorial();

protected:
    using Walkers = std::vector<Ref<Node>>;

    static void SortByDepth(Walkers& walkers);  // who stands lowest is nearest, and is drawn last
    Vec2 PointOf(const Ref<Node>& mark) const;  // in the guests' space
    // The figure is sorted by depth with the others until the answer is called, which then calls `arrived`.
    Action<> KeepSorted(Walkers& walkers, Node* figure, Action<> arrived);
    virtual VisitorCommand WalkOf(const BaseHallVisitorCommand& command) const;
    virtual VisitorCommand EntryWalk(const BaseHallVisitorCommand& command) const;
    virtual VisitorCommand WaitingWalk(const BaseHallVisitorCommand& command, bool reset) const;

    Ref<Node> VisitorContent, eventAnchor, cheerContent;
    std::vector<Ref<Node>> linePaths;   // where people cross the street; the first leads to the door
    std::vector<Ref<Node>> enterPath;   // from the street into the tower
    std::vector<Ref<Node>> cheerPaths;  // where those who cheer come from, and stand
    Walkers enterVisitorList;
    float width = 0;  // from the middle of the street to where people are out of sight

private:
    void WaiterBtnClick();
    void PutAtDesk(Node& detective);
    void LookRound();
    void WaiterCountChanged(int employed, int slots);
    void ServicePurchaseGuide();
    void CarRefreshUI();
    void RefreshOffline();

    Ref<Node> upTAnchor, upBAnchor, downTAn, downBAn, canvasGroupUp, canvasGroupDown;
    Ref<Node> baseImgRect, sCarCon, gardenCon, cashierCon;
    Ref<Button> waiterBtn, offlineBtn;
    Ref<Node> offlineLogo, spGuideRect, waiterBtnAnchor;
    Ref<Text> offLineText;
    Ref<TextBlend> waiterGuideText, spGuideText;
    Ref<Node> WaiterContent, WaiterHideContent, DoorRect;
    std::vector<Ref<Node>> LRAnchors;
    std::vector<Ref<Node>> waiterPath;  // from behind the staff door to the stairs
    Ref<EventBurst> coinContent;

    Walkers forwordWaiterList;
    Ref<GardenEntrance> gardenEntrance;
    Ref<ServiceCarEntrance> serviceCarEntrance;
    Ref<Node> cashier;
    Tween doorTween;
    float olTimmer = 0;
    int eCount = 0, allCount = 0;

public:
    FIELDS(BaseHall, upTAnchor, upBAnchor, downTAn, downBAn, baseImgRect, sCarCon, gardenCon, cashierCon, canvasGroupUp, canvasGroupDown,
           waiterBtn, offlineBtn, offlineLogo, spGuideRect, offLineText, waiterGuideText, spGuideText, VisitorContent, WaiterContent,
           WaiterHideContent, DoorRect, waiterBtnAnchor, eventAnchor, coinContent, cheerContent, LRAnchors, linePaths, enterPath,
           waiterPath, cheerPaths)
};

}  // namespace hotel
