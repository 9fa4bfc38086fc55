#include "store/screens/StoreDetailOption.h"

#include "platform/language/I18n.h"
#include "store/core/StoreManager.h"

namespace store {

COMPONENT(StoreDetailOption)

void StoreDetailOption::Dress() {
    EGoodsType kind = curGoodsInfo.type;
    adButton->Init("Shop_button_get", "Case_text_adloading", {this, [this] { BtnClickCall(); }}, true);
    wait->SetEnabled(kind == EGoodsType::diamond);
    StoreManager::AdvertInStore(EGoodsType::diamond, true).Offered();  // analytics counts all three cells under this one
    size_t look = kind == EGoodsType::tip ? 1 : kind == EGoodsType::ap ? 2 : 0;
    bgImg->SetColor(bgCols.at(look));
    detailImg->SetPicture(detailSprites.at(look));
    titleText->SetColor(textCols.at(look));
    numText->SetText("+" + std::to_string(curGoodsInfo.value));
}

void StoreDetailOption::OnRefreshText() {
    bool isFree = curGoodsInfo.type == EGoodsType::diamond && StoreManager::HotelRVFreeFlag();
    freeBtn->node->SetActive(isFree);
    adButton->node->SetActive(!isFree);
    titleText->SetText(I18n::GetText(isFree ? "Shop_freedia" : "Shop_text_freeDiamond"));
}

void StoreDetailOption::FreeBtnClick() { StoreManager::ClaimFreeDiamonds(curGoodsInfo.value); }

}  // namespace store
