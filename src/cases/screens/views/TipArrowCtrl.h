#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/records/TriggerEnums.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// Points at a thing of the scene or at a button, where a hint leads the player.
class TipArrowCtrl : public HintArrow {
public:
    void Init(JqTrigger& thing) override;
    void Init(Node& place, SceneTargetDir direction, Vec2 offset) override;
    void ChangeMark() override;
    const Node* Target() const { return target_.Get(); }
    bool PointsAt(const Node& thing) const;  // it lies where the arrow's tip is

    FIELDS(TipArrowCtrl, moveArrow, markTran)

private:
    void PointAt(Node* parent, SceneTargetDir direction);

    Ref<Skeleton> moveArrow, markTran;  // moving, and at rest
    Ref<Node> target_;
};

}  // namespace cases
