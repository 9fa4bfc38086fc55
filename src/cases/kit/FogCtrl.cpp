#include "cases/kit/FogCtrl.h"

namespace cases {

COMPONENT(FogCtrl)

void FogCtrl::Init(Node* first, Node* second) {
    show = true;
    p1 = first;
    p2 = second;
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
