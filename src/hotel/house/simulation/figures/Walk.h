#pragma once
#include <vector>

#include "engine/motion/Tween.h"

// What all who walk through the hotel share.
namespace hotel {

float PathLength(const std::vector<Vec2>& path);

// 1 when the leg from that point to the next leads right, -1 left; 0 when it is upright or there is none.
int LegSide(const std::vector<Vec2>& path, int from);

// From where the figure stands through all the points, at an even pace. `reached` gets the index of each.
Tween WalkAlong(Node* figure, std::vector<Vec2> path, float seconds, Action<int> reached = {});

// Below the layer at its natural size, keeping its place on the screen.
void PutUnder(Node* piece, Node* layer);

}  // namespace hotel
