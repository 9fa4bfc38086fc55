#pragma once
#include "store/goods/StoreOptionBase.h"
#include "store/screens/DiamondAdWait.h"

namespace store {

// The main store's wide cell of diamonds, hints or energy for an advert. In variant B the day's first diamonds are free.
class StoreDetailOption : public StoreOptionBase {
public:
    void Started() override { freeBtn->onClick.Add({this, &StoreDetailOption::FreeBtnClick}); }
    void OnRefreshText() override;

private:
    void Dress() override;
    void FreeBtnClick();

    Ref<ADButton> adButton;
    Ref<DiamondAdWait> wait;
    Ref<ButtonPro> freeBtn;
    Ref<Image> bgImg, detailImg;
    Ref<TextBlend> titleText, numText;
    // Each for diamonds, hints and energy.
    std::vector<Color> bgCols, textCols;
    std::vector<Picture> detailSprites;
    FIELDS(StoreDetailOption, adButton, wait, freeBtn, bgImg, detailImg, titleText, numText, bgCols, textCols, detailSprites)
};

}  // namespace store
