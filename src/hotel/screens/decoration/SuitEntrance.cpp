#include "hotel/screens/decoration/SuitEntrance.h"

#include "engine/scene/Node.h"
#include "framework/base/Utils.h"

namespace hotel {

COMPONENT(SuitEntrance)

void SuitEntrance::Started() {
    goBtn->onClick.Add({this, [this] { goClickCall(); }});
}

void SuitEntrance::InitDisplay(float width, const std::vector<int>& logos, Action<> go) {
    goClickCall = std::move(go);
    node->SetWidth(width);
    int any = Utils::RandomNum(1, static_cast<int>(logos.size()), true).front();
    detailImg->SetPicture(logoSprite.at(logos.at(any)));
}

}  // namespace hotel
