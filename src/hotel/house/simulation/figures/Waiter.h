#pragma once
#include <string>

#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "hotel/house/simulation/Commands.h"

class Skeleton;

namespace hotel {

struct WaiterData;

// A waiter as the player sees it: walks where it is sent and acts out its job. A new order replaces the last one.
class Waiter : public MonoBase {
public:
    int ID = 0;
    Ref<Node> CoinAnchor;  // what it collects flies here
    int curSide = 1;

    using MonoBase::Init, MonoBase::Invoke;
    void Init(const WaiterData& data);
    void Invoke(WaiterCommad command);
    // Walks the path at the pace of all waiters.
    void WalkTo(std::vector<Vec2> path, Action<> arrived, WaiterCommad how);
    void ChangeFilpX(int side);
    void ChangeAnimation(const std::string& name, bool loop);
    void StopAction();

private:
    void Walk();
    void StepCall(int waypoint);
    void Serve();
    void Finish();
    void DoneAfter(float seconds);
    void OnAnimationComplete(const std::string& name);

    Ref<Skeleton> skeleton;
    FIELDS(Waiter, CoinAnchor, skeleton)

    WaiterCommad curCommand;
    Tween tweener, delayTween;
    std::string lastAnimation;
};

}  // namespace hotel
