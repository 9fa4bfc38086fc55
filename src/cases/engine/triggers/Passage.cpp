#include "cases/engine/triggers/Passage.h"

#include <algorithm>
#include <cmath>

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "engine/base/Session.h"
#include "engine/draw/FadesAsOne.h"
#include "engine/draw/Likeness.h"
#include "engine/draw/Mask.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Scene.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

namespace {

// From the thing's pivot, in the units in which its place is written.
struct Measures {
    Rect body;  // all that it shows
    Rect view;  // what the player sees of the room or close-up
    bool walks;
};

Measures MeasuresOf(const Node& thing, bool isFigure) {
    const Node& parent = *thing.Parent();
    Affine toParent = parent.World().Inverse();
    Vec2 pivot = toParent.Point(thing.Position());
    auto around = [&](const Node& node, Rect rect, Rect* with) {
        Vec2 min = with ? with->Min() : Vec2{INFINITY, INFINITY}, max = with ? with->Max() : Vec2{-INFINITY, -INFINITY};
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
    const Mask* window = parent.GetInParents<Mask>();
    const Node& root = Session::Get<Scene>().Root();
    all.view = window ? around(*window->node, window->Opening(), nullptr) : around(root, root.LocalRect(), nullptr);
    return all;
}

// ---- curves ----

Curve Written(std::string_view text) {
    Curve curve;
    curve.FromShort(text);
    return curve;
}

// Every value times that, plus that.
Curve Changed(Curve curve, float times, float plus = 0) {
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
    curve.keys = {{0, from, 0, 0}, {SECONDS, to, 2 * (to - from) / SECONDS, lands ? 4 * HEIGHT / HOP : 0}};
    if (lands) curve.keys.push_back({SECONDS + HOP, to, -4 * HEIGHT / HOP, 0});
    return curve;
}

// Grows or shrinks along one axis, while that edge stays where it is.
Clip Hinged(const char* scale, const char* at, float edge, const Curve& size) {
    return Parts({{scale, size}, {at, Changed(size, -edge, edge)}});
}

Clip Slide(const char* at, float away, bool leaves, bool walks) {
    Clip clip = Parts({{at, Changed(Written(leaves ? "0:0 0.8:1" : "0:1 0.8:0"), away)}});
    if (!walks) return clip;
    clip.track.push_back({"", "at.y", Written("0:0 0.1:14 0.2:0 0.3:14 0.4:0 0.5:14 0.6:0 0.7:14 0.8:0"), {}});
    clip.track.push_back({"", "angle", Written("0:0 0.1:3 0.3:-3 0.5:3 0.7:-3 0.8:0"), {}});
    return clip;
}

// Home, from so far away, more and more slowly.
Clip Home(Vec2 away, float seconds) {
    auto curve = [seconds](float far) {
        Curve slower;
        slower.keys = {{0, far, -2 * far / seconds, -2 * far / seconds}, {seconds, 0, 0, 0}};
        return slower;
    };
    return Parts({{"at.x", curve(away.x)}, {"at.y", curve(away.y)}});
}

Clip Waits(float seconds, bool leaves) {
    float seen = leaves ? 1 : 0.001f;
    Curve curve;
    curve.keys = {{0, seen, 0, 0}, {seconds, seen, 0, 0}};
    return Parts({{"opacity", curve}});
}

Clip ClipOf(Motion motion, bool leaves, const Measures& m) {
    const Rect &body = m.body, &view = m.view;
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
            float aside = -toLeft < toRight ? toLeft : toRight;
            return leaves ? Parts({{"at.x", Changed(Written("0:0 0.25:0 0.95:1"), aside)},
                                   {"at.y", Written("0:0 0.25:50 0.5:35 0.7:60 0.95:45")}})
                          : Parts({{"at.x", Changed(Written("0:1 0.7:0 0.95:0"), aside)},
                                   {"at.y", Written("0:45 0.25:60 0.45:35 0.7:50 0.95:0")}});
        }
        case Motion::shake: {  // its ends move as far, however large it is
            float degrees = std::min(1400 / std::max({body.w, body.h, 1.0f}), 6.0f);
            return Parts({{"angle", Changed(Written("0:0 0.06:1 0.14:-1 0.22:1 0.3:-1 0.38:0.8 0.46:-0.6 0.54:0"), degrees)}});
        }
        case Motion::wait: return Waits(0.4f, leaves);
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

bool IsFigure(const Node& thing) { return thing.GetInTree<Skeleton>() != nullptr; }

constexpr float GOES_ON = 0.25f;  // seconds

Consequences* OfDropAround(const Node& thing) {
    auto* scene = thing.GetInParents<IJqTriggerAdapter>();
    return scene ? scene->OfDrop() : nullptr;
}

}  // namespace

void Passage::Come(Node& thing, const std::vector<Motion>& how) {
    if ((!how.empty() || OfDropAround(thing)) && thing.IsActiveInTree()) SetOut(thing, how, false, IsFigure(thing));
}

void Passage::Leave(const Node& thing, const std::vector<Motion>& how) {
    if (how.empty() && !OfDropAround(thing)) return;
    if (Likeness* picture = Likeness::Of(thing)) SetOut(*picture->node, how, true, IsFigure(thing));
}

Node* Passage::Dissolve(const Node& thing, float opacity) {
    constexpr float SECONDS = 0.25f;
    Likeness* likeness = Likeness::Of(thing);
    if (!likeness) return nullptr;
    Node* last = likeness->node;
    last->Add<FadesAsOne>();
    last->SetOpacity(opacity);
    Tween::Opacity(last, 0, SECONDS).OnComplete({last, &Node::Destroy});
    return last;
}

void Passage::HideSoftly(Node& thing) {
    Dissolve(thing);
    thing.SetActive(false);
}

float Passage::UnseenAfterDrop(const Node& thing) {
    constexpr float FRAME = 1 / 60.0f;  // in which it is seen again
    return OfDropAround(thing) ? GOES_ON + FRAME : 0;
}

void Passage::Add(Clip part) {
    part.name = std::to_string(clip.size());
    if (!clip.empty()) change.push_back({clip.back().name, part.name, ""});
    clip.push_back(std::move(part));
}

void Passage::SetOut(Node& node, const std::vector<Motion>& how, bool leaves, bool isFigure) {
    Measures measures = MeasuresOf(node, isFigure);
    node.GetOrAdd<FadesAsOne>();
    auto* passage = node.Add<Passage>();
    if (Consequences* ofDrop = OfDropAround(node)) {
        passage->Add(Waits(GOES_ON, leaves));
        ofDrop->passages_.emplace_back(passage);
    }
    for (Motion motion : how) passage->Add(ClipOf(motion, leaves, measures));
    passage->Play("0");
}

// Without the wait for what was dropped.
void Passage::GoesOn() { clip.size() > 1 ? Play(clip[1].name) : SetEnabled(false); }

void Passage::SpringBack(Node& thing, Vec2 away) {
    constexpr float SECONDS = 0.15f;
    auto* passage = thing.Add<Passage>();
    passage->Add(Home(away, SECONDS));
    passage->Play("0");
}

void Passage::GoOn(Node& dropped, Vec2 place, const std::vector<Motion>& deed) {
    Vec2 from = dropped.LocalPosition();
    dropped.SetPosition(place);
    Vec2 away = from - dropped.LocalPosition();
    Measures measures = MeasuresOf(dropped, false);
    dropped.GetOrAdd<FadesAsOne>();
    auto* passage = dropped.Add<Passage>();
    passage->Add(Home(away, GOES_ON));
    for (Motion motion : deed) passage->Add(ClipOf(motion, true, measures));
    passage->Add(Parts({{"opacity", Written("0:1 0.2:0.01")}, {"scale", Written("0:1 0.2:0.7")}}));
    passage->Play("0");
}

void Passage::Enabled() {
    Animator::Enabled();
    ReadingTime::Now().MotionBegins();
}

void Passage::Disabled() {
    Animator::Disabled();
    ReadingTime::Now().MotionEnds();
    TakeBack();
    if (node->Get<Likeness>()) node->Destroy();
    else Component::Destroy();
}

void Passage::Animate(float seconds) {
    Animator::Animate(seconds);
    if (!IsPlaying()) SetEnabled(false);
}

// ---- after a drop ----

// What is said meanwhile waits as well, also where nothing comes or leaves.
Consequences::Consequences(Consequences*& latest) : latest_(latest), before_(std::exchange(latest, this)) {
    ReadingTime::Now().MotionBegins();
}

Consequences::~Consequences() {
    latest_ = before_;
    ReadingTime::Now().MotionEnds();
}

void Consequences::AreSeenAtOnce() {
    for (auto& passage : std::exchange(passages_, {}))
        if (passage) passage->GoesOn();
}

std::optional<Vec2> Consequences::Nearest(Vec2 point, const Node& area) const {
    std::optional<Vec2> nearest;
    for (auto& passage : passages_) {
        if (!passage || !passage->node->IsBelow(&area)) continue;
        Measures all = MeasuresOf(*passage->node, false);
        if (all.body.w * all.body.h == 0 || all.body.w * all.body.h > all.view.w * all.view.h / 2) continue;  // unseen, or the whole place
        const Node& thing = *passage->node;
        Vec2 middle = thing.Position() + thing.Parent()->World().Direction(all.body.Center());
        if (!nearest || Distance(middle, point) < Distance(*nearest, point)) nearest = middle;
    }
    return nearest;
}

}  // namespace cases
