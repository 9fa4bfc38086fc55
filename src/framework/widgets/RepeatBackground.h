#pragma once
#include "engine/scene/Component.h"

// The pattern behind most screens, on the image beside it: it follows the festivals.
class RepeatBackground : public Component {
public:
    void Enabled() override;
    FIELDS(RepeatBackground)
};
