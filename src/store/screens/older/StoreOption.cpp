#include "store/screens/older/StoreOption.h"

#include "framework/base/Common.h"
#include "framework/base/GoodsTables.h"
#include "framework/base/Utils.h"
#include "framework/player/UserManager.h"
#include "platform/language/CorvaneSDKTextUtils.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/Currency.h"
#include "store/core/StoreManager.h"

namespace store {

namespace {

using CorvaneSDKTextUtils::Format;
constexpr float HEIGHT_MIN = 320, HEIGHT_MAX = 394;

EGoodsType KindOf(GoodsEnum pack) {
    if (pack < GoodsEnum::tip_1) return EGoodsType::diamond;
    if (pack < GoodsEnum::ap_30) return EGoodsType::tip;
    return pack < GoodsEnum::coins_1 ? EGoodsType::ap : EGoodsType::coin;
}

}  // namespace

COMPONENT(StoreOption)

void StoreOption::InitDisplay(GoodsEnum goods, bool inMainStore, int price, Action<> tooFewDiamonds) {
    SetGoods(goods);
    mainStore = inMainStore;
    diamondCost = price > 0 ? price : Common::GOODS_COST_A[Utils::Index(goods)];
    callBack = std::move(tooFewDiamonds);
    node->SetHeight(IsSuit() ? HEIGHT_MAX : HEIGHT_MIN);
    priceText->node->SetActive(!IsAdvert());
    adObj->SetActive(IsAdvert());
    bgImg->SetPicture(bgSprites.at(0));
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
    EGoodsType kind = KindOf(curType);
    int amount = StoreManager::GetAmount(curType);
    gizmos->Init(Currency::Of(kind)->pop, kind == EGoodsType::coin ? Value(BigNum(amount)) : Value(amount), false, curType);
    if (!IsAdvert()) return;
    if (kind == EGoodsType::diamond) StoreManager::AddDiamondPerTimmerAction({this, &StoreOption::DiamondPerTimmer});
    StoreManager::AdvertInStore(kind, mainStore).Offered();
    SDKManager::AddIncentiveListener({this, &StoreOption::UpdateBtn}, true);
}

void StoreOption::ShowDiscount() {
    int off = Common::GOODS_OFF_A[Utils::Index(curType)];
    offImg->node->SetActive(off > 0);
    offImg->SetColor(offMarkCols.at((off >= Common::OFF_MID) + (off >= Common::OFF_MAX)));
    offText->SetText(Format(Common::STORE_OFF_FORMAT, {off}));
}

void StoreOption::OnRefreshText() {
    if (IsSuit()) furnitureText->SetText(I18n::GetText(Utils::GetFurnitureSuitKey(curType)));
    if (IsAdvert()) UpdateBtn(SDKManager::HasIncentiveVideo());
}

void StoreOption::RefreshPrice() {
    if (diamondCost > 0) priceText->SetText(Format(Common::DIAMOND_TEXT_FORMAT, {BigNum(diamondCost)}));
    else if (!IsAdvert()) priceText->SetText(MoneyPrice(Common::GoodsName(Utils::Index(curType))));
}

void StoreOption::UpdateBtn(bool ready) {
    bool limited = curType == GoodsEnum::diamond_1;
    advertsShown = StoreManager::PurchasesTokenData().adTimes;
    if (limited && AdvertsUsedUp()) return bgImg->SetPicture(bgSprites.at(2));
    std::string label = I18n::GetText(ready ? "Shop_button_get" : "Case_text_adloading");
    const char* withCount = UserManager::RTL() ? Common::ADTIMES_PER_DAY_FORMAT_AR : Common::ADTIMES_PER_DAY_FORMAT;
    adText->SetText(limited && ready ? Format(withCount, {label, advertsShown, Common::ADTIMES_PER_DAY}) : label);
    bgImg->SetPicture(bgSprites.at(ready ? 1 : 2));
}

void StoreOption::OnUpdate() {
    if (curType != GoodsEnum::diamond_1) return;
    if (AdvertsUsedUp()) adText->SetText(TimeToNewDay());
    if (advertsShown != StoreManager::PurchasesTokenData().adTimes) OnRefreshText();
}

void StoreOption::OnHide() {
    SDKManager::RemoveIncentiveListener({this, &StoreOption::UpdateBtn});
    StoreManager::RemoveDiamondPerTimmerAction({this, &StoreOption::DiamondPerTimmer});
}

}  // namespace store
