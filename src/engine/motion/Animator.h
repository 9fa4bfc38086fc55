#pragma once
#include "engine/base/Action.h"
#include "engine/motion/Ease.h"
#include "engine/scene/Component.h"

class Node;

// One property of one node over a clip's time: "at.x", "angle", "scale", "opacity", "active", "color.a", "picture"...
struct ClipTrack {
    std::string target;    // a path below the animator's node; empty: itself
    std::string property;
    Curve curve;
    std::vector<std::string> pictures;  // for "picture": shown in turn, at the curve's whole numbers
    FIELDS(ClipTrack, target, property, curve, pictures)
};
struct Clip {
    std::string name;
    float length = 1;
    bool loop = false;
    std::vector<ClipTrack> track;
    FIELDS(Clip, name, length, loop, track)
};
// From one clip to another: when the trigger is set, or when the clip has ended.
struct ClipChange {
    std::string from, to, trigger;
    FIELDS(ClipChange, from, to, trigger)
};

// Plays the authored clips of a thing: doors, lights, a spinning coin. Stops while its node is inactive and resumes.
class Animator : public Component {
public:
    std::vector<Clip> clip;
    std::vector<ClipChange> change;
    std::string first;       // plays by itself; empty: the first clip, unless `waits`
    bool waits = false;
    float speed = 1;
    float offset = 0;        // where in the clip it begins, as a share ("CycleOffset")

    void Play(const std::string& name, float from = 0);
    void Stop();
    bool IsPlaying(const std::string& name = "") const;
    const std::string& Current() const;
    float Time() const;
    float LengthOf(const std::string& name) const;   // 0 when there is none
    void SetTrigger(const std::string& name);
    void SetFloat(const std::string& name, float value);  // "Speed", "CycleOffset"

    // Calls at that time of every pass of the clip; a negative time means its end. The same owner and function for the
    // same clip and time is bound once: the later takes the earlier's place.
    void CallAt(const std::string& clip, float time, Action<> action);
    void CallAtEnd(const std::string& clip, Action<> action) { CallAt(clip, -1, std::move(action)); }

    void Woken() override;
    void Enabled() override;

    FIELDS(Animator, clip, change, first, waits, speed, offset)
};
