/*
 * Keeps one player's figure on the stage: it stands, roams between the edges of its place, walks
 * home, or waves when touched. EachFrame drives the roaming with a timer, tweens drive the walk
 * home and time the wave, and the frame code stands aside while one of them runs. InitDisplay has
 * to come first, as it sets the place, the speed and the figure. Without a skeleton, a substitute
 * figure is shown that neither roams nor waves.
 */
#include "travel/screens/RolePrefab.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "framework/panels/UIPanelManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

COMPONENT(RolePrefab)

namespace {

constexpr float ROLE_SCALE = 1.3f, TIME_COLD_MIN = 2, TIME_COLD_MAX = 5;
constexpr const char *ANI_NAME_IDLE = "zhengmian_idle", *ANI_NAME_MOVE = "cemian", *ANI_NAME_GREET = "wave";

float Spell() { return Session::Get<Random>().Range(TIME_COLD_MIN, TIME_COLD_MAX); }

}  // namespace

void RolePrefab::Woken() {
    exitBtn->onClick.Add({this, [this] { UIPanelManager::I().ShowPanel(EVICT_PANEL, uid); }});
}

bool RolePrefab::InitDisplay(int number, const RoleData& role, Place where, bool canEvict) {
    place = where;
    uid = role.uid;
    exitBtn->node->SetActive(canEvict);
    RoleStatue statue = RoleStatue::Of(role, POSE_STANDING);
    // Unchanged looks keep the figure and its movement; false tells the caller that nothing was
    // spawned.
    if (roleSkeleton && lastHash == statue.Hash()) return false;
    // Has to run before cacheId changes, because the old skeleton is pushed back under the id it
    // was popped with.
    OnHide();
    cacheId = std::to_string(number);
    lastHash = statue.Hash();
    Spawn(statue);
    return true;
}

void RolePrefab::Spawn(const RoleStatue& statue) {
    roleSkeleton = TravelDisplayManager::RoleSkeletonPop(statue, cacheId);
    if (!roleSkeleton) roleErrorObj = Display().RoleErrorPop(node);
    Node& figure = roleSkeleton ? *roleSkeleton->node : *roleErrorObj.node;
    figure.SetParent(node, Node::Keep::LocalValues);
    figure.SetAsFirst();
    figure.SetLocalPosition({0, roleSkeleton ? 0.f : 283});
    figure.SetScale(ROLE_SCALE);
    figure.SetTouchable(false);
    curSide = 1;
    moveSpeed = static_cast<float>(Session::Get<Random>().Range(200, 300));
    tempTimeCold = Spell();
}

void RolePrefab::ShowName(const std::string& name, Node* overFigures) {
    nameText->SetText(name);
    nameTag->SetParent(overFigures, Node::Keep::LocalValues);
    TakeNameAlong();
}

void RolePrefab::TakeNameAlong() {
    constexpr float ASIDE = 60;  // by which a long name falls behind at the screen's edge, to stay on it
    Vec2 feet = node->LocalPosition();
    // With edges at -500 and 500 and feet at 480, the name stops at 440. The place must be at
    // least 120 wide, since std::clamp needs a lower bound that isn't above the upper one.
    nameTag->SetLocalPosition({std::clamp(feet.x, place.left + ASIDE, place.right - ASIDE), feet.y});
}

void RolePrefab::OnHide() {
    nameText->SetText("");
    Display().Push(roleErrorObj);
    moveTween.Kill();
    greeting.Kill();
    moveFlag = false;
    timmer = 0;
    node->SetLocalPosition(place.start);
    if (roleSkeleton) TravelDisplayManager::RoleSkeletonPush(*roleSkeleton, cacheId);
}

void RolePrefab::EachFrame() {
    TakeNameAlong();
    if (!roleSkeleton || moveTween.IsRunning() || greeting.IsRunning()) return;
    float delta = Session::Get<Clock>().Delta();
    if ((timmer += delta) >= tempTimeCold) {
        timmer = 0;
        tempTimeCold = Spell();
        // Changes between roaming and standing. The moving clip plays either way, since standing
        // begins with the walk home, whose end starts the idle clip.
        moveFlag = !moveFlag;
        Play(ANI_NAME_MOVE);
        if (!moveFlag) WalkBack();
    }
    if (!moveFlag) return;
    float x = node->LocalPosition().x;
    // A step may end past an edge; the next frame turns the figure back inward.
    if (x <= place.left) Face(1);
    if (x >= place.right) Face(-1);
    node->SetLocalPosition({x + delta * moveSpeed * static_cast<float>(curSide), place.start.y});
}

void RolePrefab::OnTouched() {
    constexpr float SECONDS = 1.4f;
    if (!roleSkeleton || greeting.IsRunning()) return;
    // Stops a walk home under way, or the figure would slide along while it waves.
    moveTween.Kill();
    moveFlag = false;
    timmer = 0;
    Play(ANI_NAME_GREET);
    greeting = Tween::Delay(this, SECONDS).SetModuleType(ModuleType::Travel).OnComplete({this, [this] {
        Play(ANI_NAME_MOVE);
        WalkBack();
    }});
}

void RolePrefab::WalkBack() {
    float way = place.start.x - node->LocalPosition().x;
    Face(way >= 0 ? 1 : -1);
    // Walks at the roaming speed: 125 units at 250 a second take half a second.
    moveTween = Tween::LocalMoveX(node, place.start.x, std::abs(way) / moveSpeed)
                    .Ease(Ease::Linear)
                    .SetModuleType(ModuleType::Travel)
                    .OnComplete({this, [this] { Play(ANI_NAME_IDLE); }});
}

void RolePrefab::Face(int side) {
    curSide = side;
    // The sign mirrors the figure, and EachFrame multiplies its step by the same side, so it looks
    // where it goes.
    roleSkeleton->node->SetScale(Vec2{ROLE_SCALE * static_cast<float>(side), ROLE_SCALE});
}

void RolePrefab::Play(const char* clip) { roleSkeleton->Invoke(DETECTIVE_FIGURE_PLAY, {clip, false, true}); }

}  // namespace travel
