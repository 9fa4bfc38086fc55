#include "engine/draw/RawImage.h"
#include "engine/scene/Node.h"

namespace cases {

// A picture in a room is pushed and turned as that thing of a close-up is; a strip of faces rolls with its like.
class MovesWith : public Component {
public:
    Ref<Node> thing;
    float scale = 1;  // how much smaller its way is

    void Woken() override {
        start_ = node->AnchoredPosition() - thing->AnchoredPosition() * scale;
        startAngle_ = node->Angle() - thing->Angle();
    }
    void LateFrame() override {
        if (!thing) return;
        node->SetAnchoredPosition(start_ + thing->AnchoredPosition() * scale);
        node->SetAngle(startAngle_ + thing->Angle());
        if (auto* strip = node->Get<RawImage>()) strip->SetWindow(thing->Get<RawImage>()->window);
    }
    FIELDS(MovesWith, thing, scale)

private:
    Vec2 start_;
    float startAngle_ = 0;
};
COMPONENT(MovesWith)

}  // namespace cases
