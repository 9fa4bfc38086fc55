/*
 * Finds where a finger can touch and plays touches frame by frame. On, OnAny and InHole turn nodes
 * into points and raise PlayFailure when a touch wouldn't get there; the gestures take such
 * points, tell Input and step the phone so that the game sees each stage. Tap, Drag and Pinch
 * finish by themselves, while Press keeps a finger down under a name until Release.
 */
#include "app/ScriptedHand.h"

#include <fmt/format.h>

#include <cmath>

#include "app/Sight.h"
#include "engine/base/Clock.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/touch/Input.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/HollowOutImage.h"

namespace {
constexpr int TAPPING = 0, PINCHING = 1;  // fingers; those that are held come after
constexpr double PINCH_SECONDS = 0.4;
constexpr float PINCH_REACH = 300;

Vec2 Reach(const Node& node, const std::string& path) {
    Vec2 point = node.WorldRect().Center();
    if (!Session::Get<Scene>().Root().ContainsPoint(point))
        throw PlayFailure(path + " within reach", fmt::format("its middle outside the screen, at {:.0f} {:.0f}", point.x, point.y));
    // Asks Input what a touch at the middle would really hit. A hit on a child, such as a button's
    // label, or on a parent counts as the node; any other hit means that something covers it.
    Graphic* hit = TheInput().Hit(point);
    if (!hit) throw PlayFailure("a touch of " + path, "that it takes none");
    if (!hit->node->IsBelow(&node) && !node.IsBelow(hit->node))
        throw PlayFailure("a touch of " + path, hit->node->Path() + " lies over it");
    return point;
}

}  // namespace

Vec2 ScriptedHand::On(const std::string& path) { return Reach(Sight::Find(path), path); }

Vec2 ScriptedHand::OnAny(const std::string& path, const std::string& model) {
    auto seen = [](const std::string& name) {
        std::vector<Node*> nodes = Sight::Named(name);
        std::erase_if(nodes, [](Node* node) { return !Sight::IsVisible(*node); });
        return nodes;
    };
    auto pictureOf = [](Node* node) { return node->Get<Image>() ? node->Get<Image>()->picture.ToText() : ""; };
    std::vector<Node*> models = seen(model);
    // A node that can't be touched is passed over and the next one tried. A model that is named
    // but not visible matches nothing.
    for (Node* node : seen(path)) try {
            if (model.empty() || (!models.empty() && pictureOf(node) == pictureOf(models[0]))) return Reach(*node, path);
        } catch (const PlayFailure&) {
        }
    throw PlayFailure("a " + path + " that can be touched", "none");
}

Vec2 ScriptedHand::InHole() {
    // The veil's targetRect goes first; without one, the last of its RaycastFilterTargets is
    // taken.
    auto* veil = Session::Get<Scene>().Root().GetInTree<HollowOutImage>(Node::Which::Active);
    Node* target = !veil                                ? nullptr
                   : veil->targetRect                   ? veil->targetRect.Get()
                   : veil->RaycastFilterTargets.empty() ? nullptr
                                                        : veil->RaycastFilterTargets.back().Get();
    if (!target || !Sight::IsVisible(*target)) throw PlayFailure("a guide that points at something", "none");
    Vec2 point = target->WorldRect().Center();
    Graphic* hit = TheInput().Hit(point);
    auto* covering = hit ? hit->node->GetInParents<UIPanelBase>() : nullptr;
    // Only a popup panel in front counts as covering, since the guide's own veil may well be what
    // is hit.
    if (covering && covering->level == PanelLevel::popup && !target->IsBelow(covering->node))
        throw PlayFailure("a guide's target", covering->PanelName() + " over it");
    return point;
}

void ScriptedHand::Tap(Vec2 at, double seconds) {
    TheInput().Press(TAPPING, at);
    phone_.Step();
    // With 0 seconds this passes no frame, and the whole tap takes three: one pressed and two
    // after the release.
    phone_.Pass(seconds);
    TheInput().Release(TAPPING);
    phone_.Step();
    phone_.Step();
}

void ScriptedHand::Drag(Vec2 from, Vec2 to, double seconds) {
    TheInput().Press(TAPPING, from);
    phone_.Step();
    // At least two frames, so even a drag of 0 seconds stops halfway before it arrives. Counting
    // from 1 puts the last move on the end point.
    auto frames = std::max(std::lround(seconds / Clock::STEP), 2L);
    for (long i = 1; i <= frames; ++i) {
        TheInput().MoveTo(TAPPING, Lerp(from, to, float(i) / float(frames)));
        phone_.Step();
    }
    TheInput().Release(TAPPING);
    phone_.Step();
    phone_.Step();
}

void ScriptedHand::Pinch(Vec2 at, float factor) {
    // The wider of the two distances is 300 whichever way it goes: factor 2 spreads from 150 to
    // 300, and factor 0.5 closes from 300 to 150.
    float from = factor > 1 ? PINCH_REACH / factor : PINCH_REACH, to = from * factor;
    auto place = [&](float apart) {
        Vec2 half{apart / 2, 0};
        TheInput().MoveTo(TAPPING, at - half);
        TheInput().MoveTo(PINCHING, at + half);
    };
    TheInput().Press(TAPPING, at - Vec2{from / 2, 0});
    TheInput().Press(PINCHING, at + Vec2{from / 2, 0});
    phone_.Step();
    auto frames = std::lround(PINCH_SECONDS / Clock::STEP);
    for (long i = 1; i <= frames; ++i) {
        place(Lerp(from, to, float(i) / float(frames)));
        phone_.Step();
    }
    TheInput().Release(PINCHING);
    TheInput().Release(TAPPING);
    phone_.Step();
    phone_.Step();
}

void ScriptedHand::Press(const std::string& name, Vec2 at) {
    int finger = PINCHING + 1;
    // Takes one above the highest finger held: 2 when there is none, 5 when 2 and 4 are down. It
    // thus never meets the tapping or pinching finger.
    for (auto& [other, taken] : held_) finger = std::max(finger, taken + 1);
    // Checked before Input hears of it, so a name used twice leaves the first finger as it was.
    if (!held_.emplace(name, finger).second) throw PlayFailure(name + " to be free", "that it is pressed already");
    TheInput().Press(finger, at);
    phone_.Step();
}

void ScriptedHand::Release(const std::string& name) {
    // Takes the name out, so it can be pressed again; an unknown name gives an empty handle.
    auto held = held_.extract(name);
    if (!held) throw PlayFailure(name + " to be pressed", "that it isn't");
    TheInput().Release(held.mapped());
    phone_.Step();
    phone_.Step();
}

// Sends no releases: it is for after a session has ended.
void ScriptedHand::LetGo() { held_.clear(); }
