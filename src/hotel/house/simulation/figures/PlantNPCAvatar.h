#pragma once
#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"

class Button;
class Skeleton;

namespace hotel {

enum class PlantAvatarAnimationState { none, idle, walk };

struct PlantAvatarCommand {
    PlantAvatarAnimationState animationState = PlantAvatarAnimationState::none;
    std::vector<Vec2> pathArray;
    bool resetPos = false;
    bool setDestination = false;  // walks the path once, instead of patrolling between its first two points
    float duration = 0;
    Action<> callBack;
    int filpX = 0;
};

// The worker of a production room, with a bubble that offers to speed the work up. One of the workers doesn't walk: it
// vanishes, and appears somewhere else.
class PlantNPCAvatar : public MonoBase {
public:
    static constexpr float MOVE_SPEED = 200;
    int ID = 0, RoomID = 0;

    using MonoBase::Init, MonoBase::Invoke;
    void Init(int id, int room);
    void Invoke(PlantAvatarCommand command);
    void Started() override;
    void OnUpdate() override;
    void ShowAdBtn(bool show) { adRect->SetActive(show); }
    void ChangeFlip(Vec2 scale) { adRect->SetScale(scale); }

private:
    void ChangeFilpX(int side);
    void ChangeAnimation(const std::string& name, bool loop);
    void OnAnimationComplete(const std::string& name);

    Ref<Skeleton> skeleton;
    Ref<Node> adRect;
    Ref<Button> adBtn;
    FIELDS(PlantNPCAvatar, skeleton, adRect, adBtn)

    int curSide = 1;
    bool walking = false;
    std::vector<Vec2> curPathArray;
    Action<> callBack;
    Tween tweener;
    std::string lastAnimation;
};

}  // namespace hotel
