#pragma once
#include "framework/panels/MonoBase.h"

namespace hotel {

// The small bar over something that the player works on in a room.
class CtrlSlider : public MonoBase {
public:
    static constexpr float WIDTH_MIN = 0, WIDTH_MAX = 175;
    void SetProcess(float value);

private:
    Ref<Node> fillRect;
    FIELDS(CtrlSlider, fillRect)
};

}  // namespace hotel
