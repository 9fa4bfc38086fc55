#pragma once
#include "engine/base/Math.h"

class Node;

namespace cases {

class JqTrigger;
class TargetCtrl;

// Where things lie on the floor of a room, in the units of its scene area.
Rect RectIn(const Node& scene, const Node& node);
Rect BlockedFloor(const Node& scene, const JqTrigger& roadBlock);  // nobody walks there
// The thing at whose standing place the figure is; of several that with the nearest place, and nullptr at none.
JqTrigger* ThingReached(const Node& scene, const TargetCtrl& figure);

}  // namespace cases
