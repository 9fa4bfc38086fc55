/*
 * Dresses the wide cell from the row that InitDisplay of the base class has put into curGoodsInfo.
 * Dress sets the colours, pictures, contents, figure and price, and OnRefreshText the words. The
 * button handlers read the row at the time of the click, so they follow the cell when it is
 * dressed for another row.
 */
#include "store/goods/StoreDetailMultiOption.h"

#include "doors/StorePanels.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "store/goods/StoreGizmos.h"

namespace store {

COMPONENT(StoreDetailMultiOption)

std::string GiftTitle(const GoodsInfo& row) {
    // By the value of EGift; a null entry is a gift without a title.
    constexpr const char* KEYS[] = {nullptr,           "Shop_text_staminaFor", "Shop_text_noAD1", nullptr,   "Shop_freShman",
                                    "Shop_firstclass", "Shop_secondclass",     "Shop_case",       "Shop_VIP"};
    if (row.type == EGoodsType::waiterGift) return I18n::GetText("Shop_servicer_packet");
    auto gift = static_cast<size_t>(row.goodsType);
    // The bound is tested before the table is read, and a null key never reaches GetText.
    return gift < std::size(KEYS) && KEYS[gift] ? I18n::GetText(KEYS[gift]) : "";
}

// Of what isn't a bag, and so has no icons to speak for it.
static std::string GiftGuide(const GoodsInfo& row) {
    if (row.type == EGoodsType::waiterGift) return I18n::GetText("Shop_servicer_dec");
    if (row.Is(EGift::apGift)) return I18n::GetText("Shop_nostamina2");
    if (row.Is(EGift::noads)) return I18n::GetText("Shop_text_noMoreAD");
    return row.Is(EGift::gift) ? StarterGiftText() : "";
}

void StoreDetailMultiOption::Started() {
    buyBtn->onClick.Add({this, [this] { BtnClickCall(); }});
    thisBtn->onClick.Add({this, [this] { UIPanelManager::I().ShowPanel(STORE_DETAIL_PANEL, curGoodsInfo); }});
}

void StoreDetailMultiOption::Dress() {
    size_t index = curGoodsInfo.goodsType;
    bool isWaiters = curGoodsInfo.type == EGoodsType::waiterGift;
    bool isQueens = curGoodsInfo.Is(EGift::bag_vip) && !DetectiveIsMan();
    // Gifts and teams of waiters are numbered separately, so the type picks the list first. A
    // woman's VIP bag takes the colour right after the man's.
    bgImg->SetColor((isWaiters ? bgColsWG : bgCols).at(index + isQueens));
    detailImg->SetPicture((isWaiters ? detailSprites_WG : detailSprites).at(index));
    thisBtn->interactable = curGoodsInfo.IsBag();
    gizmosCon->Show(curGoodsInfo);
    ShowFigure();
    // Uses diamondCost and not the row's own price, since the caller of InitDisplay may have set
    // another.
    price->ShowPrice(curGoodsInfo, diamondCost);
    price->ShowDiscount(curGoodsInfo.off);
}

void StoreDetailMultiOption::ShowFigure() {
    // `who` is the index of both this array and skeletonDatas, so the two must keep the same
    // order.
    constexpr const char* aniStrs[] = {"idle2", "idle", "animation", "animation"};
    std::optional<size_t> who;
    if (curGoodsInfo.Is(EGift::bag_lv1)) who = 0;
    if (curGoodsInfo.Is(EGift::bag_lv3)) who = 1;
    if (curGoodsInfo.Is(EGift::bag_vip)) who = DetectiveIsMan() ? 2 : 3;
    figure->node->SetActive(who.has_value());
    // For a row without a presenter the node is hidden by now, and the figure keeps its former
    // data.
    if (!who) return;
    figure->SetData(skeletonDatas.at(*who));
    figure->Play(aniStrs[*who], true);
}

void StoreDetailMultiOption::OnRefreshText() {
    titleText->SetText(GiftTitle(curGoodsInfo));
    guideText->SetText(GiftGuide(curGoodsInfo));
}

}  // namespace store
