/*
 * Draws a line round a picture: eight shifted copies of its mesh in one colour come first in the
 * index list, so that the picture covers them.
 */
#include "engine/draw/Outline.h"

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
    mesh.texture = picture.texture;
    for (int direction = 0; direction < 8; ++direction) {
        // With width 2 a diagonal copy moves about 1.41 each way, so all eight are equally far
        // out.
        Vec2 move = Vec2{std::cos(float(direction) * PI / 4), std::sin(float(direction) * PI / 4)} * width;
        uint32_t first = uint32_t(mesh.vertices.size());
        for (Vertex vertex : picture.vertices) {
            vertex.at += move;
            // The top byte is the vertex's own opacity; at 128 the line gets about half of its
            // own.
            vertex.color = Packed(color.WithAlpha(color.a * float(vertex.color >> 24) / 255));
            mesh.vertices.push_back(vertex);
        }
        for (uint32_t index : picture.indices) mesh.indices.push_back(first + index);
    }
    // Taken before Append, so it spans the copies alone: 0 to 48 for a quad of six indices.
    mesh.silhouettes.push_back({0, mesh.indices.size()});
    mesh.Append(picture);
}
