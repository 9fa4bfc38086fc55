#include "engine/draw/RawImage.h"
#include "engine/scene/Node.h"

namespace cases {

// A picture in a room is pushed, turned and mirrored as that thing of a close-up is; a strip of faces rolls with its like.
class MovesWith : public Component {
public:
    Ref<Node> thing;
    float scale = 1;        // how much smaller its way is
    Optional<Node> within;  // the first parent of a thing that a script hangs elsewhere and shrinks

    void Woken() override {
        start_ = node->AnchoredPosition() - ItsPlace() * scale;
        startAngle_ = node->Angle() - thing->Angle();
        isItsMirrorImage_ = IsMirrored(*node) != IsMirrored(*thing);
    }
    void LateFrame() override {
        if (!thing) return;
        node->SetAnchoredPosition(start_ + ItsPlace() * scale);
        node->SetAngle(startAngle_ + thing->Angle());
        if (within) node->SetScale(thing->Scale());
        if ((IsMirrored(*node) != IsMirrored(*thing)) != isItsMirrorImage_) node->SetScale(node->Scale() * Vec2{-1, 1});
        if (auto* strip = node->Get<RawImage>()) strip->SetWindow(thing->Get<RawImage>()->window);
    }
    FIELDS(MovesWith, thing, scale, within)

private:
    Vec2 ItsPlace() const { return within ? within->FromWorld(thing->Position()) : thing->AnchoredPosition(); }
    static bool IsMirrored(const Node& node) { return node.Scale().x < 0; }

    Vec2 start_;
    float startAngle_ = 0;
    bool isItsMirrorImage_ = false;
};
COMPONENT(MovesWith)

}  // namespace cases
