#pragma once
#include "framework/panels/MonoBase.h"

namespace hotel {

// Swims straight on until it meets one of four limits, and turns away from it. It is drawn looking left; its owner ticks it.
class SeaSwim : public MonoBase {
public:
    static constexpr float MOVE_SPEED = 250;
    enum class Start { here, anywhere };

    // From now on it swims in `parent`. The limits are the left, right, lower and upper one, and lie in the same space.
    void SetLimit(Node* parent, std::vector<Ref<Node>> limits, Start start);
    void OnUpdate() override;

    FIELDS(SeaSwim)

protected:
    virtual float MoveSpeed() const { return MOVE_SPEED; }
    virtual Vec2 Reflect(Vec2 input, Vec2 normal) const;

    bool free = false;

private:
    Rect Water() const;

    std::vector<Ref<Node>> bounds;
    Vec2 curDir;
};

}  // namespace hotel
