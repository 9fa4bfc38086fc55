/*
 * Fills a row for a whole hotel. The logo takes its native size before the row is measured from
 * it, with 100 added to the height for the label.
 */
#include "hotel/screens/progress/StarThemeDetail.h"

namespace hotel {

COMPONENT(StarThemeDetail)

constexpr float LABEL_HEIGHT = 100;

void StarThemeDetail::Init(int level, StarRewardType reward) {
    StarRow::Init(level, reward);
    starLvText->SetText(LevelLabel(level));
    logoImg->SetPicture(logoSprites[reward == StarRewardType::hotel_Terror ? 1 : reward == StarRewardType::hotel_Sea ? 2 : 0]);
    logoImg->SetNativeSize();
    node->SetSize(logoImg->node->Size() + Vec2{0, LABEL_HEIGHT});
}

}  // namespace hotel
