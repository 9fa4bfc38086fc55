#pragma once
#include <optional>

#include "engine/base/Fields.h"
#include "engine/scene/Node.h"

namespace cases {

class JqTrigger;

// Where a bubble lies: at the thing that speaks or over the head of who thinks, in the room, and off what answers a touch.
class BubblePlace : public Component {
public:
    static constexpr float ABOVE_FEET = 290;  // a thought of the detective's

    void Woken() override;
    void GoTo(JqTrigger& thing);
    void Follow();   // the thing, or who thinks there, may have moved
    void Settle();   // the bubble has opened, and is as large as it will be
    void Release();  // it has closed; the buttons in its column needn't move aside
    Rect Bubble() const { return bubble->WorldRect(); }

    FIELDS(BubblePlace, column, bubble, tail, spike)

private:
    Vec2 Source();
    const Node* Room() const;  // nullptr where nothing ends
    void Lay(const Node& room, Vec2 aside);
    void PointAtSource(const Node& room);
    float Covered(const Node& room) const;

    Ref<Node> column;  // the bubble, and the buttons that open it
    Ref<Node> bubble;
    Ref<Node> tail;   // the small bubbles that lead up to it
    Ref<Node> spike;  // in their place, where somebody speaks
    Ref<JqTrigger> thing_;
    std::optional<Vec2> fromFeet_;  // of the detective, who stood where he was awaited; as he leaves, it goes along
    Vec2 source_;                   // where it was last; the node moves along with what the thing is part of
    Vec2 home_, aside_;             // of the column
};

}  // namespace cases
