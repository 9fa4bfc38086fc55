#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "store/goods/BagContentView.h"
#include "store/goods/PriceTag.h"

namespace store {

// Says in words what is in a bag, and sells it.
class StoreDetailPanel : public DialogPanel {
public:
    void OnStart() override { buyBtn->onClick.Add({this, &StoreDetailPanel::BuyBtnClick}); }
    void Show(const Args& args) override;
    void UpdateText() override;

private:
    void BuyBtnClick();

    Ref<TextBlend> titleText;
    Ref<Image> detailImg;
    std::vector<Picture> detailSprites;  // by EGift
    Ref<BagList> content;
    Ref<PriceTag> price;
    Ref<ButtonPro> buyBtn;
    GoodsInfo curGoodsInfo;
    FIELDS(StoreDetailPanel, titleText, detailImg, detailSprites, content, price, buyBtn)
};

}  // namespace store
