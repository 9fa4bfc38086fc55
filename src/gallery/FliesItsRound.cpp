#include "engine/motion/Tween.h"
#include "engine/scene/Node.h"

// Flies from stop to stop on a smooth, closed path; each stop swells and shrinks when it is reached.
class FliesItsRound : public Component {
public:
    std::vector<Ref<Node>> stops;

    void Enabled() override {
        std::vector<Vec2> points;
        for (auto& stop : stops) points.push_back(stop->LocalPosition());
        Tween::Path(node, points, 6,
                    {.smooth = true, .closed = true, .space = PathOptions::Space::local, .reached = {this, &FliesItsRound::Visit}})
            .Loops(-1);
    }
    void Disabled() override { Tween::KillAll(node); }
    FIELDS(FliesItsRound, stops)

private:
    void Visit(int stop) {
        Node* flower = stops[size_t(stop)].Get();
        Sequence swell;
        swell.Append(Tween::Scale(flower, 1.4f, 0.15f)).Append(Tween::Scale(flower, 1, 0.6f).Ease(Ease::OutBounce));
    }
};
COMPONENT(FliesItsRound)
