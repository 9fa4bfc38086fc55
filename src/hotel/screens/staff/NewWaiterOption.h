#pragma once
#include "hotel/screens/staff/WaiterCell.h"

namespace hotel {

// A waiter in the recruiting pop-up. Its badges tell what they stand for when they are tapped.
class NewWaiterOption : public WaiterCell {
public:
    Action<const std::string&, Node*, Node*> buffClickCall;  // the tip, the row, the badge

private:
    enum Sprite { HEAD, HEAD_NEVER_STOP, WORK, REST, NEVER_STOP };

    void ShowBadges() override;
    void UpdateStatus() override;
    void PlaceButtons();

    Ref<Image> bgImg;
    Ref<Node> neverStopObj;
    std::vector<Color> bgCols;  // idle, never stopping, at work or resting
    FIELDS(NewWaiterOption, bgImg, neverStopObj, bgCols)

    bool hasMulti = false;
};

}  // namespace hotel
