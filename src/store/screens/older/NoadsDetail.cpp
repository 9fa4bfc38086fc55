/*
 * Dresses one wide card for any of the five offers in CARDS. Init picks the row, arranges the
 * parts and ends in OnRefreshText, which writes the texts and, through RefreshInfo, the price. The
 * advert card uses adButton in place of button and listens for videos until OnHide. The daily card
 * is also watched in OnUpdate, as it changes to a countdown once claimed and back again later.
 */
#include "store/screens/older/NoadsDetail.h"

#include <algorithm>

#include "framework/base/Common.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/OlderGoods.h"
#include "store/core/StoreManager.h"

namespace store {

namespace {

using namespace Common;

// What sets one offer apart. An amount of 0 means that no number is shown.
struct Card {
    GoodsEnum goods;
    int look;  // among the colours
    const char* titleKey;
    int amount;
};
constexpr Card CARDS[] = {{GoodsEnum::gift, 0, "Shop_title_freshman", 0},
                          {GoodsEnum::diamond_1, 1, "Shop_text_freeDiamond", GOODS_VALUES_A[0]},
                          {GoodsEnum::diamond_daily, 1, "Shop_text_freeDiamond", GOODS_VALUE_DIAMOND_DAILY},
                          {GoodsEnum::apGift, 2, "Shop_text_staminaFor", GOODS_VALUE_APGIFT},
                          {GoodsEnum::noads, 3, "Shop_text_noAD1", 0}};
// The goods must have a row in CARDS, as the result of the search is used without a check for the
// end.
const Card& CardOf(GoodsEnum goods) { return *std::ranges::find(CARDS, goods, &Card::goods); }

constexpr Color WHITE{1, 1, 1, 1}, INK{0.23f, 0.17f, 0.32f, 1};

}  // namespace

COMPONENT(NoadsDetail)

void NoadsDetail::Init(GoodsEnum goods) {
    SetGoods(goods);
    const Card& card = CardOf(goods);
    bool isGift = goods == GoodsEnum::gift, isAdvert = goods == GoodsEnum::diamond_1;
    // The starter gift and the diamonds for an advert take the large layout, the one with a guide
    // text; OnRefreshText fills that text for the same two.
    LayOut(isGift || isAdvert);
    bgImg->SetColor(bgCols.at(card.look));
    for (auto& text : {titleText, guideText}) text->SetColor(isGift ? INK : WHITE);
    offMark->SetActive(isGift);
    hotMark->SetActive(goods == GoodsEnum::apGift);
    redMark->SetActive(goods == GoodsEnum::diamond_daily);
    giftGizmosObj->SetActive(isGift);
    detailImg->node->SetActive(!isGift);
    if (isGift) ShowGift();
    else detailImg->SetPicture(detailSprites.at(card.look - 1));
    numText->node->SetActive(card.amount > 0);
    numText->SetText("+" + std::to_string(card.amount));
    // Picture 0 for the gift, 1 for the others; a claimed daily card gets 2 in OnUpdate.
    buyBtnImg->SetPicture(buyBtnSprites.at(!isGift));
    button->node->SetActive(!isAdvert);
    adButton->node->SetActive(isAdvert);
    if (isAdvert) {
        adButton->Init("Shop_button_get", "Case_text_adloading", {this, [this] { BtnClick(); }}, true);
        StoreManager::AdvertInStore(EGoodsType::diamond, true).Offered();
        SDKManager::AddIncentiveListener({this, &NoadsDetail::UpdateBtn}, true);  // after the button, so that it has the last word
    }
    OnRefreshText();
}

// Sets each of these places and sizes for both layouts, so a card that is used again for another
// offer keeps nothing of the last one.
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
    // Texts with numbers are put together again here, so a change of language or of today's advert
    // count shows after the next call.
    if (curType == GoodsEnum::gift) guideText->SetText(StarterGiftText());
    if (curType == GoodsEnum::diamond_1)
        guideText->SetText(
            I18n::GetFormattedText("Shop_text_limited", {ADTIMES_PER_DAY, StoreManager::PurchasesTokenData().adTimes, ADTIMES_PER_DAY}));
    RefreshInfo();
}

void NoadsDetail::RefreshInfo() {
    bool isFree = curType == GoodsEnum::diamond_daily;
    // The daily diamonds cost nothing and get a label in place of a price.
    btnText->SetText(isFree ? I18n::GetText("Shop_button_get") : StoreManager::MoneyPrice(IdOf(curType)));
}

// Whether a video is ready doesn't matter here: ADButton has already drawn that, and this greys
// the button when today's diamonds are used up.
void NoadsDetail::UpdateBtn(bool) {
    if (StoreManager::DiamondsUsedUp()) adButton->Effect(false);
}

// Runs on for the daily card while delayGift is set, that is, while it waits for the new day.
void NoadsDetail::OnUpdate() {
    if (curType != GoodsEnum::diamond_daily || !StoreManager::PurchasesTokenData().delayGift) return;
    btnText->SetText(StoreManager::TimeToNewDay());
    // Asked a second time, after TimeToNewDay: if the flag has gone meanwhile, Init brings back
    // the label, the picture and the red mark, and the lines below must not undo that.
    if (!StoreManager::PurchasesTokenData().delayGift) return Init(curType);
    buyBtnImg->SetPicture(buyBtnSprites.at(2));
    redMark->SetActive(false);
}

// Runs for any offer, though just the advert card has added the listener.
void NoadsDetail::OnHide() { SDKManager::RemoveIncentiveListener({this, &NoadsDetail::UpdateBtn}); }

}  // namespace store
