#include "store/screens/older/NoadsDetail.h"

#include <algorithm>

#include "framework/base/Common.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"

namespace store {

namespace {

using namespace Common;

struct Card {
    GoodsEnum goods;
    int look;  // among the colours
    const char *titleKey, *productId;
    int amount;
};
constexpr Card CARDS[] = {{GoodsEnum::gift, 0, "Shop_title_freshman", GOODS_GIFT, 0},
                          {GoodsEnum::diamond_1, 1, "Shop_text_freeDiamond", nullptr, 15},
                          {GoodsEnum::diamond_daily, 1, "Shop_text_freeDiamond", nullptr, GOODS_VALUE_DIAMOND_DAILY},
                          {GoodsEnum::apGift, 2, "Shop_text_staminaFor", GOODS_AP_GIFT, GOODS_VALUE_APGIFT},
                          {GoodsEnum::noads, 3, "Shop_text_noAD1", GOODS_NOADS, 0}};

const Card& CardOf(GoodsEnum goods) {
    auto* found = std::ranges::find(CARDS, goods, &Card::goods);
    return found == std::end(CARDS) ? CARDS[0] : *found;
}

constexpr Color WHITE{1, 1, 1, 1}, INK{0.23f, 0.17f, 0.32f, 1};

}  // namespace

COMPONENT(NoadsDetail)

void NoadsDetail::Init(GoodsEnum goods) {
    SetGoods(goods);
    const Card& card = CardOf(goods);
    bool isGift = card.goods == GoodsEnum::gift, isAdvert = goods == GoodsEnum::diamond_1;
    LayOut(isGift || isAdvert);
    bgImg->SetColor(bgCols.at(card.look));
    offMark->SetActive(goods == GoodsEnum::gift);
    hotMark->SetActive(goods == GoodsEnum::apGift);
    redMark->SetActive(goods == GoodsEnum::diamond_daily);
    giftGizmosObj->SetActive(isGift);
    detailImg->node->SetActive(!isGift);
    if (isGift) ShowGift();
    else detailImg->SetPicture(detailSprites.at(card.look - 1));
    for (auto& text : {titleText, guideText}) text->SetColor(isGift ? INK : WHITE);
    numText->node->SetActive(card.amount > 0);
    numText->SetText("+" + std::to_string(card.amount));
    buyBtnImg->SetPicture(buyBtnSprites.at(!isGift));
    button->node->SetActive(!isAdvert);
    adButton->node->SetActive(isAdvert);
    if (isAdvert) {
        adButton->Init("", "", {this, [this] { BtnClick(); }}, false);
        StoreManager::AdvertInStore(EGoodsType::diamond, true).Offered();
        SDKManager::AddIncentiveListener({this, &NoadsDetail::UpdateBtn}, true);
    }
    OnRefreshText();
    RefreshPrice();
}

void NoadsDetail::LayOut(bool large) {
    struct Layout {
        float height;
        Vec2 titleSize, title, button, picture;
    };
    constexpr Layout LARGE{404, {425.5f, 65}, {-212.75f, 114}, {-280.5f, -104}, {258, 0}},
        NORMAL{280, {596.5f, 115}, {165.75f, 67.5f}, {12.5f, -49}, {-332, 0}};
    const Layout& layout = large ? LARGE : NORMAL;
    node->SetHeight(layout.height);
    titleText->node->SetSize(layout.titleSize);
    titleText->node->SetAnchoredPosition(layout.title);
    guideText->node->SetActive(large);
    button->node->SetAnchoredPosition(layout.button);
    detailImg->node->SetAnchoredPosition(layout.picture);
}

void NoadsDetail::ShowGift() {
    gizmos_diamond->Init(LevelRewardType::diamond, GIFT_DIAMOND);
    gizmos_tip->Init(LevelRewardType::hint, GIFT_TIPS);
    gizmos_coin->Init(LevelRewardType::coin, GIFT_COINS);
    gizmos_ap->Init(LevelRewardType::stamina, GIFT_AP);
}

void NoadsDetail::OnRefreshText() {
    titleText->SetText(I18n::GetText(CardOf(curType).titleKey));
    if (curType == GoodsEnum::gift) guideText->SetText(StarterGiftText());
    if (curType == GoodsEnum::diamond_daily) RefreshPrice();
    if (curType == GoodsEnum::diamond_1)
        guideText->SetText(
            I18n::GetFormattedText("Shop_text_limited", {ADTIMES_PER_DAY, StoreManager::PurchasesTokenData().adTimes, ADTIMES_PER_DAY}));
}

void NoadsDetail::RefreshPrice() {
    const char* productId = CardOf(curType).productId;
    btnText->SetText(productId ? MoneyPrice(productId) : I18n::GetText("Shop_button_get"));
}

void NoadsDetail::UpdateBtn(bool ready) {
    if (AdvertsUsedUp()) adButton->Effect(false);
    else adText->SetText(I18n::GetText(ready ? "Shop_button_get" : "Case_text_adloading"));
}

void NoadsDetail::OnUpdate() {
    if (curType != GoodsEnum::diamond_daily || !StoreManager::PurchasesTokenData().delayGift) return;
    buyBtnImg->SetPicture(buyBtnSprites.at(2));
    btnText->SetText(TimeToNewDay());
    redMark->SetActive(false);
    if (!StoreManager::PurchasesTokenData().delayGift) Init(curType);
}

void NoadsDetail::OnHide() { SDKManager::RemoveIncentiveListener({this, &NoadsDetail::UpdateBtn}); }

}  // namespace store
