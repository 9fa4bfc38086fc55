#include "store/screens/StoreDetailPanel.h"

#include "doors/StorePanels.h"
#include "store/core/StoreManager.h"
#include "store/goods/StoreDetailMultiOption.h"

namespace store {

COMPONENT(StoreDetailPanel)

void StoreDetailPanel::Show(const Args& args) {
    std::tie(curGoodsInfo) = STORE_DETAIL_PANEL.Read(args);
    detailImg->SetPicture(detailSprites.at(curGoodsInfo.goodsType));
    price->ShowPrice(curGoodsInfo, curGoodsInfo.Price());
    price->ShowDiscount(curGoodsInfo.off);
    DialogPanel::Show(args);
}

void StoreDetailPanel::UpdateText() {
    titleText->SetText(GiftTitle(curGoodsInfo));
    content->Show(curGoodsInfo);
}

void StoreDetailPanel::BuyBtnClick() {
    StoreManager::Payment(curGoodsInfo.type, curGoodsInfo.goodsType, true, 0, {}, {this, [this](bool paid) {
        if (paid) Close();
    }});
}

}  // namespace store
