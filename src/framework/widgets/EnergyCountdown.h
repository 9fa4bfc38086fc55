#pragma once
#include "engine/base/DateTime.h"
#include "framework/widgets/TextBlend.h"

// On a counter of energy: the time until the next point, shown while one grows.
class EnergyCountdown : public Component {
public:
    void Enabled() override;
    void Disabled() override;

    FIELDS(EnergyCountdown, apTimmerObj, apTimmerText)

private:
    void ApTimmerAction(TimeSpan left);

    Ref<Node> apTimmerObj;
    Ref<TextBlend> apTimmerText;
};
