#include "hotel/screens/decoration/DecorCell.h"

#include "engine/scene/Node.h"

namespace hotel {

void DecorCell::Dress(OptionState state, float pictureRise) {
    constexpr float HEIGHT_MAX = 294, HEIGHT_MIN = 258, DETAIL_POSX = 130;
    bool owned = state != OptionState::lock;
    node->SetHeight(owned ? HEIGHT_MAX : HEIGHT_MIN);
    bgImg->SetPicture(bgSprite.at(owned));
    bgImg->SetColor(state == OptionState::use ? selectCol : owned ? unlockCol : Color{1, 1, 1, 1});
    detailImg->node->SetAnchoredPosition({DETAIL_POSX, owned ? 0 : pictureRise});
    detailBgObj->SetActive(owned);
    useMarkObj->SetActive(state == OptionState::use);
}

}  // namespace hotel
