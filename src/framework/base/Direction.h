#pragma once
#include "engine/base/Fields.h"

enum class Direction { Left, Right, Up, Down, UpperRight, UpperLeft, LowerRight, LowerLeft, None };
ENUM_NAMES(Direction, Left, Right, Up, Down, UpperRight, UpperLeft, LowerRight, LowerLeft, None)

// Where a figure looks, or a mark points.
enum class SceneTargetDir { None, Left, Right, Up, Down };
ENUM_NAMES(SceneTargetDir, None, Left, Right, Up, Down)
