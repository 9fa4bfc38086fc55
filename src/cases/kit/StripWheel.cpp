/*
 * Shows a wheel's number as a window on its strip and steps it on by one face per turn. Turn
 * changes the number, starts the roll and ends in Rest, which settles the picture and the taps.
 */
#include "cases/kit/StripWheel.h"

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/RawImage.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

namespace {

constexpr int FACES = 6;

Rect WindowOn(int face) { return {0, static_cast<float>(face) / FACES, 1, 1}; }

}  // namespace

void StripWheel::Rest(JqTrigger& wheel, const JqTrigger& opened) {
    wheel.node->Get<RawImage>()->SetWindow(WindowOn(wheel.stateValue));
    wheel.ChangeRaycast(!opened.node->IsActive());
}

void StripWheel::Turn(JqTrigger& wheel, const JqTrigger& opened) {
    int next = wheel.stateValue + 1;
    // From face 5, next is 6: the number wraps to 0 while the window rolls on to 6/6, and Rest
    // then sets it back to 0.
    wheel.stateValue = next % FACES;
    wheel.ChangeRaycast(false);
    Tween::Window(wheel.node->Get<RawImage>(), WindowOn(next), 0.15f).SetModuleType(ModuleType::Decode).OnComplete({&wheel, [&] {
        Rest(wheel, opened);
    }});
}

}  // namespace cases
