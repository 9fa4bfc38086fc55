/*
 * Lays a moving, slanted streak over a mesh. EachFrame runs `time_` through one run and the pause
 * after it, and Change turns that time into a place and appends the lit part of the shape to the
 * mesh.
 */
#include "engine/effects/Shine.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/Clip.h"

COMPONENT(Shine)

void Shine::Play() {
    time_ = 0;
    Redraw();
}

void Shine::EachFrame() {
    bool wasRunning = time_ < seconds;
    time_ += Session::Get<Clock>().Delta();
    if (time_ >= seconds + pause) time_ = 0;
    // The frame in which a run ends is redrawn too, or the last streak would stay visible during
    // the pause.
    if (wasRunning || time_ < seconds) Redraw();
}

void Shine::Change(Mesh& mesh) {
    if (time_ >= seconds) return;
    Rect rect = node->LocalRect();
    Vec2 across = Vec2{1, -0.4f}.Normalized();
    // Half the rectangle's extent along `across`, plus the width, so the streak starts and ends
    // wholly outside it.
    float half = (across.x * rect.w - across.y * rect.h) / 2 + width;
    float middle = Dot(across, rect.Center()) + Lerp(-half, half, time_ / seconds);

    Mesh shape = mesh;
    for (const Mesh::Range& outline : mesh.silhouettes)  // doesn't shine: its triangles shrink to nothing
        std::fill(shape.indices.begin() + long(outline.from), shape.indices.begin() + long(outline.to), 0);
    shape.silhouettes.clear();

    // Two pieces, each fading from the streak's middle to its edge.
    size_t first = mesh.indices.size();
    for (float side : {-1.0f, 1.0f}) {
        Mesh streak = shape;
        Vec2 outward = across * side;
        HalfPlane sides[] = {{outward, middle * side}, {-outward, -(middle * side + width / 2)}};
        KeepInside(streak, 0, sides);
        for (Vertex& vertex : streak.vertices) {
            float share = 1 - std::clamp(std::abs(Dot(across, vertex.at) - middle) / (width / 2), 0.0f, 1.0f);
            vertex.color = Packed(color.WithAlpha(color.a * share * float(vertex.color >> 24) / 255));
        }
        mesh.Append(streak);
    }
    // Marked as a silhouette, so that another Shine after this one leaves the streak out of its
    // own shape.
    mesh.silhouettes.push_back({first, mesh.indices.size()});
}
