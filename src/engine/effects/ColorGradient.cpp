/*
 * Multiplies a mesh's vertex colours by a gradient laid across the node's rectangle. Change cuts
 * the mesh into one band for each pair of neighbouring colours, tints every band by itself and
 * joins them again; with fewer than two colours the mesh stays as it is.
 */
#include "engine/effects/ColorGradient.h"

#include "engine/draw/Clip.h"

COMPONENT(ColorGradient)

void ColorGradient::SetColors(std::vector<Color> value) {
    colors = std::move(value);
    Redraw();
}

void ColorGradient::SetRotation(float value) {
    rotation = value;
    Redraw();
}

static Color Unpacked(uint32_t color) {
    return {float(color & 255) / 255, float(color >> 8 & 255) / 255, float(color >> 16 & 255) / 255, float(color >> 24) / 255};
}

void ColorGradient::Change(Mesh& mesh) {
    if (colors.size() < 2) return;
    Rect rect = node->LocalRect();
    Vec2 up{-std::sin(Radians(rotation)), std::cos(Radians(rotation))};
    // The rectangle's extent along `up`: its height at 0 degrees, its width at 90. The lower bound
    // keeps the division in `tint` from meeting zero.
    float length = std::max(std::abs(up.x) * rect.w + std::abs(up.y) * rect.h, 1e-3f);
    float start = Dot(up, rect.Center()) - length / 2;
    auto tint = [&](Vertex& vertex, size_t band) {
        float share = (Dot(up, vertex.at) - start) / length * float(colors.size() - 1) - float(band);
        vertex.color = Packed(Unpacked(vertex.color) * Lerp(colors[band], colors[band + 1], std::clamp(share, 0.0f, 1.0f)));
    };

    // Between two colours a triangle blends by itself, so each such band gets its own piece of the mesh.
    Mesh plain = std::move(mesh);
    mesh.Clear();
    for (size_t band = 0; band + 1 < colors.size(); ++band) {
        float from = start + length * float(band) / float(colors.size() - 1),
              to = start + length * float(band + 1) / float(colors.size() - 1);
        std::vector<HalfPlane> sides;
        // The outermost bands stay open outwards, so what sticks out of the rectangle is kept and
        // takes the end colour through the clamp.
        if (band > 0) sides.push_back({up, from});
        if (band + 2 < colors.size()) sides.push_back({-up, -to});
        Mesh piece = plain;
        KeepInside(piece, 0, sides);
        for (Vertex& vertex : piece.vertices) tint(vertex, band);
        mesh.Append(piece);
    }
}
