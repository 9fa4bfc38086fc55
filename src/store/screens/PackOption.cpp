#include "store/screens/PackOption.h"

#include "doors/Hotel.h"
#include "framework/base/Common.h"
#include "framework/modules/ModuleManager.h"
#include "platform/language/I18n.h"
#include "store/core/StoreRecords.h"

namespace store {

COMPONENT(PackView)

void PackView::Show(const GoodsInfo& row, BigNum coins) {
    constexpr float TOP = 30, TOP_BELOW_MARK = 74;
    bool isCoins = row.type == EGoodsType::coin;
    auto& pictures = isCoins ? coinSps : row.type == EGoodsType::ap ? apSps : row.type == EGoodsType::tip ? tipSps : diamondSps;
    std::string amount = "+" + std::to_string(row.value);
    gizmoImg->SetPicture(pictures.at(std::min<size_t>(row.goodsType, pictures.size() - 1)));
    gizmoText->SetText(isCoins ? "≈" + coins.ToString() : amount);
    coinText->node->SetActive(isCoins);
    bool paysDouble = StoreRecords::PaysDouble(row);
    resOffMarkRect->SetActive(paysDouble);
    resValueText->SetText(amount);
    Node& goods = *gizmoImg->node;
    goods.SetOffsets(goods.OffsetMin(), {goods.OffsetMax().x, paysDouble ? -TOP_BELOW_MARK : -TOP});
}

void PackView::RefreshText(const GoodsInfo& row) {
    if (row.type == EGoodsType::coin) coinText->SetText(I18n::GetFormattedText("Shop_text_coinincome", {row.value}));
}

void PackOption::Dress() {
    if (curGoodsInfo.type == EGoodsType::coin)
        coinReward = ModuleManager::I().Invoke(MSG_Hotel_ProfitOfSeconds, curGoodsInfo.value * Common::SECONDS_PER_HOUR);
    pack->Show(curGoodsInfo, coinReward);
    price->ShowDiscount(StoreRecords::PaysDouble(curGoodsInfo) ? 0 : curGoodsInfo.off);
}

}  // namespace store
