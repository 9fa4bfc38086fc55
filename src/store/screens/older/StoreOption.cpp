/*
 * Shows a pack or a suit with its price, discount and, for the three advert goods, the state of
 * the video. InitDisplay stores the goods and the cost first, since the later steps and the tap
 * read them. An advert cell then follows three sources: the video listener, the wait between
 * diamonds and the daily count, which OnUpdate compares with the one last drawn.
 */
#include "store/screens/older/StoreOption.h"

#include <algorithm>

#include "framework/base/Common.h"
#include "platform/language/CorvaneSDKTextUtils.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/Currency.h"
#include "store/core/OlderGoods.h"
#include "store/core/StoreManager.h"

namespace store {

COMPONENT(StoreOption)

using CorvaneSDKTextUtils::Format;

void StoreOption::InitDisplay(GoodsEnum goods, bool inMainStore, int price, Action<> tooFewDiamonds) {
    // Comes first, because IsAdvert and IsSuit go by curType.
    SetGoods(goods);
    mainStore = inMainStore;
    diamondCost = price > 0 ? price : Common::GOODS_COST_A[Utils::Index(goods)];
    callBack = std::move(tooFewDiamonds);
    priceText->node->SetActive(!IsAdvert());
    adObj->SetActive(IsAdvert());
    bgImg->SetPicture(bgSprites.at(PLAIN));
    gizmos->node->SetActive(!IsSuit());
    suit->SetActive(IsSuit());
    themeMarkBgImg->SetActive(goods >= GoodsEnum::fur_kb_1);
    if (IsSuit()) detailImg->SetPicture(detailSprites.at(static_cast<size_t>(SuitOf(goods))));
    else ShowPack();
    ShowDiscount();
    OnRefreshText();
    RefreshPrice();
}

void StoreOption::ShowPack() {
    // The goods must lie in one of the ranges of OLDER_GOODS, as the result is used without a
    // check.
    EGoodsType kind = std::ranges::find_if(OLDER_GOODS, [&](auto& goods) { return goods.Has(curType); })->kind;
    int amount = StoreManager::GetAmount(curType);
    gizmos->Init(Currency::Of(kind)->pop, kind == EGoodsType::coin ? Value(BigNum(amount)) : Value(amount), false, curType);
    if (!IsAdvert()) return;
    // The wait between two adverts writes into the label, and concerns just the diamonds.
    if (kind == EGoodsType::diamond) StoreManager::AddDiamondPerTimmerAction({this, &StoreOption::DiamondPerTimmer});
    StoreManager::AdvertInStore(kind, mainStore).Offered();
    SDKManager::AddIncentiveListener({this, &StoreOption::UpdateBtn}, true);
}

void StoreOption::ShowDiscount() {
    int off = Common::GOODS_OFF_A[Utils::Index(curType)];
    offImg->node->SetActive(off > 0);
    // Each limit reached adds one to the index: 0 below OFF_MID, 1 from there, 2 from OFF_MAX on.
    // So three colours are needed.
    offImg->SetColor(offMarkCols.at((off >= Common::OFF_MID) + (off >= Common::OFF_MAX)));
    offText->SetText(Format(Common::STORE_OFF_FORMAT, {off}));
}

void StoreOption::OnRefreshText() {
    if (IsSuit()) furnitureText->SetText(I18n::GetText(Utils::GetFurnitureSuitKey(curType)));
    if (IsAdvert()) UpdateBtn(SDKManager::HasIncentiveVideo());
}

void StoreOption::RefreshPrice() {
    // A cost in diamonds comes first; goods without one are sold for money, except the adverts,
    // whose price is hidden.
    if (diamondCost > 0) priceText->SetText(Format(Common::DIAMOND_TEXT_FORMAT, {BigNum(diamondCost)}));
    else if (!IsAdvert()) priceText->SetText(StoreManager::MoneyPrice(IdOf(curType)));
}

void StoreOption::UpdateBtn(bool ready) {
    bool limited = curType == GoodsEnum::diamond_1;
    // Stored before the early return below; otherwise OnUpdate would see a difference and refresh
    // in each frame of the wait.
    advertsShown = StoreManager::PurchasesTokenData().adTimes;
    // Leaves the label alone, as OnUpdate writes the countdown there.
    if (limited && StoreManager::DiamondsUsedUp()) return bgImg->SetPicture(bgSprites.at(NOT_READY));
    std::string label = I18n::GetText(ready ? "Shop_button_get" : "Case_text_adloading");
    adText->SetText(limited && ready ? StoreManager::WithDiamondCount(label) : label);
    bgImg->SetPicture(bgSprites.at(ready ? READY : NOT_READY));
}

void StoreOption::OnUpdate() {
    if (curType != GoodsEnum::diamond_1) return;
    if (StoreManager::DiamondsUsedUp()) adText->SetText(StoreManager::TimeToNewDay());
    // If the count goes from 2 to 3, this redraws once: UpdateBtn stores the 3 and the next frame
    // finds them equal.
    if (advertsShown != StoreManager::PurchasesTokenData().adTimes) OnRefreshText();
}

void StoreOption::OnHide() {
    // Done for packs and suits alike, so a cell needn't remember what it had added.
    SDKManager::RemoveIncentiveListener({this, &StoreOption::UpdateBtn});
    StoreManager::RemoveDiamondPerTimmerAction({this, &StoreOption::DiamondPerTimmer});
}

}  // namespace store
