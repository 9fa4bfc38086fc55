#pragma once
#include "engine/motion/Tween.h"

// The node takes that share of its size for a moment, and springs back.
Tween Spring(Node& thing, Vec2 share);
