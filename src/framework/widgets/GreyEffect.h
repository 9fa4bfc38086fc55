#pragma once
#include "engine/scene/Component.h"

// While it is enabled, the pictures on its node and below have no colours: what they show can't be had now.
class GreyEffect : public Component {
public:
    void Enabled() override { Paint(true); }
    void Disabled() override { Paint(false); }
    FIELDS(GreyEffect)

private:
    void Paint(bool grey);
};
