/*
 * Plays clips, whose tracks each drive a property of a node along a curve. Play takes back the
 * previous clip and has Follow turn the new one's tracks into Moving records; then Animate
 * advances the time, shows the values and makes the calls that have come due. Each record
 * remembers what it wrote last, which is how changes made by others are noticed and kept. Change
 * leads from clip to clip, by a trigger or, with an empty one, at the end. Since a call may itself
 * begin a clip, `course_` is compared after each.
 */
#include "engine/motion/Animator.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/draw/Image.h"
#include "engine/draw/RawImage.h"

COMPONENT(Animator)

// What a track can change, and how it goes together with what stands there without it.
struct ClipProperty {
    // With 10 standing there and 5 on the curve, added shows 15, multiplied 50 and replaced 5.
    enum class Joins { added, multiplied, replaced };

    std::string_view name;
    Joins joins;
    float (*read)(Node&);
    void (*write)(Node&, float);
};

namespace {

// Caps the speed, and with it the number of passes of a short loop that one frame has to go
// through.
constexpr float FASTEST = 100;
using Joins = ClipProperty::Joins;

template <class T>
T& On(Node& node) {
    T* found = node.Get<T>();
    if (!found) throw std::runtime_error(node.Path() + " has no " + std::string(PlainTypeName<T>()));
    return *found;
}
template <float Color::* channel>
constexpr ClipProperty Channel(std::string_view name) {
    return {name, Joins::replaced, [](Node& n) { return On<Graphic>(n).color.*channel; }, [](Node& n, float v) {
        Color color = On<Graphic>(n).color;
        color.*channel = v;
        On<Graphic>(n).SetColor(color);
    }};
}
template <float Rect::* side>
constexpr ClipProperty WindowSide(std::string_view name) {
    return {name, Joins::added, [](Node& n) { return On<RawImage>(n).window.*side; }, [](Node& n, float v) {
        Rect window = On<RawImage>(n).window;
        window.*side = v;
        On<RawImage>(n).SetWindow(window);
    }};
}

constexpr ClipProperty PROPERTIES[] = {
    {"at.x", Joins::added, [](Node& n) { return n.AnchoredPosition().x; }, [](Node& n, float v) { n.SetAnchoredX(v); }},
    {"at.y", Joins::added, [](Node& n) { return n.AnchoredPosition().y; }, [](Node& n, float v) { n.SetAnchoredY(v); }},
    {"angle", Joins::added, [](Node& n) { return n.Angle(); }, [](Node& n, float v) { n.SetAngle(v); }},
    {"size.x", Joins::added, [](Node& n) { return n.Width(); }, [](Node& n, float v) { n.SetWidth(v); }},
    {"size.y", Joins::added, [](Node& n) { return n.Height(); }, [](Node& n, float v) { n.SetHeight(v); }},
    {"scale.x", Joins::multiplied, [](Node& n) { return n.Scale().x; }, [](Node& n, float v) { n.SetScale(Vec2{v, n.Scale().y}); }},
    {"scale.y", Joins::multiplied, [](Node& n) { return n.Scale().y; }, [](Node& n, float v) { n.SetScale(Vec2{n.Scale().x, v}); }},
    {"opacity", Joins::multiplied, [](Node& n) { return n.Opacity(); }, [](Node& n, float v) { n.SetOpacity(v); }},
    {"active", Joins::replaced, [](Node& n) { return n.IsActive() ? 1.0f : 0.0f; }, [](Node& n, float v) { n.SetActive(v > 0.5f); }},
    {"fill", Joins::replaced, [](Node& n) { return On<Image>(n).fill; }, [](Node& n, float v) { On<Image>(n).SetFill(v); }},
    Channel<&Color::r>("color.r"),
    Channel<&Color::g>("color.g"),
    Channel<&Color::b>("color.b"),
    Channel<&Color::a>("color.a"),
    WindowSide<&Rect::x>("window.x"),
    WindowSide<&Rect::y>("window.y"),
};
// Chosen among the track's own, so it has no number to read.
constexpr ClipProperty PICTURE{"picture", Joins::replaced, nullptr, nullptr};

const ClipProperty* FindProperty(std::string_view name) {
    if (name == PICTURE.name) return &PICTURE;
    auto found = std::find_if(std::begin(PROPERTIES), std::end(PROPERTIES), [&](auto& one) { return one.name == name; });
    return found == std::end(PROPERTIES) ? nullptr : found;
}

}  // namespace

const Clip* Animator::Find(const std::string& name) const {
    auto found = std::find_if(clip.begin(), clip.end(), [&](auto& one) { return one.name == name; });
    return found == clip.end() ? nullptr : &*found;
}

float Animator::LengthOf(const std::string& name) const {
    const Clip* found = Find(name);
    if (!found || found->length > 0) return found ? found->length : 0;
    float last = 0;
    // A track's last key counts as its latest, so keys have to be in order of time.
    for (const ClipTrack& track : found->track)
        if (!track.curve.keys.empty()) last = std::max(last, track.curve.keys.back().time);
    return last;
}

void Animator::Woken() {
    if (!first.empty()) Play(first);
    else if (!waits && !clip.empty()) Play(clip[0].name);
}

// ---- what the tracks do ----

void Animator::Follow(const ClipTrack& track, std::string_view name) {
    if (name == "scale") {  // both ways alike
        Follow(track, "scale.x");
        Follow(track, "scale.y");
        return;
    }
    Node* target = track.target.empty() ? node : node->Child(track.target);
    if (!target) target = node->FindBelow(track.target);
    if (!target) throw std::runtime_error("there is no node " + track.target);
    const ClipProperty* property = FindProperty(name);
    if (!property) throw std::runtime_error("there is no property " + std::string(name));
    // The record points into `clip`, so that vector must not be changed while the record is in
    // use.
    Moving moving{&track, property, target};
    // With `own` and `written` equal, the first OwnNow finds no change by others.
    if (property == &PICTURE) moving.ownPicture = On<Image>(*target).picture;
    else moving.own = moving.written = property->read(*target);
    moving_.push_back(std::move(moving));
}

void Animator::Moving::Show(float time) {
    if (!node) return;
    float value = track->curve.At(time);
    if (property == &PICTURE) {
        if (track->pictures.empty()) return;
        int last = static_cast<int>(track->pictures.size()) - 1;
        // The small addition makes up for rounding, so 1.995 chooses picture 2; the clamp holds
        // values outside the list to its first or last picture.
        On<Image>(*node).SetPicture(track->pictures[std::clamp(static_cast<int>(value + 0.01f), 0, last)]);
        return;
    }
    float without = OwnNow();
    Write(property->joins == Joins::added ? without + value : property->joins == Joins::multiplied ? without * value : value);
}

void Animator::Moving::TakeBack() {
    if (!node) return;
    if (property == &PICTURE) On<Image>(*node).SetPicture(ownPicture);
    else Write(OwnNow());
}

// Works out what would stand there without the clip. If `own` is 10, 15 was written and 18 is
// found, someone has added 3, and `own` becomes 13. Multiplied values keep the ratio instead;
// after a written 0 there is none, so the value found becomes `own`.
float Animator::Moving::OwnNow() {
    float now = property->read(*node);
    if (now == written) return own;
    if (property->joins == Joins::added) own += now - written;
    else if (property->joins == Joins::multiplied && written != 0) own *= now / written;
    else own = now;
    return own;
}

void Animator::Moving::Write(float value) {
    property->write(*node, value);
    // Read back because the node may keep something else: 0.7 written to "active" reads as 1.
    // Comparing with 0.7 would look like a change by others.
    written = property->read(*node);
}

void Animator::TakeBack() {
    // Goes against the order in which Show writes, so where tracks share a property the last one
    // comes off first.
    for (size_t i = moving_.size(); i-- > 0;) Guarded("clip", [&] { moving_[i].TakeBack(); });
}

void Animator::Show() {
    for (Moving& moving : moving_) Guarded("clip", [&] { moving.Show(time_); });
}

// ---- the course of a clip ----

void Animator::Play(const std::string& name, float from) {
    // Has to come before Follow reads the nodes, or the old clip's values would be taken for their
    // own.
    TakeBack();
    moving_.clear();
    const Clip* found = Find(name);
    if (!found) Log::Error(node->Path() + " has no clip named \"" + name + "\"");
    ++course_;
    name_ = name;
    length_ = LengthOf(name);
    time_ = from > 0 ? from : std::clamp(offset, 0.0f, 1.0f) * length_;
    // Calls are made for times after `told_`, so -1 lets those at 0 through, while a start further
    // in skips all up to there.
    told_ = time_ > 0 ? time_ : -1;
    // A loop of almost no length would keep Animate's while from ever ending.
    loops_ = found && found->loop && length_ > 2 * SAME_TIME;
    playing_ = true;
    // The length is 0 and `playing_` is set, so the next Animate ends it and takes the change
    // meant for an end.
    if (!found) return;
    for (const ClipTrack& track : found->track) Guarded(node->Path() + ", clip " + name, [&] { Follow(track, track.property); });
    Show();
}

void Animator::Animate(float seconds) {
    for (size_t i = 0; i < triggers_.size(); ++i) {
        if (!Change(triggers_[i])) continue;
        triggers_.erase(triggers_.begin() + i);
        // One trigger a frame, the oldest that fits, since the clip it begins decides what the
        // others can do.
        break;
    }
    if (!playing_) return;
    time_ += seconds * std::clamp(speed, 0.0f, FASTEST);
    // A loop of length 1 that goes from 0.9 to 1.15 first makes the calls left after 0.9, then
    // starts over at 0.15 and makes those up to there.
    while (time_ >= length_ - SAME_TIME) {
        if (!loops_) {
            time_ = length_;
            playing_ = false;
            Show();
            // The end position is shown before the calls, and the change for the end is taken only
            // if no call has begun another clip.
            if (Tell(INFINITY)) Change("");
            return;
        }
        if (!Tell(INFINITY)) return;
        // The pass may end slightly before `length_`, which would give a time just below 0.
        time_ = std::max(time_ - length_, 0.0f);
        told_ = -1;
    }
    Show();
    Tell(time_);
}

bool Animator::Tell(float until) {
    // Moved on before any call is made, so that a call which plays or shifts a clip can set
    // `told_` itself without being overwritten.
    float after = std::exchange(told_, until);
    uint32_t course = course_;
    for (size_t i = 0; i < calls_.size(); ++i) {
        float time = calls_[i].time < 0 ? length_ : calls_[i].time;
        if (calls_[i].clip != name_ || time <= after || time > until) continue;
        // A copy, because the call may bind further events and so move the elements of `calls_`.
        Action<> action = calls_[i].action;
        Guarded("clip", [&] { action(); });
        // The number also tells when the same clip was begun again, which its name would not.
        if (course_ != course || !IsHere()) return false;
    }
    return true;
}

void Animator::AddEventWithTime(const std::string& clip, float time, Action<> action) {
    // Calls whose action no longer holds are swept out on the way. One bound again goes to the
    // back, behind others of the same time.
    std::erase_if(calls_,
                  [&](const Call& call) { return !call.action || (call.clip == clip && call.time == time && call.action == action); });
    calls_.push_back({clip, time, std::move(action)});
}

bool Animator::Change(const std::string& trigger) {
    for (const ClipChange& one : change) {
        // The first entry that fits wins, so one with an empty `from` hides later ones for the
        // same trigger.
        if (one.trigger != trigger || (!one.from.empty() && one.from != name_)) continue;
        Play(std::string(one.to));
        return true;
    }
    return false;
}

void Animator::SetTrigger(const std::string& name) {
    if (!Change(name) && std::find(triggers_.begin(), triggers_.end(), name) == triggers_.end()) triggers_.push_back(name);
}

void Animator::SetOffset(float share) {
    float shift = share - std::exchange(offset, share);
    if (!playing_ || !loops_ || shift == 0) return;
    // Shifts backwards wrap round: from share 0.2 to 0.1 is -0.1, taken as 0.9, so in a clip of
    // length 2 the time goes from 0.5 over 2.3 to 0.3.
    told_ = time_ = std::fmod(time_ + (shift - std::floor(shift)) * length_, length_);
    Show();
}

void Animator::SetFloat(const std::string& name, float value) {
    if (name == "Speed") speed = value;
    else if (name == "CycleOffset") SetOffset(value);
    else Log::Error(node->Path() + ": an animator has no number named \"" + name + "\"");
}
