#include "cases/kit/Pencil.h"

#include <algorithm>

namespace cases {

COMPONENT(Pencil)

void Pencil::Draw(Vec2 finger) {
    auto point = std::ranges::find_if(points, [&](auto& each) { return each->node->LocalRect().Contains(each->node->FromWorld(finger)); });
    if (point != points.end() && *point != last_) {
        last_ = *point;
        last_->CheckAction_Click();
    }
    if (!IsHere() || !last_) return;
    Vec2 from = last_->GetPicCenterWorldPosition(), way = line->Parent()->FromWorld(finger) - line->Parent()->FromWorld(from);
    line->SetActive(true);
    line->SetPosition(from);
    line->SetWidth(way.Length());
    line->SetAngle(Degrees(std::atan2(way.y, way.x)));
}

void Pencil::OnRelease(const TouchEvent&) {
    last_ = nullptr;
    line->SetActive(false);
}

}  // namespace cases
