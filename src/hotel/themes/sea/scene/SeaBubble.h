#pragma once
#include "engine/motion/Tween.h"
#include "hotel/themes/sea/scene/SeaSwim.h"

namespace hotel {

class Visitor;

// A bubble large enough for a guest, which bounces off its limits at a slant.
class SeaBubble : public SeaSwim {
public:
    void Spawn(Vec2 from, Vec2 to, Action<> arrived);  // it grows on the way
    void SetVisitor(Visitor& visitor);
    void End(Action<> landed);

protected:
    float MoveSpeed() const override { return 230; }
    Vec2 Reflect(Vec2 input, Vec2 normal) const override;

private:
    Ref<Node> visitorCon;
    Tween moveTween, scaleTween;

public:
    FIELDS(SeaBubble, visitorCon)
};

}  // namespace hotel
