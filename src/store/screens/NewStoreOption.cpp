#include "store/screens/NewStoreOption.h"

#include "framework/base/Utils.h"
#include "platform/language/I18n.h"

namespace store {

COMPONENT(NewStoreOption)

void NewStoreOption::Dress() {
    PackOption::Dress();
    bool isSuit = curGoodsInfo.type == EGoodsType::furniture;
    pack->node->SetActive(!isSuit);
    suit->SetActive(isSuit);
    if (!isSuit) return;
    auto which = EFurniture(curGoodsInfo.goodsType);
    detailImg->SetPicture(detailSprites.at(std::min<size_t>(curGoodsInfo.goodsType, detailSprites.size() - 1)));
    themeLogoImg->node->Parent()->SetActive(which >= EFurniture::fur_kb_1);
    themeLogoImg->SetPicture(themeLogoSps.at(which >= EFurniture::fur_sea_guest_1));
}

void NewStoreOption::OnRefreshText() {
    PackOption::OnRefreshText();
    if (suit->IsActive()) furnitureText->SetText(I18n::GetText(Utils::GetFurnitureSuitKey(EFurniture(curGoodsInfo.goodsType))));
}

}  // namespace store
