#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "engine/skeleton/Skeleton.h"

// The small signs that sit on things of a scene.
namespace cases {

// On a door: open or locked.
class DoorMarkCtrl : public DoorMark {
public:
    void Init(const Args& args) override;  // [JqTrigger, open]
    void ChangeState(bool open) override;
    FIELDS(DoorMarkCtrl, skeleton)

private:
    void PlayAnimation();

    Ref<Skeleton> skeleton;
    bool curState = false;
};

// On somebody who has something to say.
class DialogMarkCtrl : public CaseView {
public:
    void Init(const Args& args) override;  // [JqTrigger]
    FIELDS(DialogMarkCtrl, markRect)

private:
    Ref<Node> markRect;
};

// Keeps touches from the scene while a hint is being read.
class TipMaskCtrl : public CaseView {
public:
    void Init(const Args& args) override { node->SetActive(true); }
    void InitLayout() override { node->Stretch(); }
    FIELDS(TipMaskCtrl)
};

}  // namespace cases
