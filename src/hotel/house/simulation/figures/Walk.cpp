/*
 * Stateless helpers for measuring a path, turning a figure to its leg and hanging it under a
 * layer.
 */
#include "hotel/house/simulation/figures/Walk.h"

#include "engine/scene/Node.h"

namespace hotel {

float PathLength(const std::vector<Vec2>& path) {
    float length = 0;
    for (size_t i = 1; i < path.size(); ++i) length += Distance(path[i - 1], path[i]);
    return length;
}

// From x 10 to x 4 gives way -6 and side -1; the last point starts no leg and gives 0.
int LegSide(const std::vector<Vec2>& path, int from) {
    if (from + 1 >= std::ssize(path)) return 0;
    float way = path[from + 1].x - path[from].x;
    return (way > 0) - (way < 0);
}

Tween WalkAlong(Node* figure, std::vector<Vec2> path, float seconds, Action<int> reached) {
    return Tween::Path(figure, std::move(path), seconds, {.space = PathOptions::Space::local, .reached = std::move(reached)});
}

void PutUnder(Node* piece, Node* layer) {
    piece->SetParent(layer);
    piece->SetScale(1);
    piece->SetAsLast();
}

}  // namespace hotel
