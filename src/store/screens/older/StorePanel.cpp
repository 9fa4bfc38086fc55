/*
 * Fills one StoreList from two pools, wide offer cards and options, and lets three tabs scroll it.
 * UpdatePanel clears and fills the list, registers for changes in the goods and then goes to the
 * section asked for. Sold goods leave through RemoveSold while the panel is open. OnHide gives the
 * cells back and takes off the same three callbacks, so these two methods must be kept in step.
 */
#include "store/screens/older/StorePanel.h"

#include <algorithm>

#include "doors/Hotel.h"
#include "doors/Main.h"
#include "doors/StorePanels.h"
#include "framework/base/Common.h"
#include "framework/base/FestivalManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"
#include "store/core/OlderGoods.h"
#include "store/core/StoreManager.h"

namespace store {

namespace {

// In the order of subBtns, which needs a button for each of these.
constexpr StoreType TABS[] = {StoreType::Gift, StoreType::Diamond, StoreType::Tips};

bool IsXmas() { return FestivalManager::Current() == EFestival::Xmas; }

// In diamonds. A suit costs less for each piece that the hotel has, and isn't sold once it has them all.
std::optional<int> GoodsEnumPrice(GoodsEnum goods) {
    // The goods before fur_xy go by the table alone; a price of 0 is still a price, and just an
    // empty answer keeps goods out of the list.
    int price = Common::GOODS_COST_A[Utils::Index(goods)];
    if (goods < GoodsEnum::fur_xy) return price;
    auto pieces = Common::FurnitureSuit(SuitOf(goods));
    auto unlocked = std::ranges::count_if(
        pieces, [](const char* piece) { return ModuleManager::I().Invoke(MSG_Hotel_FurnitureOffer, piece).unlocked; });
    if (StoreManager::Owns(goods) || unlocked == std::ssize(pieces)) return {};
    // With three pieces unlocked, the suit costs three times DIAMOND_PER_FURNITURE less than in
    // the table.
    return price - static_cast<int>(unlocked) * Common::DIAMOND_PER_FURNITURE;
}

}  // namespace

COMPONENT(StorePanel)

void StorePanel::OnAwake() {
    // IsShown is asked too, so the end of a fake hide doesn't bring up a panel that has been
    // closed.
    On(Store_fakeHide, {this, [this](bool hide) { node->SetActive(IsShown() && !hide); }});
}

void StorePanel::OnStart() {
    for (size_t tab = 0; tab < std::size(TABS); ++tab) subBtns.at(tab)->onClick.Add({this, [this, tab] { ChangeType(TABS[tab], false); }});
}

void StorePanel::InitLayout() {
    constexpr float RECT_TOP = 310, BOT_MAX = 100;
    UIPanelBase::InitLayout();
    // The list starts below the tabs and the safe area: with 40 for the latter, the top edge moves
    // down by 350.
    operateRect->SetOffsets({}, {0, -RECT_TOP - UIPanelManager::I().GetSafeAreaTop()});
    // Room at the end of the list, so that the last cells can be scrolled clear of the bar at the
    // bottom.
    AllLayout->padding.bottom = static_cast<int>(UIPanelManager::I().MAIN_BOTTOM_HEIGHT() + BOT_MAX);
    AllLayout->Rebuild();
}

void StorePanel::Show(const Args& args) {
    std::tie(targetType) = STORE_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void StorePanel::UpdatePanel() {
    operateBgImg->SetPicture(opeBgSps.at(IsXmas()));
    fesObjs_Xmas->SetActive(IsXmas());
    bgImg->SetColor(Common::COL_BG());
    StoreManager::CheckDaily();
    Clear();
    Fill();
    StoreManager::RegisterGoodsRefreshCall({list.Get(), &StoreList::RefreshInfo});
    StoreManager::RegisterDetailRefreshCall({this, &StorePanel::RemoveSold});
    StoreManager::RegisterFurnitureRefreshCall({this, &StorePanel::RemoveSold});
    // Forgets the tab of the last visit; otherwise ChangeType would take the same type for no
    // change and not scroll.
    curType = StoreType::None;
    // Starts at the top at once; ChangeType then moves on from there to another section, without
    // the hard jump.
    list->FocusOn(EGoodsType::gift, true);
    ChangeType(targetType, targetType == StoreType::Gift);
    SDKManager::OnEventQv_StoreShow();
}

void StorePanel::OnHide() {
    Clear();
    StoreManager::UnRegisterGoodsRefreshCall({list.Get(), &StoreList::RefreshInfo});
    StoreManager::UnRegisterDetailRefreshCall({this, &StorePanel::RemoveSold});
    StoreManager::UnRegisterFurnitureRefreshCall({this, &StorePanel::RemoveSold});
    ModuleManager::I().Notification(MSG_Main_dealFurnitureStar);
}

// ---- the list ----

void StorePanel::Clear() {
    // The cells go back before the sections they sit in, as StoreList::Clear expects.
    detailPool.ReturnAll();
    optionPool.ReturnAll();
    list->Clear();
}

void StorePanel::Fill() {
    for (GoodsEnum offer : {GoodsEnum::gift, GoodsEnum::apGift, GoodsEnum::noads})
        if (!StoreManager::Owns(offer)) detailPool.Take(detailPrefab, list->Holder(EGoodsType::gift, false)).Init(offer);
    // The last one is included. The step adds one to the number, so the values of GoodsEnum from
    // first to last must have no gaps.
    for (auto& [first, last, kind, firstRow] : OLDER_GOODS)
        for (GoodsEnum goods = first; goods <= last; goods = GoodsEnum(static_cast<int>(goods) + 1))
            if (auto price = GoodsEnumPrice(goods))
                optionPool.Take(optionPrefab, list->Holder(kind, true)).InitDisplay(goods, true, *price, {});
    list->Filled();
}

// Takes out the cells first, since RemoveEmpty judges a section by whether a StoreCell is left in
// it.
void StorePanel::RemoveSold() {
    auto isSold = [](const OlderCell& cell) { return StoreManager::Owns(cell.Goods()); };
    detailPool.ReturnIf(isSold);
    optionPool.ReturnIf(isSold);
    list->RemoveEmpty();
}

// ---- tabs ----

void StorePanel::ChangeType(StoreType type, bool hard) {
    ResetBtnRect(type);
    // The tabs are drawn anew in any case, but the list moves just for a change of type: a tap on
    // the current tab doesn't scroll back.
    if (std::exchange(curType, type) != type) list->FocusOn(SectionOf(type).goods, hard);
}

// A type without a tab, such as Coins, leaves the three unfocused, while the list still goes to
// its section.
void StorePanel::ResetBtnRect(StoreType focused) {
    constexpr Vec2 focu_Size{289, 118}, unFocu_Size{216, 90};
    for (size_t tab = 0; tab < std::size(TABS); ++tab) {
        bool on = TABS[tab] == focused;
        Node& button = *subBtns.at(tab)->node;
        button.Get<Image>()->SetPicture((IsXmas() ? xmasSprites : sprites).at(!on));
        button.SetSize(on ? focu_Size : unFocu_Size);
        button.GetInTree<TextBlend>()->SetColor(on ? focuCol : unFocuCol);
    }
}

}  // namespace store
