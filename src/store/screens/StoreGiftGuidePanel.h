#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "store/goods/BagContentView.h"
#include "store/goods/PriceTag.h"

namespace store {

// Offers one of the store's goods, and closes once it is bought. StoreGiftPopManager knows when.
class StoreGiftGuidePanel : public DialogPanel {
public:
    void OnStart() override { buyBtn->onClick.Add({this, &StoreGiftGuidePanel::BuyBtnClick}); }
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;

private:
    void Close() override { HideThis(true); }
    void BuyBtnClick();

    Ref<TextBlend> titleText, detailText;
    Ref<Image> detailImg;
    std::vector<Picture> sprites;  // the case bag, no adverts, energy, the last five teams of waiters, furniture
    Ref<BagList> content;
    Ref<PriceTag> price;
    Ref<ButtonPro> buyBtn;

    GoodsInfo curGoodsInfo;
    int dCost = 0;
    FIELDS(StoreGiftGuidePanel, titleText, detailText, detailImg, sprites, content, price, buyBtn)
};

}  // namespace store
