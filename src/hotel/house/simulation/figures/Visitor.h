#pragma once
#include <optional>
#include <string>

#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/AnswersTouch.h"
#include "hotel/house/simulation/Commands.h"

class Button;
class Image;
class Skeleton;

namespace hotel {

struct VisitorDisplayData;

// A guest as the player sees it. It has no will of its own: the lobby and the rooms tell it where to walk and what to do.
// In the lobby it may be an unknown one, which three taps talk into staying.
class Visitor : public MonoBase, public TouchedHandler {
public:
    int ID = 0;
    std::vector<Vec2> PathArray;  // of its last walk to somewhere
    int curSide = 1;
    std::shared_ptr<VisitorData> visitorData;
    std::shared_ptr<VisitorDisplayData> displayData;

    using MonoBase::Init, MonoBase::Invoke;
    void Init(std::shared_ptr<VisitorDisplayData> data, bool isUnknown, bool canClick);
    void Invoke(VisitorCommand command);
    void Started() override;
    void OnUpdate() override;
    void LetTapsThrough(bool through);
    bool IsBeingWon() const { return totalClickCount > 0 || isTutorialMode; }

    // Walks the path once at its own pace.
    void WalkTo(std::vector<Vec2> path, Action<> arrived, VisitorCommand how = {});

    Vec2 GetDemandAnchorPos() const;   // above its head
    Vec2 GetCaptureAnchorPos() const;  // its middle
    Skeleton* GetSkeleton() const;
    void Face(bool pleased);
    void NewMark();
    // Runs in place of turning round at the right end of its wander path.
    void SetFloorCall(Action<> call) { floorCall = std::move(call); }
    void EnterTutorialMode() { isTutorialMode = true; }
    void ChangeFilpX(int side);
    void ChangeAnimation(std::string name, bool loop = true, bool force = false);
    void OnVisitorClick();
    void OnTouched() override;  // asks again for what it wants, or is glad of the attention

private:
    void ShowFigure(bool unknown);
    void ShowState(VisitorAnimationState state);
    void Hold(Picture served);
    void StartWalk();
    void GoOn();
    void Wander(float seconds);
    void StepCall(int waypoint);
    void NextPhotoPose();
    void ResetPauseStatus();
    void DisplayRealSkeletonAndWalk();
    void Reveal();
    Vec2 AtHeight(float share) const;

    Ref<Skeleton> skeleton, smogSk, faceSK;
    Ref<Node> holoRect, progressRect, shadowRect, progressBar, enterRoomIcon, noRoomIcon;
    Ref<Image> touchArea;
    Ref<Button> thisBtn;
    FIELDS(Visitor, skeleton, smogSk, faceSK, holoRect, progressRect, shadowRect, progressBar, enterRoomIcon, noRoomIcon, touchArea,
           thisBtn)

    std::optional<VisitorCommand> visitorCommand;
    std::vector<Vec2> curPathArray;
    bool walking = false;  // wanders
    Tween sequence, bgTweener, covering, smile;
    Action<> floorCall;
    std::string lastAnimation;

    bool m_isUnknown = false, idleOrWalk = false, isUnknownPause = false, isTutorialMode = false;
    int totalClickCount = 0;
    float unknownPauseTimer = 0;

    bool photoFlag = false;
    float photoTimmer = 0;
    size_t photoIndex = 0;
};

}  // namespace hotel
