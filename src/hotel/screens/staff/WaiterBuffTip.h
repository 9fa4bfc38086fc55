#pragma once
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

namespace hotel {

// The bubble that explains a waiter's badge for a moment.
class WaiterBuffTip : public MonoBase {
public:
    void InitDisplay(const std::string& tip, Node* parent, Node* target);

private:
    Ref<TextBlend> text;
    FIELDS(WaiterBuffTip, text)

    Tween sequence;
};

}  // namespace hotel
