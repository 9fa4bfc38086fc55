#pragma once
#include "engine/text/Text.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// A bar of progress as wide as a room.
class RoomProcess : public MonoBase {
public:
    static constexpr float BAR_MAX_WIDTH = 724;
    Ref<Node> processBar;
    Ref<Text> processText;
    FIELDS(RoomProcess, processBar, processText)
};

}  // namespace hotel
