#pragma once
#include "engine/base/Fields.h"
#include "engine/scene/Component.h"

namespace cases {

// Beside a trigger: its place is above the detective who stands there. Whoever else thinks has the bubble at his own head.
class Thinks : public Component {
public:
    FIELDS(Thinks)
};

}  // namespace cases
