#pragma once
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/motion/Routine.h"

namespace cases {

class JqTrigger;

// How saves write places, turns and scales, what lies under a finger, and how a thing flies to another. Places of nodes and
// of touches are in the same units, and need no conversion.
class GameUtility {
public:
    static std::vector<double> VectorToList(Vec2 value) { return {value.x, value.y}; }
    static std::vector<double> VectorToList(Vec3 value) { return {value.x, value.y, value.z}; }
    // Zero when the list is too short.
    static Vec2 ListToVector2(const std::vector<double>& list);
    static Vec3 ListToVector3(const std::vector<double>& list);

    // The topmost trigger that takes touches there, or nullptr.
    static JqTrigger* UiHitted(Vec2 point);

    // Brings an object to a target, which may itself move, while it takes that scale; then calls. To be run by the caller.
    static Routine MoveTo(Node* object, Node* target, Vec2 scale, float seconds, Action<> completed);
};

}  // namespace cases
