#pragma once
#include "engine/assets/Picture.h"
#include "engine/base/Action.h"
#include "engine/motion/Animations.h"
#include "engine/motion/Ease.h"
#include "engine/scene/Component.h"

class Node;

// One property of one node over a clip's time. See docs/templates.md for the names of the properties.
struct ClipTrack {
    std::string target;  // a path below the animator's node; empty: itself
    std::string property;
    Curve curve;
    std::vector<Picture> pictures;  // for "picture": the curve's whole numbers choose among them
    FIELDS(ClipTrack, target, property, curve, pictures)
};
struct Clip {
    std::string name;
    float length = 0;  // 0: until the last point of its curves
    bool loop = false;
    std::vector<ClipTrack> track;
    FIELDS(Clip, name, length, loop, track)
};
// From one clip to another: when the trigger is set, or when the clip has ended.
struct ClipChange {
    std::string from, to, trigger;  // an empty `from` is any clip
    FIELDS(ClipChange, from, to, trigger)
};

// Plays the authored clips of a thing: doors, lights, a spinning coin. Stops while its node is inactive and resumes.
// What a clip moves, turns and scales may be moved, turned and scaled by others at the same time. When another clip
// begins, what the last one did is taken back.
class Animator : public Component, public Animated {
public:
    std::vector<Clip> clip;
    std::vector<ClipChange> change;
    std::string first;  // plays by itself; empty: the first clip, unless `waits`
    bool waits = false;
    float speed = 1;
    float offset = 0;  // where in the clip it begins, as a share ("CycleOffset")

    // A clip that is missing is logged, and counts as ended in the next frame.
    void Play(const std::string& name, float from = 0);
    void Stop() { playing_ = false; }
    bool IsPlaying(const std::string& name = "") const { return playing_ && (name.empty() || name == name_); }
    const std::string& Current() const { return name_; }
    float Time() const { return time_; }
    float LengthOf(const std::string& name) const;  // 0 when there is none
    // Takes the change that waits for it; when the present clip has none, the next that has one.
    void SetTrigger(const std::string& name);
    // "Speed", or "CycleOffset", which also shifts a clip that is looping, without the calls on the way.
    void SetFloat(const std::string& name, float value);

    // Calls at that time of every pass of the clip; a negative time means its end. The same owner and function for the
    // same clip and time is bound once: the later takes the earlier's place.
    void AddEventWithTime(const std::string& clip, float time, Action<> action);
    void AddStartEvent(const std::string& clip, Action<> action) { AddEventWithTime(clip, 0, std::move(action)); }
    void AddEndEvent(const std::string& clip, Action<> action) { AddEventWithTime(clip, -1, std::move(action)); }

    // Puts back what the clip has changed, for those who read or write the scene itself. Show, or the next frame, changes
    // it again.
    void TakeBack();
    void Show();

    void Woken() override;
    void Enabled() override { Animated::Begin(Turn::clips); }
    void Disabled() override { Rest(Turn::clips); }
    void Animate(float seconds) override;

    FIELDS(Animator, clip, change, first, waits, speed, offset)

private:
    struct Call {
        std::string clip;
        float time;
        Action<> action;
    };
    // One track while its clip plays: what it has written last, and what would stand there without it.
    struct Moving {
        const ClipTrack* track;
        const struct ClipProperty* property;
        Ref<Node> node;
        float own = 0, written = 0;
        Picture ownPicture;

        void Show(float time);
        void TakeBack();

    private:
        float OwnNow();  // what others have changed since is theirs, and stays
        void Write(float value);
    };

    const Clip* Find(const std::string& name) const;
    void Follow(const ClipTrack& track, std::string_view property);
    void SetOffset(float share);
    bool Tell(float until);  // false when a call has begun another clip
    bool Change(const std::string& trigger);

    std::vector<Call> calls_;
    std::vector<Moving> moving_;
    std::vector<std::string> triggers_;
    std::string name_;
    float time_ = 0, length_ = 0;
    float told_ = 0;  // up to where the calls of this pass have been made
    bool playing_ = false, loops_ = false;
    uint32_t course_ = 0;  // grows with each Play
};
