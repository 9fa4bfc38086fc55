#pragma once
#include <optional>

#include "engine/motion/Tween.h"
#include "engine/scene/Node.h"

namespace hub {

// Buttons at an edge of the hub that slide in and out together. While they are out, they are inactive.
class SlidingGroup : public Component {
public:
    Vec2 shown, hidden;  // anchored positions

    void Slide(bool show);  // nothing when it is there, or on its way
    void Place(bool show);  // at once
    bool IsShown() const { return state_ == true; }

    FIELDS(SlidingGroup, shown, hidden)

private:
    std::optional<bool> state_;
    Tween slide_;
};

}  // namespace hub
