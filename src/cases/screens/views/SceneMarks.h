#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/Direction.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

// The small signs that sit on things of a scene.
namespace cases {

// How far a mark that points down is turned to point that way.
float AngleOf(SceneTargetDir direction);

// On a door: open or locked.
class DoorMarkCtrl : public DoorMark {
public:
    void Init(JqTrigger& door, bool open) override;
    void ChangeState(bool open) override;
    FIELDS(DoorMarkCtrl, skeleton)

private:
    void PlayAnimation();

    Ref<Skeleton> skeleton;
    bool curState = false;
};

// On somebody who has something to say.
class DialogMarkCtrl : public DialogMark {
public:
    void Init(JqTrigger& speaker) override;
    FIELDS(DialogMarkCtrl, markRect)

private:
    Ref<Node> markRect;
};

// Beside a thing that has a close-up. No case shows it at present, nor the two that follow.
class FocusMarkCtrl : public CaseView {
public:
    void Init(const JqTrigger& thing, Node& scene);
    FIELDS(FocusMarkCtrl)
};

// A word about an item, in a bubble as high as it needs.
class PckTipCtrl : public CaseView {
public:
    void Init(const std::string& text);
    FIELDS(PckTipCtrl, tipText)

private:
    Ref<TextBlend> tipText;
};

// A button on a hint.
class TipsHandle : public CaseView {
public:
    Action<> clickCall;
    void Started() override;
    FIELDS(TipsHandle, thisBtn)

private:
    Ref<ButtonPro> thisBtn;
};

// Keeps touches from the scene while a hint is being read.
class TipMaskCtrl : public CaseView {
public:
    void InitLayout() override { node->Stretch(); }
    FIELDS(TipMaskCtrl)
};

}  // namespace cases
