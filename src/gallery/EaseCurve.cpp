/*
 * Draws the ease as a ribbon through 41 points. The dot crosses the same rect with two tweens of
 * equal length, linear in x and eased in y, so it stays on the curve. Run starts itself again
 * through a delay until the component is disabled.
 */
#include "engine/base/Enum.h"
#include "engine/draw/Graphic.h"
#include "engine/motion/Tween.h"
#include "engine/text/Text.h"

// Draws an ease as a curve, and lets a dot run along it: evenly to the right, with the ease upwards.
class EaseCurve : public Graphic {
public:
    ::Ease ease = Ease::Linear;
    Ref<Node> dot;
    Ref<Text> label;

    void Woken() override {
        Graphic::Woken();
        label->SetText(NameOf(ease));
    }
    void Enabled() override { Run(); }
    // The delay belongs to the dot as well, so this ends the rounds and not just the present move.
    void Disabled() override { Tween::KillAll(dot.Get()); }

    FIELDS(EaseCurve, ease, dot, label)

protected:
    void BuildMesh(Mesh& mesh) override {
        constexpr int STEPS = 40;
        constexpr float HALF_WIDTH = 3;
        Rect rect = node->LocalRect();
        auto at = [&](int i) {
            float share = float(i) / STEPS;
            return Vec2{rect.x + rect.w * share, rect.y + rect.h * Eased(ease, share)};
        };
        for (int i = 0; i <= STEPS; ++i) {
            // The direction comes from the neighbours on both sides, or from one at the ends, and
            // is turned by 90 degrees to give the ribbon its width.
            Vec2 way = (at(std::min(i + 1, STEPS)) - at(std::max(i - 1, 0))).Normalized(), aside = Vec2{-way.y, way.x} * HALF_WIDTH;
            uint32_t first = uint32_t(mesh.vertices.size());
            mesh.vertices.push_back({at(i) - aside, {}, Packed(color)});
            mesh.vertices.push_back({at(i) + aside, {}, Packed(color)});
            // Each point adds two vertices, so first + 2 and first + 3 are those of the next
            // point. The last point has no next one and adds no triangles.
            if (i < STEPS)
                for (uint32_t corner : {0, 2, 3, 0, 3, 1}) mesh.indices.push_back(first + corner);
        }
    }

private:
    void Run() {
        Rect rect = node->LocalRect();
        dot->SetLocalPosition(rect.Min());
        Tween::LocalMoveX(dot.Get(), rect.x + rect.w, 1.6f).Ease(Ease::Linear);
        Tween::LocalMoveY(dot.Get(), rect.y + rect.h, 1.6f).Ease(ease);
        // The moves take 1.6 seconds, so the dot rests for 0.8 at the end before it jumps back to
        // the start.
        Tween::Delay(dot.Get(), 2.4f).OnComplete({this, &EaseCurve::Run});
    }
};
COMPONENT(EaseCurve)
