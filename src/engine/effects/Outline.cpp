#include "engine/effects/Outline.h"

COMPONENT(Outline)

void Outline::SetColor(Color value) {
    color = value;
    Redraw();
}

void Outline::SetWidth(float value) {
    width = value;
    Redraw();
}

// The shape eight times in the line's colour, each moved another way, below the picture itself.
void Outline::Change(Mesh& mesh) {
    Mesh picture = std::move(mesh);
    mesh.Clear();
    for (int direction = 0; direction < 8; ++direction) {
        Vec2 move = Vec2{std::cos(float(direction) * PI / 4), std::sin(float(direction) * PI / 4)} * width;
        Mesh copy = picture;
        copy.silhouettes = {{0, copy.indices.size()}};
        for (Vertex& vertex : copy.vertices) {
            vertex.at += move;
            vertex.color = Packed(color.WithAlpha(color.a * float(vertex.color >> 24) / 255));
        }
        mesh.Append(copy);
    }
    mesh.Append(picture);
}
