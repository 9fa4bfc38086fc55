#pragma once
#include "cases/engine/scripts/MonoCtrlBase.h"
#include "engine/draw/Image.h"

namespace cases {

// A fog over a room with two clear spots, each of which follows a node. The script that owns it ticks it.
class FogCtrl : public MonoCtrlBase {
public:
    Ref<Image> thisImg;

    void Init(Node* first, Node* second);
    void InitLayout() override;
    void OnUpdate() override;

    bool show = false;  // the spots follow
    Ref<Node> p1, p2;

    FIELDS(FogCtrl, thisImg)

private:
    Vec2 ShareOf(const Node& followed) const;
};

}  // namespace cases
