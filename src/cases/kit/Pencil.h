#pragma once
#include <vector>

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/touch/TouchEvent.h"
#include "framework/panels/MonoBase.h"

namespace cases {

// On a node with things that are joined one after another, such as stars: a finger that is drawn across them touches each, as
// taps do. `line`, a picture that lies to the right of its pivot, leads from the last one to the finger.
class Pencil : public MonoBase, public PressHandler, public DragHandler {
public:
    std::vector<Ref<JqTrigger>> points;
    Ref<Node> line;

    void OnPress(const TouchEvent& touch) override { Draw(touch.position); }
    void OnDrag(const TouchEvent& touch) override { Draw(touch.position); }
    void OnRelease(const TouchEvent& touch) override;

    FIELDS(Pencil, points, line)

private:
    void Draw(Vec2 finger);

    Ref<JqTrigger> last_;  // that this finger has touched
};

}  // namespace cases
