#include "cases/kit/FogCtrl.h"

namespace cases {

COMPONENT(FogCtrl)

void FogCtrl::Init(const Args& args) {
    show = true;
    p1 = args.Get<Node*>(0);
    p2 = args.Get<Node*>(1);
}

void FogCtrl::InitLayout() {
    node->Stretch();
    node->SetScale(1);
}

void FogCtrl::OnUpdate() {
    if (!show || !p1 || !p2) return;
    Vec2 p1Uv = ShareOf(*p1), p2Uv = ShareOf(*p2);
    thisImg->SetMaterial({MaterialKind::fog, {p1Uv.x, p1Uv.y, p2Uv.x, p2Uv.y}});
}

Vec2 FogCtrl::ShareOf(const Node& followed) const {
    Vec2 local = node->FromWorld(followed.Position()), size = node->Size();
    return {local.x / size.x + 0.5f, local.y / size.y + 0.5f};
}

}  // namespace cases
