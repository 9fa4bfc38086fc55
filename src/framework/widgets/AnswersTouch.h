#pragma once
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "engine/touch/TouchEvent.h"

// Answers a touch on any of its pictures with more than the sound.
struct TouchedHandler {
    virtual ~TouchedHandler() = default;
    virtual void OnTouched() = 0;
};

// Nothing in this scene is dead under a finger: what takes no tap itself is heard as what it is made of, and gives way, or plays the
// clip "touched" if it has an Animator with one.
// A node with a tag means something to the scene's own handler.
class AnswersTouch : public Component, public ClickHandler {
public:
    void OnClick(const TouchEvent& touch) override;
    FIELDS(AnswersTouch)

private:
    void Answer(Node& thing, Vec2 finger);
    void GiveWay(Node& thing);
    void DrawRing(Vec2 finger);

    Tween press_;
};
