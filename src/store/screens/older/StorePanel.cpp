#include "store/screens/older/StorePanel.h"

#include <algorithm>

#include "doors/Hotel.h"
#include "doors/Main.h"
#include "doors/StorePanels.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Common.h"
#include "framework/base/FestivalManager.h"
#include "framework/base/GoodsTables.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/UserManager.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"
#include "store/screens/StoreSections.h"

namespace store {

namespace {

constexpr StoreType TABS[] = {StoreType::Gift, StoreType::Diamond, StoreType::Tips};

struct Shelf {
    StoreType section;
    GoodsEnum first, last;
};
constexpr Shelf SHELVES[] = {{StoreType::Diamond, GoodsEnum::diamond_1, GoodsEnum::diamond_4},
                             {StoreType::Tips, GoodsEnum::tip_1, GoodsEnum::tip_4},
                             {StoreType::Tips, GoodsEnum::tip_5, GoodsEnum::tip_7},
                             {StoreType::Ap, GoodsEnum::ap_30, GoodsEnum::ap_120},
                             {StoreType::Coins, GoodsEnum::coins_1, GoodsEnum::coins_5},
                             {StoreType::Furnitures, GoodsEnum::fur_xy, GoodsEnum::fur_kb_3}};

bool IsXmas() { return FestivalManager::Current() == EFestival::Xmas; }

bool OwnsOffer(GoodsEnum card) {
    if (card == GoodsEnum::gift) return StoreManager::PurchasesTokenData().gift;
    if (card == GoodsEnum::apGift) return StoreManager::PurchasesTokenData().apGift;
    return UserManager::UserData().noads || (ABTestManager::Hotel_RES() && StoreManager::StoreSaveData().noIncentive);
}

// In diamonds. A suit costs less for each piece that the hotel has, and nothing is asked for one that it has whole.
std::optional<int> GoodsEnumPrice(GoodsEnum goods) {
    int price = Common::GOODS_COST_A[Utils::Index(goods)];
    if (goods < GoodsEnum::fur_xy) return price;
    auto pieces = Common::FurnitureSuit(SuitOf(goods));
    auto unlocked = std::ranges::count_if(
        pieces, [](const char* piece) { return ModuleManager::I().Invoke(MSG_Hotel_FurnitureOffer, piece).unlocked; });
    if (StoreManager::Owns(SuitOf(goods)) || unlocked == std::ssize(pieces)) return {};
    return price - static_cast<int>(unlocked) * Common::DIAMOND_PER_FURNITURE;
}

}  // namespace

COMPONENT(StorePanel)

void StorePanel::OnAwake() {
    On(Store_fakeHide, {this, [this](bool hide) { node->SetActive(IsShown() && !hide); }});
}

void StorePanel::OnStart() {
    for (size_t tab = 0; tab < std::size(TABS); ++tab) subBtns.at(tab)->onClick.Add({this, [this, tab] { FocusOn(TABS[tab], false); }});
}

void StorePanel::InitLayout() {
    constexpr float RECT_TOP = 310, BOT_MAX = 100;
    UIPanelBase::InitLayout();
    operateRect->SetOffsets({}, {0, -RECT_TOP - UIPanelManager::I().GetSafeAreaTop()});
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
    StoreManager::RegisterGoodsRefreshCall({this, &StorePanel::RefreshShopInfo});
    StoreManager::RegisterDetailRefreshCall({this, &StorePanel::RefreshDetails});
    StoreManager::RegisterFurnitureRefreshCall({this, &StorePanel::RefreshFurnitureInfo});
    curType = StoreType::None;
    focus.To(*scrollRect, 0, true);
    FocusOn(targetType, targetType == StoreType::Gift);
    UpdateText();
    SDKManager::OnEventQv_StoreShow();
}

void StorePanel::UpdateText() {
    for (OlderCell* cell : Cells()) cell->OnRefreshText();
    for (auto& title : titlePool.Live()) title->OnRefreshText();
}

void StorePanel::OnUpdate() {
    const Node& view = scrollRect->Viewport();
    float upper = view.Position().y + view.Height() / 2, lower = upper - view.Height();
    for (OlderCell* cell : Cells()) {
        cell->OnUpdate();
        cell->Visible(upper, lower);
    }
    for (auto& title : titlePool.Live()) title->Visible(upper, lower);
}

void StorePanel::OnHide() {
    Clear();
    StoreManager::UnRegisterGoodsRefreshCall({this, &StorePanel::RefreshShopInfo});
    StoreManager::UnRegisterDetailRefreshCall({this, &StorePanel::RefreshDetails});
    StoreManager::UnRegisterFurnitureRefreshCall({this, &StorePanel::RefreshFurnitureInfo});
    ModuleManager::I().Notification(MSG_Main_dealFurnitureStar);
}

// ---- the list ----

void StorePanel::Clear() {
    detailPool.ReturnAll();
    optionPool.ReturnAll();
    titlePool.ReturnAll();
    groupPool.ReturnAll();
    groupList.clear();
    subTitles.clear();
}

void StorePanel::Fill() {
    for (GoodsEnum card : {GoodsEnum::gift, GoodsEnum::apGift, GoodsEnum::noads})
        if (!OwnsOffer(card)) detailPool.Take(detailPrefab, Holder(StoreType::Gift, false)).Init(card);
    for (auto [section, first, last] : SHELVES)
        for (GoodsEnum goods = first; goods <= last; goods = GoodsEnum(static_cast<int>(goods) + 1))
            if (auto price = GoodsEnumPrice(goods))
                optionPool.Take(optionPrefab, Holder(section, true)).InitDisplay(goods, true, *price, {});
}

Node* StorePanel::Holder(StoreType section, bool cell) {
    if (auto* group = groupList.Get(section)) return (*group)->Holder(cell);
    StoreLayoutGroup& group = groupPool.Take(groupPrefab, AllLayout->node);
    groupList[section] = &group;
    float width = scrollRect->Viewport().Width();
    if (section == StoreType::Gift) {
        group.InitDisplay(width, groupCols.at(0), StoreLayoutGroup::GROUP_TYPE_GIFT);
    } else {
        LayoutTitle& title = titlePool.Take(titlePrefab, group.Holder(false));
        title.InitDisplay(std::ranges::find(STORE_SECTIONS, section, &StoreSection::asked)->titleKey);
        title.SetTextColor(0);  // white, on these dark sections
        subTitles[section] = &title;
        group.InitDisplay(width, groupCols.at(subTitles.size() % 2),
                          section == StoreType::Furnitures ? StoreLayoutGroup::GROUP_TYPE_MAX : StoreLayoutGroup::GROUP_TYPE_MIN);
    }
    return group.Holder(cell);
}

void StorePanel::RemoveSection(StoreType section) {
    if (auto* title = subTitles.Get(section)) titlePool.Return(*title);
    if (auto* group = groupList.Get(section)) groupPool.Return(*group);
    subTitles.erase(section);
    groupList.erase(section);
}

std::vector<OlderCell*> StorePanel::Cells() const {
    std::vector<OlderCell*> cells;
    for (auto& card : detailPool.Live()) cells.push_back(card.Get());
    for (auto& cell : optionPool.Live()) cells.push_back(cell.Get());
    return cells;
}

// ---- tabs ----

void StorePanel::FocusOn(StoreType type, bool hard) {
    ResetBtnRect(type);
    if (std::exchange(curType, type) == type) return;
    float depth = 0;
    if (auto* title = subTitles.Get(type))
        depth = ScrollFocus::DepthOf(*scrollRect, *(*title)->node) - (*title)->node->Height() + scrollRect->Viewport().Height() / 2;
    focus.To(*scrollRect, depth, hard);
}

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

// ---- after a purchase ----

void StorePanel::RefreshShopInfo() {
    for (OlderCell* cell : Cells()) cell->RefreshPrice();
}

void StorePanel::RefreshDetails() {
    for (auto& card : std::vector(detailPool.Live()))
        if (OwnsOffer(card->Goods())) detailPool.Return(card);
    if (detailPool.Live().empty()) RemoveSection(StoreType::Gift);
}

void StorePanel::RefreshFurnitureInfo(const std::string& suitId) {
    for (auto& cell : std::vector(optionPool.Live()))
        if (suitId == Common::GoodsName(Utils::Index(cell->Goods()))) optionPool.Return(cell);
    if (optionPool.Live().back()->Goods() < GoodsEnum::fur_xy) RemoveSection(StoreType::Furnitures);
}

}  // namespace store
