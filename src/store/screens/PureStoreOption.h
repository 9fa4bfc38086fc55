#pragma once
#include "store/screens/PackOption.h"

namespace store {

// A cell of the small store: a pack for diamonds, for money, for an advert, or for nothing.
class PureStoreOption : public PackOption {
public:
    void OnHide() override;

private:
    enum Look { PLAIN, READY, NOT_READY, FREE };
    void Dress() override;
    void BtnClick() override;
    bool IsFree() const;
    void ShowWayToPay();
    void UpdateBtn(bool ready);
    void DiamondPerTimmer(const std::string& left) { adText->SetText(left); }

    Ref<Image> bgImg;
    std::vector<Picture> bgSprites;  // by Look
    Ref<Node> priceText, adObj, freeText;
    Ref<TextBlend> adText;
    bool tempAdFlag = false;  // a video is ready
    FIELDS(PureStoreOption, bgImg, bgSprites, priceText, adObj, freeText, adText)
};

}  // namespace store
