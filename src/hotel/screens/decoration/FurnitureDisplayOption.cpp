#include "hotel/screens/decoration/FurnitureDisplayOption.h"

#include "engine/scene/Node.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/BigNum.h"
#include "hotel/economy/HotelResources.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(FurnitureDisplayOption)

FurnitureDisplayOption::Prices FurnitureDisplayOption::PricesOf(const FurnitureDisplayData& piece) {
    auto unlock = HotelCrossResources::GetFurnitureUnLockData(piece.ID);
    if (!unlock || unlock->limitType != 1) return {};
    if (ABTestManager::Hotel_RES()) {
        auto sale = Lookup(HotelCrossResources::FurnSaleInfoPairRES(), piece.ID);
        return sale ? sale->CostByType : Prices();
    }
    const FurnitureSaleInfo& sale = Lookup(HotelCrossResources::FurnSaleInfoPair(), piece.type);
    Prices prices;
    for (ECostType way : {ECostType::incentive, ECostType::diamond})
        if (HasFlag(sale.costType, way)) prices[way] = sale.costValue;
    return prices;
}

void FurnitureDisplayOption::Started() { thisBtn->onClick.Add(Click(ECostType::free)); }

Action<> FurnitureDisplayOption::Click(ECostType way) {
    return {this, [this, way] { BtnClickCall(curDisplayData, way); }};
}

void FurnitureDisplayOption::InitDisplay(Piece piece) {
    curDisplayData = std::move(piece);
    node->SetName(ID());
    detailImg->SetPicture(HotelResources::I().GetStampSpriteFurniture(curDisplayData->stamp));
}

void FurnitureDisplayOption::Focus(OptionState state) {
    constexpr float DETAIL_POSY = 17;
    bool locked = state == OptionState::lock;
    Dress(state, DETAIL_POSY);
    nameText->SetText(I18n::GetText(curDisplayData->nameKey));
    detailText->SetText(I18n::GetText(curDisplayData->detailKey));
    detailText->node->SetActive(!locked);
    starText->node->SetActive(locked);
    btnConObj->SetActive(locked);
    if (locked) ShowPrices();
}

void FurnitureDisplayOption::ShowPrices() {
    constexpr const char* UNLOCK_TEXT = "Hotel_button_create";
    using enum ECostType;
    auto unlock = HotelCrossResources::GetFurnitureUnLockData(ID());
    starText->SetText(unlock ? "<sprite=0>+" + std::to_string(unlock->starReward) : "");

    Prices prices = PricesOf(*curDisplayData);
    adButton->node->SetActive(prices.contains(incentive));
    diamondBtn->node->SetActive(prices.contains(diamond));
    coinBtn->node->SetActive(prices.contains(coin));
    adButton->Init(UNLOCK_TEXT, "Case_text_adloading", Click(incentive), true);
    diamondBtn->Init(prices[diamond], UNLOCK_TEXT, Click(diamond), true);
    coinBtn->Init(prices[coin], UNLOCK_TEXT, Click(coin), true);
    coinValueText->SetText(BigNum(prices[coin]).ToString());
}

}  // namespace hotel
