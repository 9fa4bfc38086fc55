#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/records/TriggerEnums.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// Points at a thing of the scene or at a button, where a hint leads the player.
class TipArrowCtrl : public HintArrow {
public:
    // [JqTrigger] or [Node, SceneTargetDir, how far from it; none: beside it]
    void Init(const Args& args) override;
    void ChangeMark() override;
    const Node* Target() const { return target_.Get(); }

    FIELDS(TipArrowCtrl, moveArrow, markTran)

private:
    void PointAt(Node* parent, SceneTargetDir direction);

    Ref<Skeleton> moveArrow, markTran;  // moving, and at rest
    Ref<Node> target_;
};

}  // namespace cases
