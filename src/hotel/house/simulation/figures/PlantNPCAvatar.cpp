/*
 * Moves the worker of a production room by one of three ways. A patrol is stepped in OnUpdate
 * between the first two path points, a walk to a destination is left to a tween, and the special
 * worker vanishes and reappears through a chain of clips. Invoke chooses among them, and
 * curPathArray outlives the order, so a later one may come without a path.
 */
#include "hotel/house/simulation/figures/PlantNPCAvatar.h"

#include "engine/base/Clock.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/touch/Button.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

COMPONENT(PlantNPCAvatar)

constexpr const char *WALK = "zoulu", *ACTION = "jiagong", *APPEAR = "chuxian", *DISAPPEAR = "xiaoshi";

void PlantNPCAvatar::Started() {
    // RoomID is read at the tap, so a later Init for another room needs no new handler.
    adBtn->onClick.Add({this, [this] { UIPanelManager::I().ShowPanel(PLANT_AD_PANEL, RoomID); }});
}

void PlantNPCAvatar::Init(int id, int room) {
    ID = id;
    RoomID = room;
    ShowAdBtn(false);
    lastAnimation.clear();
    skeleton->Reset();
    if (ID == HotelCommon::NPC_SPECIAL) skeleton->onComplete.Add({this, &PlantNPCAvatar::OnAnimationComplete});
}

void PlantNPCAvatar::Invoke(PlantAvatarCommand command) {
    bool walks = command.animationState == PlantAvatarAnimationState::walk;
    ChangeFilpX(command.filpX);
    tweener.Kill();
    if (walks && !command.pathArray.empty()) curPathArray = command.pathArray;
    if (ID == HotelCommon::NPC_SPECIAL) {
        ChangeAnimation(DISAPPEAR, false);
        // Set before the callback below runs, because that one may call Invoke again and store a
        // callback of its own. A walk order reports at once; others wait until the worker has
        // reappeared.
        callBack = walks ? nullptr : command.callBack;
        if (walks) command.callBack();
        return;
    }
    walking = walks && !command.setDestination;
    ChangeAnimation(walks ? WALK : ACTION, true);
    if (!walks || walking) return;
    ChangeFilpX(LegSide(curPathArray, 0));
    if (command.resetPos) node->SetLocalPosition(curPathArray.at(0));
    tweener = WalkAlong(node, curPathArray, command.duration).SetModuleType(ModuleType::Hotel).OnComplete(command.callBack);
}

void PlantNPCAvatar::OnUpdate() {
    if (!walking) return;
    float x = node->LocalPosition().x;
    // Zero keeps the side. Only the position counts, so a worker outside the range turns back
    // towards it, provided that the first point is the left one.
    ChangeFilpX(x <= curPathArray.at(0).x ? 1 : x >= curPathArray.at(1).x ? -1 : 0);
    // A frame of 0.05 seconds moves it 10 units at MOVE_SPEED 200.
    node->SetLocalPosition({x + Session::Get<Clock>().Delta() * MOVE_SPEED * static_cast<float>(curSide), 0});
}

void PlantNPCAvatar::OnAnimationComplete(const std::string& name) {
    if (name == DISAPPEAR) {
        // Moved while it can't be seen. Between x 100 and 500 a random share of 0.25 gives 200.
        // This needs two path points from an earlier walk order.
        node->SetLocalPosition({Lerp(curPathArray.at(0).x, curPathArray.at(1).x, Chance().Unit()), 0});
        ChangeAnimation(APPEAR, false);
    } else if (name == APPEAR) {
        ChangeAnimation(ACTION, true);
        // Emptied before the call, so a callback that gives a new order keeps what that order
        // stores.
        std::exchange(callBack, {})();
    }
}

void PlantNPCAvatar::ChangeFilpX(int side) {
    if (side == 0) return;
    curSide = side;
    skeleton->SetMirrored(side < 0);
}

void PlantNPCAvatar::ChangeAnimation(const std::string& name, bool loop) {
    if (std::exchange(lastAnimation, name) != name) skeleton->Play(name, loop);
}

}  // namespace hotel
