#include "store/screens/NewStoreOption.h"

#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"

namespace store {

COMPONENT(NewStoreOption)

namespace {

const char* HotelOf(EFurniture suit) {
    if (suit >= EFurniture::fur_sea_guest_1) return "Hotel_switch_title_seabed";
    return suit >= EFurniture::fur_kb_1 ? "Hotel_switch_title_terror" : "Hotel_switch_title_initial";
}

}  // namespace

void NewStoreOption::Started() {
    PackOption::Started();
    suit->onClick.Add({this, [this] {
        std::string hotel = I18n::GetText(HotelOf(EFurniture(curGoodsInfo.goodsType)));
        UIPanelManager::I().ShowTips(I18n::GetFormattedText("Shop_tip_suitHotel", {hotel}));
    }});
}

void NewStoreOption::Dress() {
    PackOption::Dress();
    bool isSuit = curGoodsInfo.type == EGoodsType::furniture;
    pack->node->SetActive(!isSuit);
    suit->node->SetActive(isSuit);
    if (!isSuit) return;
    auto which = EFurniture(curGoodsInfo.goodsType);
    detailImg->SetPicture(detailSprites.at(std::min<size_t>(curGoodsInfo.goodsType, detailSprites.size() - 1)));
    themeLogoImg->node->Parent()->SetActive(which >= EFurniture::fur_kb_1);
    themeLogoImg->SetPicture(themeLogoSps.at(which >= EFurniture::fur_sea_guest_1));
}

void NewStoreOption::OnRefreshText() {
    PackOption::OnRefreshText();
    if (suit->node->IsActive()) furnitureText->SetText(I18n::GetText(Utils::GetFurnitureSuitKey(EFurniture(curGoodsInfo.goodsType))));
}

}  // namespace store
