#pragma once
#include <vector>

#include "engine/base/Math.h"

class Graphic;
class Node;

// Every graphic from `top` down that takes touches at that point of the canvas, topmost first. Masks, opacity 0 and
// untouchable nodes keep touches from all that lies below them.
std::vector<Graphic*> GraphicsAt(const Node& top, Vec2 point);

// Whether one node is drawn after another, and so lies over it.
bool LiesOver(const Node& upper, const Node& lower);
