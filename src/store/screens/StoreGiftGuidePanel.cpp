#include "store/screens/StoreGiftGuidePanel.h"

#include "doors/StorePanels.h"
#include "platform/language/I18n.h"
#include "store/core/PriceOfRest.h"
#include "store/core/StoreEvents.h"
#include "store/core/StoreGiftPopManager.h"
#include "store/core/StoreManager.h"

namespace store {

COMPONENT(StoreGiftGuidePanel)

namespace {

constexpr float UNMEANT_SECONDS = 0.5f;

struct Look {
    const char* name = nullptr;  // for analytics
    int picture = 0;
    const char *titleKey = "", *detailKey = "";
};

Look LookOf(const GoodsInfo& row) {
    if (row.type == EGoodsType::waiterGift)
        return {"waiter", row.goodsType >= 3 && row.goodsType <= 6 ? row.goodsType + 1 : 3, "Shop_servicer_packet", "Shop_servicer_dec"};
    if (row.type == EGoodsType::furniture) return {"furniture", 8, "Shop_text_furnitureSuit", "Shop_furnituresuit"};
    if (row.Is(EGift::apGift)) return {"staminagift", 2, "Shop_nostamina", "Shop_nostamina2"};
    if (row.Is(EGift::noads)) return {"noads", 1, "Shop_noad", "Shop_noad2"};
    if (row.Is(EGift::bag_decode)) return {"bag_decode", 0, "Shop_case"};
    return {};
}

std::string HintsAndEnergyIn(const GoodsInfo& bag) {
    std::string text;
    for (auto [type, amount] : StoreManager::GoodsBagInfoPair(bag.id)) {
        bool isFirst = text.empty();
        if (type == ERewardType::tip) text += I18n::GetFormattedText("Main_text_hint", {amount});
        if (type == ERewardType::ap) text += I18n::GetFormattedText("Main_text_stamina", {amount});
        if (isFirst) text += " ";
    }
    return text;
}

}  // namespace

// It comes unasked, so a tap that was meant for what lay there before buys nothing.
void StoreGiftGuidePanel::Show(const Args& args) {
    std::tie(curGoodsInfo) = STORE_GIFT_GUIDE_PANEL.Read(args);
    StoreGiftPopManager::I().Shown(curGoodsInfo);
    DialogPanel::Show(args);
    buyBtn->interactable = false;
    Tween::Delay(this, UNMEANT_SECONDS).OnComplete({this, [this] { buyBtn->interactable = true; }});
}

void StoreGiftGuidePanel::UpdatePanel() {
    Look look = LookOf(curGoodsInfo);
    if (look.name) StoreEvents::Popup(look.name);
    detailImg->SetPicture(sprites.at(look.picture));
    dCost = PriceOfRest(curGoodsInfo).value_or(0);
    price->ShowPrice(curGoodsInfo, dCost);
    price->ShowDiscount(curGoodsInfo.off);
    content->Show(curGoodsInfo);
    UpdateText();
}

void StoreGiftGuidePanel::UpdateText() {
    Look look = LookOf(curGoodsInfo);
    titleText->SetText(I18n::GetTextOrNull(look.titleKey).value_or(""));
    detailText->SetText(curGoodsInfo.Is(EGift::bag_decode) ? HintsAndEnergyIn(curGoodsInfo)
                                                           : I18n::GetTextOrNull(look.detailKey).value_or(""));
}

void StoreGiftGuidePanel::BuyBtnClick() {
    if (const char* name = LookOf(curGoodsInfo).name) StoreEvents::Click(std::string("go_") + name);
    StoreManager::Payment(curGoodsInfo.type, curGoodsInfo.goodsType, true, dCost, {}, {this, [this](bool paid) {
        if (paid) Close();
    }});
}

}  // namespace store
