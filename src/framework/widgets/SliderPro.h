#pragma once
#include "engine/scene/Node.h"
#include "engine/text/Text.h"

enum class SliderKind { percent, score };
ENUM_NAMES(SliderKind, percent, score)

// A bar whose width follows a value, with the value beside it: 50% or 15/20.
class SliderPro : public Component {
public:
    SliderKind SliderEnum = SliderKind::percent;
    float barMaxWidth = 100;

    void Init(float minValue, float maxValue) { minScore = minValue, maxScore = maxValue; }
    void SetProcess(float value);

private:
    float minScore = 0, maxScore = 1;
    Ref<Node> barRect;
    Optional<Text> text;
    FIELDS(SliderPro, SliderEnum, barMaxWidth, barRect, text)
};
