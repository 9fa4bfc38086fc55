#pragma once
#include "engine/base/Fields.h"
#include "engine/scene/Component.h"

namespace cases {

// Beside a trigger: its bubbles are said aloud and point at the speaker. All others are thoughts.
class Speaks : public Component {
public:
    FIELDS(Speaks)
};

}  // namespace cases
