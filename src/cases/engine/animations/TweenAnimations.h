#pragma once
#include <vector>

#include "cases/engine/triggers/BaseAnimation_Trigger.h"

namespace cases {

// Base of those that bring one value of the node to another, with a pause before and after it, once or again and again.
class TweenAnimation : public BaseAnimation_Trigger {
public:
    float startDelayTime = 0, endDelayTime = 0;
    float duration = 1;  // at least 0.1
    Ease animationCurve = Ease::Flash;
    Loop loopType = Loop::yoyo;

    void Woken() override { NoteStart(); }  // for one that ended before a restart
    void PlayAnimation(JqTrigger* shownAtEnd) override;
    void StopAnimation() override;
    void Save(DecodeClipData& data, AnimationInfo& info) const override;
    void Restore(const AnimationInfo& info, JqTrigger* shownAtEnd) override;
    FIELDS(TweenAnimation, startDelayTime, endDelayTime, duration, animationCurve, loopType)

protected:
    virtual void NoteStart() = 0;
    virtual void ToStart() = 0;
    virtual void SaveStart(DecodeClipData& data) const = 0;
    virtual Tween Change() = 0;

private:
    void SetOut();
    void Completed();
    bool started_ = false;  // and not yet put back
};

class DoMove_Trigger : public TweenAnimation {
public:
    Vec3 EndPosition;
    TriggerAnimationType animType() const override { return TriggerAnimationType::Move; }
    FIELDS(DoMove_Trigger, EndPosition)

private:
    void NoteStart() override;
    void ToStart() override;
    void SaveStart(DecodeClipData& data) const override;
    Tween Change() override;
    Vec2 start_;
};

// By the shortest way, unless it turns full circles.
class DoRotate_Trigger : public TweenAnimation {
public:
    Vec3 EndRotate;
    TriggerAnimationType animType() const override { return TriggerAnimationType::Rotate; }
    void ResumeAnimation() override;
    FIELDS(DoRotate_Trigger, EndRotate)

private:
    void NoteStart() override;
    void ToStart() override;
    void SaveStart(DecodeClipData& data) const override;
    Tween Change() override;
    Vec3 start_;
};

class DoScale_Trigger : public TweenAnimation {
public:
    Vec3 EndScale{1, 1, 1};
    TriggerAnimationType animType() const override { return TriggerAnimationType::Scale; }
    FIELDS(DoScale_Trigger, EndScale)

private:
    void NoteStart() override;
    void ToStart() override;
    void SaveStart(DecodeClipData& data) const override;
    Tween Change() override;
    Vec2 start_;
};

class DOColor_Trigger : public TweenAnimation {
public:
    struct Color EndColor;
    TriggerAnimationType animType() const override { return TriggerAnimationType::Color; }
    FIELDS(DOColor_Trigger, EndColor)

private:
    void NoteStart() override;
    void ToStart() override;
    void SaveStart(DecodeClipData& data) const override;
    Tween Change() override;
    struct Color start_;
};

// The opacity of the node and all below it. Stopped, it is fully transparent.
class DOFade_Trigger : public TweenAnimation {
public:
    float EndAlpha = 1;
    TriggerAnimationType animType() const override { return TriggerAnimationType::Color; }
    void StopAnimation() override;
    FIELDS(DOFade_Trigger, EndAlpha)

private:
    void NoteStart() override {}
    void ToStart() override {}
    void SaveStart(DecodeClipData& data) const override {}
    Tween Change() override;
    void ShowEnd() override;
};

// Along a way from where it is, in its parent's units.
class DoPath_Trigger : public TweenAnimation {
public:
    enum class PathType { Linear, CatmullRom };
    std::vector<Vec3> wayPoints;
    bool closePath = false;
    PathType pathType = PathType::CatmullRom;

    DoPath_Trigger() { animationCurve = Ease::Linear; }
    TriggerAnimationType animType() const override { return TriggerAnimationType::Path; }
    void PlayAnimation(JqTrigger* shownAtEnd) override;
    FIELDS(DoPath_Trigger, wayPoints, closePath, pathType)

private:
    void NoteStart() override;
    void ToStart() override;
    void SaveStart(DecodeClipData& data) const override;
    Tween Change() override;
    Vec2 start_;
};
ENUM_NAMES(DoPath_Trigger::PathType, Linear, CatmullRom)

}  // namespace cases
