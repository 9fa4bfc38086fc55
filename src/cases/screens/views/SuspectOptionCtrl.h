#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "engine/motion/Tween.h"

namespace cases {

// The card of a suspect who was just found: flies from the close-ups into the button of the suspects.
class SuspectOptionCtrl : public SuspectCard {
public:
    void Init(std::shared_ptr<PckItemCommand> found, Node& button, Node& closeUps) override;
    FIELDS(SuspectOptionCtrl, detailImg)

private:
    Ref<Node> detailImg;
    Ref<PckItem> curItem;
    Tween tweener, flight;
};

}  // namespace cases
