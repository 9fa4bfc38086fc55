/*
 * Each result here is a record of authored fields with one override that carries it out. Most
 * override Run and call a JqTrigger directly, while RefreshText and PlaySound override Ask and go
 * through the window. They find their target in different ways: some give the running trigger and
 * the named thing to Or, some do nothing when no thing is named, and some let the running trigger
 * act on the thing.
 */
#pragma once
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/widgets/TextBlend.h"

// What results do to the things of their scene.
namespace cases::results {

// `callItem` is shown when it ends.
struct Animation : TriggerResult {
    // Only animItem goes through Or; callItem is handed on as it is, as the thing to show at the
    // end.
    Optional<JqTrigger> animItem, callItem;
    AnimationOperationType animOpeType = AnimationOperationType::Play;
    int animID = 0;
    void Run(JqTrigger& trigger) override { Or(trigger, animItem).AnimaitonOperate(animOpeType, animID, callItem.Get()); }
    RESULT(Animation, animItem, callItem, animOpeType, animID)
};

// A movement of a figure's own.
struct OsseoAnimation : TriggerResult {
    // Without a skeleton Run returns at once, whatever the other fields say.
    Optional<Skeleton> osseo;
    AnimationOperationType osseoAnimationOperationType = AnimationOperationType::Play;
    std::string osseoAnimationName;
    // Read by Play only.
    bool osseoAnimationLoop = true;
    void Run(JqTrigger& trigger) override;
    RESULT(OsseoAnimation, osseo, osseoAnimationOperationType, osseoAnimationName, osseoAnimationLoop)
};

// Shows things and hides others.
struct ChangeSprite : TriggerResult {
    // Shown first, hidden second: a thing in both lists gets the call with true and then the one
    // with false, so hiding has the last word.
    std::vector<Ref<JqTrigger>> showItems, hideItems;
    void Run(JqTrigger& trigger) override {
        for (auto& item : showItems) trigger.ChangeSprites(item.Get(), true);
        for (auto& item : hideItems) trigger.ChangeSprites(item.Get(), false);
    }
    RESULT(ChangeSprite, showItems, hideItems)
};

// A thing's number, which conditions ask for.
struct ChangeState : TriggerResult {
    Optional<JqTrigger> stateTargetGo;
    OperationType operationType = OperationType::Set;
    int stateValue = 0;
    void Run(JqTrigger& trigger) override { Or(trigger, stateTargetGo).ChangeStateValue(operationType, stateValue); }
    RESULT(ChangeState, stateTargetGo, operationType, stateValue)
};

// Which clause of a thing is live.
struct ChangeLogicID : TriggerResult {
    Optional<JqTrigger> logicItem;
    int logicid = 0;  // 0: the next clause
    void Run(JqTrigger& trigger) override { Or(trigger, logicItem).ChangeLogicID(logicid); }
    RESULT(ChangeLogicID, logicItem, logicid)
};

// The time of its DurationTimePro begins anew.
struct ResetDurTimmer : TriggerResult {
    Optional<JqTrigger> durTarItem;
    void Run(JqTrigger& trigger) override {
        // No use of Or here, unlike ChangeLogicID: when no thing is named, no time is reset.
        if (durTarItem) durTarItem->ResetDurTimmerForce();
    }
    RESULT(ResetDurTimmer, durTarItem)
};

// ---- place and look ----

struct ChangesPlace : TriggerResult {
    // The fields are listed once here, which is why the three results built on this one list none
    // of their own.
    Optional<JqTrigger> tsfItem;
    // A position, a scale or a rotation, depending on the derived result. The default suits a
    // scale; a ChangePosition or ChangeRotate authored without endValue also passes on (1, 1, 1),
    // not zero.
    Vec3 endValue{1, 1, 1};
    bool increment = false;
    FIELDS(ChangesPlace, tsfItem, endValue, increment)
};

// Acts on tsfItem alone: if none is named, the running trigger isn't moved in its place.
// ChangeScale and ChangeRotate keep the same rule.
struct ChangePosition : ChangesPlace {
    void Run(JqTrigger& trigger) override {
        if (tsfItem) tsfItem->ChangePosition(endValue, increment);
    }
    RESULT(ChangePosition)
};

struct ChangeScale : ChangesPlace {
    void Run(JqTrigger& trigger) override {
        if (tsfItem) tsfItem->ChangeScale(endValue, increment);
    }
    RESULT(ChangeScale)
};

struct ChangeRotate : ChangesPlace {
    void Run(JqTrigger& trigger) override {
        if (tsfItem) tsfItem->ChangeRotate(endValue, increment);
    }
    RESULT(ChangeRotate)
};

struct ChangeColor : TriggerResult {
    Optional<JqTrigger> colorTargetGo;
    // Zero in all four parts, alpha included, so a result authored without a colour passes on a
    // fully transparent one.
    Color targetColor{0, 0, 0, 0};
    void Run(JqTrigger& trigger) override { Or(trigger, colorTargetGo).ChangeColor(targetColor); }
    RESULT(ChangeColor, colorTargetGo, targetColor)
};

// What is drawn before what.
struct ChangeSibling : TriggerResult {
    Optional<JqTrigger> sibingItem;
    int sibingindex = -1;  // in front of all
    void Run(JqTrigger& trigger) override { Or(trigger, sibingItem).ChangeSibing(sibingindex); }
    RESULT(ChangeSibling, sibingItem, sibingindex)
};

// Its target is a TextBlend and not a JqTrigger, so the change goes through the window instead of
// a method of the thing.
struct RefreshText : TriggerResult {
    Optional<TextBlend> refreshTextTarget;
    std::string refreshTextKey;
    Color refreshTextColor;
    float refreshTextWidth = 0;
    void Ask(IJqTriggerAdapter& window) override {
        window.RefreshText(refreshTextTarget.Get(), refreshTextKey, refreshTextColor, refreshTextWidth);
    }
    RESULT(RefreshText, refreshTextTarget, refreshTextKey, refreshTextColor, refreshTextWidth)
};

// ---- touches ----

// Whether things take touches.
struct ChangeRayCast : TriggerResult {
    Optional<JqTrigger> raycastItem;
    std::vector<Ref<JqTrigger>> raycastItems;
    bool enable = false;
    void Run(JqTrigger& trigger) override {
        // This runs even when only raycastItems is filled in, so the trigger that Or returns is
        // changed along with the list.
        Or(trigger, raycastItem).ChangeRaycast(enable);
        // Empty entries are skipped and the rest still get the change.
        for (auto& item : raycastItems)
            if (item) item->ChangeRaycast(enable);
    }
    RESULT(ChangeRayCast, raycastItem, raycastItems, enable)
};

// `dragItem` follows the finger until its release, inside `dragLimitRect`.
struct AddToDragList : TriggerResult {
    Optional<JqTrigger> dragItem, dragLimitRect;
    bool dragChangeScale = false;
    float dragItemScale = 1;
    bool dragItemEndReset = false, moveCanvas = false;
    void Run(JqTrigger& trigger) override {
        // The running trigger does the registering, not dragItem. Three of the arguments are
        // bools, so swapping two of them would still compile: keep the order in step with
        // AddToDragList.
        trigger.AddToDragList(dragItem.Get(), dragLimitRect.Get(), dragChangeScale, dragItemScale, dragItemEndReset, moveCanvas);
    }
    RESULT(AddToDragList, dragItem, dragLimitRect, dragChangeScale, dragItemScale, dragItemEndReset, moveCanvas)
};

// It follows the finger no longer.
struct RemoveTpDragList : TriggerResult {
    // Handed to the running trigger, as in AddToDragList.
    Optional<JqTrigger> noDragItem;
    void Run(JqTrigger& trigger) override { trigger.RemoveDragList(noDragItem.Get()); }
    RESULT(RemoveTpDragList, noDragItem)
};

// ---- what is heard and felt ----

struct PlaySound : TriggerResult {
    // Stop, Pause, Resume and Kill name a sound by its clip alone, so such a result needs the same
    // clip as the one that played it.
    SoundClip soundClip;
    AnimationOperationType soundOpeType = AnimationOperationType::Play;
    bool soundLoop = false;
    float volume = 1;
    void Ask(IJqTriggerAdapter& window) override;
    RESULT(PlaySound, soundClip, soundOpeType, soundLoop, volume)
};

// Has no target of its own: the running trigger gets the count.
struct MobileVibration : TriggerResult {
    int vibCount = 1;
    void Run(JqTrigger& trigger) override { trigger.MobileVibration(vibCount); }
    RESULT(MobileVibration, vibCount)
};

}  // namespace cases::results
