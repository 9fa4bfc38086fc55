#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "engine/motion/Tween.h"

namespace cases {

// The card of a suspect who was just found: flies from the close-ups into the button of the suspects.
class SuspectOptionCtrl : public CaseView {
public:
    void Init(const Args& args) override;  // [case, PckItemCommand, the button, the area of close-ups]
    FIELDS(SuspectOptionCtrl, detailImg)

private:
    Ref<Node> detailImg;
    Ref<PckItem> curItem;
    Tween tweener, flight;
};

}  // namespace cases
