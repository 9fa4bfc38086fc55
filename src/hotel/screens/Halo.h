#pragma once
#include "engine/motion/Tween.h"

namespace hotel {

// The light behind something precious: sets it upright, and turns it without end.
Tween TurnHalo(Node& halo, float degreesPerSecond);

}  // namespace hotel
