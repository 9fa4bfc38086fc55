#include "hotel/screens/decoration/FurnitureSuitOption.h"

#include <fmt/format.h>

#include "engine/scene/Node.h"
#include "framework/base/GoodsTables.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"
#include "store/core/PriceOfRest.h"
#include "store/core/StoreManager.h"

namespace hotel {

COMPONENT(FurnitureSuitOption)

void FurnitureSuitOption::Started() {
    thisBtn->onClick.Add({this, [this] {
        if (unlockFlag) suitClickCall(*this);
    }});
}

std::span<const char* const> FurnitureSuitOption::Pieces() const { return Common::FurnitureSuit(EFurniture(CurGoodsInfo.goodsType)); }

void FurnitureSuitOption::InitDisplay(const std::string& goods, Action<FurnitureSuitOption&> chosen) {
    CurGoodsInfo = *store::StoreManager::GoodsInfoWithID().Get(goods);
    suitClickCall = std::move(chosen);
    node->SetName(goods);
    detailImg->SetPicture(suitSprites.at(CurGoodsInfo.goodsType));
    nameText->SetText(I18n::GetText(Utils::GetFurnitureSuitKey(EFurniture(CurGoodsInfo.goodsType))));
    offText->SetText(fmt::format("-{:g}%", CurGoodsInfo.off * 100));

    std::optional<int> price = store::PriceOfRest(CurGoodsInfo);
    Unlock(!price);
    if (!price) return;
    diamondBtn->Init(*price, "Hotel_button_create",
                     {this,
                      [this, price] {
        store::StoreManager::Payment(CurGoodsInfo.type, CurGoodsInfo.goodsType, false, *price, {},
                                     {this, &FurnitureSuitOption::BuyResultCall});
    }},
                     true);
}

void FurnitureSuitOption::Unlock(bool unlocked) {
    constexpr float NAME_ABOVE_PRICE = 58;
    unlockFlag = unlocked;
    diamondBtn->node->SetActive(!unlocked);
    offImg->SetActive(!unlocked && CurGoodsInfo.off > 0);
    nameText->node->SetAnchoredY(unlocked ? 0 : NAME_ABOVE_PRICE);
    Focus(unlocked ? OptionState::unlock : OptionState::lock);
}

void FurnitureSuitOption::Focus(OptionState state, bool allApplied) {
    Dress(state);
    useMarkObj->SetActive(allApplied);
}

void FurnitureSuitOption::BuyResultCall(bool paid) {
    if (!paid) return;
    Unlock(true);
    UIPanelManager::I().Notification(HotelDisplay_RefreshDiamond);
}

}  // namespace hotel
