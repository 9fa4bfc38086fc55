#pragma once
#include "framework/widgets/GreyEffect.h"
#include "hotel/screens/progress/StarRow.h"

namespace hotel {

// A star level that opens a kind of room: large while it is the player's, grey while it lies ahead.
class StarLvDetailOption : public StarRow {
public:
    using StarRow::Init;
    void Init(int level, StarRewardType reward) override;

private:
    void ShowLogo(StarRewardType reward, Vec2 box);

    std::vector<Picture> bgSprites;  // any level, the player's
    Ref<GreyEffect> detailEffect;
    Ref<TextBlend> titleText, titleText_Large, lvText, lvText_Large;
    Ref<Image> bgImg, starLvImg;
    Ref<Node> starLvLarge, passedMark;
    FIELDS(StarLvDetailOption, bgSprites, detailEffect, titleText, titleText_Large, lvText, lvText_Large, bgImg, starLvImg, starLvLarge,
           passedMark)
};

}  // namespace hotel
