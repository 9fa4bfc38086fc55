/*
 * Mirrors a mesh's vertices about the centre of the node's rectangle: with the centre at 50, a
 * vertex at 10 goes to 90. Setting an unchanged value causes no redraw.
 */
#include "engine/effects/FlipImageEffect.h"

COMPONENT(FlipImageEffect)

void FlipImageEffect::SetHorizontal(bool value) {
    if (std::exchange(horizontal, value) != value) Redraw();
}

void FlipImageEffect::SetVertical(bool value) {
    if (std::exchange(vertical, value) != value) Redraw();
}

void FlipImageEffect::Change(Mesh& mesh) {
    Vec2 center = node->LocalRect().Center();
    for (Vertex& vertex : mesh.vertices) {
        if (horizontal) vertex.at.x = 2 * center.x - vertex.at.x;
        if (vertical) vertex.at.y = 2 * center.y - vertex.at.y;
    }
}
