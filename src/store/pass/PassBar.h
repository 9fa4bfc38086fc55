#pragma once
#include "engine/scene/Node.h"
#include "framework/widgets/TextBlend.h"

namespace store {

// How far a level or a task has come, as a bar and as "3/5".
class PassBar : public Component {
public:
    void Show(int current, int target);

private:
    Ref<Node> fillRect;
    Ref<TextBlend> sliderText;
    float minWidth = 0, maxWidth = 0;  // the first keeps its round ends whole
    FIELDS(PassBar, fillRect, sliderText, minWidth, maxWidth)
};

}  // namespace store
