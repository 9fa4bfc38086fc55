#pragma once
#include "hotel/screens/staff/WaiterCell.h"

namespace hotel {

// A waiter in WaiterPanel. Those that can be hired rise to the top of the list.
class WaiterOption : public WaiterCell {
private:
    enum Sprite { WORK, REST, HEAD_HIRING, HEAD_PERMANENT };

    void ShowBadges() override;
    void UpdateStatus() override;

    FIELDS(WaiterOption)
};

}  // namespace hotel
