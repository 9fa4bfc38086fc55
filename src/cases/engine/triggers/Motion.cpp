/*
 * Builds the clips that bring things in, take them away or let them do something in place.
 * MeasuresOf finds how large the thing is and how much room the view leaves around its pivot, and
 * ClipOf turns that and a motion into tracks. Places and angles in them are offsets that rest at
 * 0, while scale and opacity rest at 1. Nothing here keeps state or plays a clip.
 */
#include "cases/engine/triggers/Motion.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Session.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Mask.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Scene.h"

namespace cases {

namespace {

Curve Written(std::string_view text) {
    Curve curve;
    curve.FromShort(text);
    return curve;
}

// Every value times that, plus that.
Curve Changed(Curve curve, float times, float plus = 0) {
    // Adding a constant lifts the whole curve without tilting it, so plus leaves the slopes alone.
    for (CurveKey& key : curve.keys) {
        key.value = key.value * times + plus;
        key.slopeIn *= times;
        key.slopeOut *= times;
    }
    return curve;
}

Clip Parts(std::initializer_list<std::pair<const char*, Curve>> tracks) {
    Clip clip;
    for (auto& [property, curve] : tracks) clip.track.push_back({"", property, curve, {}});
    return clip;
}

// Falls faster and faster, and hops once when it lands.
Curve Fall(float from, float to, bool lands) {
    constexpr float SECONDS = 0.38f, HOP = 0.16f, HEIGHT = 16;
    Curve curve;
    // Starting flat and landing with 2 * distance / time makes the cubic between the keys a
    // parabola, as in free fall: from 380 to 0 it lands at -2000 a second. The hop leaves with 4 *
    // 16 / 0.16 = 400 and returns with -400, which peaks at 16.
    curve.keys = {{0, from, 0, 0}, {SECONDS, to, 2 * (to - from) / SECONDS, lands ? 4 * HEIGHT / HOP : 0}};
    if (lands) curve.keys.push_back({SECONDS + HOP, to, -4 * HEIGHT / HOP, 0});
    return curve;
}

// Grows or shrinks along one axis, while that edge stays where it is.
Clip Hinged(const char* scale, const char* at, float edge, const Curve& size) {
    // Scaling moves the edge to edge * size, and the offset edge * (1 - size) makes up for it: at
    // half size an edge at -40 comes to -20, and the offset of -20 puts it back.
    return Parts({{scale, size}, {at, Changed(size, -edge, edge)}});
}

Clip Slide(const char* at, float away, bool leaves, bool walks) {
    Clip clip = Parts({{at, Changed(Written(leaves ? "0:0 0.8:1" : "0:1 0.8:0"), away)}});
    if (!walks) return clip;
    // The steps use at.y themselves, so only a sideways slide may walk; up and down pass false.
    clip.track.push_back({"", "at.y", Written("0:0 0.1:14 0.2:0 0.3:14 0.4:0 0.5:14 0.6:0 0.7:14 0.8:0"), {}});
    clip.track.push_back({"", "angle", Written("0:0 0.1:3 0.3:-3 0.5:3 0.7:-3 0.8:0"), {}});
    return clip;
}

}  // namespace

// The thing needs a parent, in whose units all is measured. With no active graphic, body stays the
// default Rect.
Measures MeasuresOf(const Node& thing, bool isFigure) {
    const Node& parent = *thing.Parent();
    Affine toParent = parent.World().Inverse();
    Vec2 pivot = toParent.Point(thing.Position());
    auto around = [&](const Node& node, Rect rect, Rect* with) {
        Vec2 min = with ? with->Min() : Vec2{INFINITY, INFINITY}, max = with ? with->Max() : Vec2{-INFINITY, -INFINITY};
        // A turned rectangle can reach farthest with any of its corners, so all four go through
        // the transform.
        for (Vec2 corner : {rect.Min(), Vec2{rect.x, rect.y + rect.h}, rect.Max(), Vec2{rect.x + rect.w, rect.y}}) {
            Vec2 at = toParent.Point(node.ToWorld(corner)) - pivot;
            min = {std::min(min.x, at.x), std::min(min.y, at.y)};
            max = {std::max(max.x, at.x), std::max(max.y, at.y)};
        }
        return Rect::Between(min, max);
    };
    Measures all{{}, {}, isFigure};
    bool shows = false;
    for (Graphic* graphic : thing.AllInTree<Graphic>(Node::Which::Active)) {
        all.body = around(*graphic->node, graphic->MeshBounds(), shows ? &all.body : nullptr);
        shows = true;
    }
    // The search starts at the parent, so a mask on the thing itself isn't taken for the window.
    const Mask* window = parent.GetInParents<Mask>();
    const Node& root = Session::Get<Scene>().Root();
    all.view = window ? around(*window->node, window->Opening(), nullptr) : around(root, root.LocalRect(), nullptr);
    return all;
}

Clip HomeClip(Vec2 away, float seconds) {
    auto curve = [seconds](float far) {
        Curve slower;
        // Sets out at twice the average speed and ends at rest: 100 away in 0.25 seconds starts at
        // -800 a second and has 25 left at half time.
        slower.keys = {{0, far, -2 * far / seconds, -2 * far / seconds}, {seconds, 0, 0, 0}};
        return slower;
    };
    return Parts({{"at.x", curve(away.x)}, {"at.y", curve(away.y)}});
}

Clip WaitClip(float seconds, bool leaves) {
    // What leaves stays in sight while it waits, what comes is as good as unseen.
    float seen = leaves ? 1 : 0.001f;
    Curve curve;
    curve.keys = {{0, seen, 0, 0}, {seconds, seen, 0, 0}};
    return Parts({{"opacity", curve}});
}

Clip VanishClip() { return Parts({{"opacity", Written("0:1 0.2:0.01")}, {"scale", Written("0:1 0.2:0.7")}}); }

Clip ClipOf(Motion motion, bool leaves, const Measures& m) {
    const Rect &body = m.body, &view = m.view;
    // Each is the offset that takes the body just out of view on that side: with a view from -500
    // to 500 and a body from -50 to 50, toLeft is -550 and toRight 550.
    float toLeft = view.x - body.Max().x, toRight = view.Max().x - body.x, toTop = view.Max().y - body.y, toBottom = view.y - body.Max().y;
    Curve opens = Written(leaves ? "0:1 0.45:0.01" : "0:0.01 0.45:1");
    switch (motion) {
        case Motion::pop: return Parts({{"scale", Written(leaves ? "0:1 0.1:1.12 0.33:0.01" : "0:0.01 0.22:1.15 0.35:1")}});
        case Motion::fade: return Parts({{"opacity", Written(leaves ? "0:1 0.5:0.01" : "0:0.01 0.5:1")}});
        case Motion::drop:
            if (!leaves) return Parts({{"at.y", Fall(toTop, 0, true)}});
            return Parts({{"at.y", Fall(0, toBottom, false)}, {"angle", Written("0:0 0.38:-20")}});
        case Motion::rise: return Hinged("scale.y", "at.y", body.y, Written(leaves ? "0:1 0.4:0.01" : "0:0.01 0.35:1.06 0.5:1"));
        case Motion::left: return Slide("at.x", toLeft, leaves, m.walks);
        case Motion::right: return Slide("at.x", toRight, leaves, m.walks);
        case Motion::up: return Slide("at.y", toTop, leaves, false);
        case Motion::down: return Slide("at.y", toBottom, leaves, false);
        case Motion::lid: return Hinged("scale.y", "at.y", body.Max().y, opens);
        case Motion::flap: return Hinged("scale.y", "at.y", body.y, opens);
        case Motion::door: return Hinged("scale.x", "at.x", body.x, opens);
        case Motion::gate: return Hinged("scale.x", "at.x", body.Max().x, opens);
        case Motion::turn: {  // what comes shows its back until what leaves has turned away
            Clip clip = Hinged("scale.x", "at.x", body.Center().x, Written(leaves ? "0:1 0.22:0.01" : "0:0.01 0.22:0.01 0.45:1"));
            if (!leaves) clip.track.push_back({"", "opacity", Written("steps 0:0.001 0.22:1"), {}});
            return clip;
        }
        case Motion::light:
            return Parts({{"opacity", Written(leaves ? "steps 0:1 0.08:0.3 0.14:0.8 0.22:0.2 0.28:0.6 0.36:0.01"
                                                     : "steps 0:0.01 0.06:0.7 0.12:0.15 0.2:0.9 0.26:0.4 0.36:1")}});
        case Motion::carry: {
            // Takes the nearer side: with toLeft at -300 and toRight at 700 it is -300.
            float aside = -toLeft < toRight ? toLeft : toRight;
            return leaves ? Parts({{"at.x", Changed(Written("0:0 0.25:0 0.95:1"), aside)},
                                   {"at.y", Written("0:0 0.25:50 0.5:35 0.7:60 0.95:45")}})
                          : Parts({{"at.x", Changed(Written("0:1 0.7:0 0.95:0"), aside)},
                                   {"at.y", Written("0:45 0.25:60 0.45:35 0.7:50 0.95:0")}});
        }
        case Motion::shake: {  // its ends move as far, however large it is
            // A size of 700 gives 2 degrees; below about 233 the cap of 6 holds. The 1 keeps an
            // empty body from dividing by zero.
            float degrees = std::min(1400 / std::max({body.w, body.h, 1.0f}), 6.0f);
            return Parts({{"angle", Changed(Written("0:0 0.06:1 0.14:-1 0.22:1 0.3:-1 0.38:0.8 0.46:-0.6 0.54:0"), degrees)}});
        }
        case Motion::wait: return WaitClip(0.4f, leaves);
        // From here on leaves makes no difference: the tracks start and end at 0, so the thing is
        // back in its place afterwards.
        case Motion::wipe:
            return Parts({{"at.x", Written("0:0 0.12:90 0.34:-90 0.56:90 0.78:-90 0.9:0")},
                          {"at.y", Written("0:0 0.12:20 0.34:10 0.56:-10 0.78:-20 0.9:0")},
                          {"angle", Written("0:0 0.12:-8 0.34:8 0.56:-8 0.78:8 0.9:0")}});
        case Motion::dip:
            return Parts(
                {{"at.y", Written("0:0 0.15:30 0.4:-70 0.55:-70 0.8:0")}, {"angle", Written("0:0 0.15:12 0.4:-12 0.55:-12 0.8:0")}});
        case Motion::pour:
            return Parts({{"at.y", Written("0:0 0.25:70 0.8:70 1:0")}, {"angle", Written("0:0 0.25:0 0.45:-100 0.8:-110 1:0")}});
        case Motion::strike:
            return Parts({{"at.y", Written("0:0 0.2:50 0.3:-10 0.45:0")}, {"angle", Written("0:0 0.2:40 0.3:-35 0.45:0")}});
    }
    return {};
}

}  // namespace cases
