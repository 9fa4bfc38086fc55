#pragma once
#include "cases/engine/records/DecodeClipData.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/motion/Tween.h"

namespace cases {

// A movement of a trigger's node that results start and stop by its number. When it ends, it shows the trigger that it was
// given, whose Show event then goes on with the story. A save keeps that it runs; it then begins anew.
class BaseAnimation_Trigger : public Component {
public:
    int animID = 0;
    bool stopResetPos = true;  // stopping puts the node back
    int loops = -1;            // -1: endless
    bool autoKill = false;     // it is stopped when it ends

    bool OnPlayMode = false;  // it plays
    Ref<JqTrigger> callTrigger;
    int callTriggerID() const;

    virtual TriggerAnimationType animType() const = 0;
    virtual void PlayAnimation(JqTrigger* shownAtEnd) = 0;
    virtual void PauseAnimation() { OnPlayMode = false, seq.Pause(); }
    virtual void ResumeAnimation() { OnPlayMode = seq.IsRunning(), seq.Play(); }
    virtual void KillAnimation() { OnPlayMode = false, seq.Kill(); }
    virtual void StopAnimation() = 0;

    // A save notes an animation that runs, with the node as it was when it began; and one that has ended, when it is the
    // animation that keeps the node as it is.
    bool IsSaved() const { return OnPlayMode || ended; }
    virtual void Save(DecodeClipData& data, AnimationInfo& info) const { info.called = ended; }
    virtual void Restore(const AnimationInfo& info, JqTrigger* shownAtEnd);

    FIELDS(BaseAnimation_Trigger, animID, stopResetPos, loops, autoKill)

protected:
    // From now on this one decides how the node looks. `alone`: the others of its kind stop.
    void Begin(JqTrigger* shownAtEnd, bool alone = false);
    void ShowCallTrigger();
    virtual void ShowEnd() {}
    Tween seq;
    bool ended = false;
};

}  // namespace cases
