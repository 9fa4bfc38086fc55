#include "store/screens/NewStorePanel.h"

#include <algorithm>

#include "doors/Main.h"
#include "doors/StorePanels.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/Localization.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"
#include "store/core/SuitPrice.h"

namespace store {

COMPONENT(NewStorePanel)

namespace {

// The first, unless another one is asked for.
EGoodsType SectionOf(EStoreType type) {
    auto* asked = std::ranges::find(STORE_SECTIONS, type, &StoreSection::type);
    return type == EStoreType::None || asked == std::end(STORE_SECTIONS) ? STORE_SECTIONS[0].goods : asked->goods;
}

EGoodsType TabOf(EGoodsType goods) {
    EGoodsType tab = STORE_SECTIONS[0].goods;
    for (const StoreSection& section : STORE_SECTIONS) {
        if (section.tab) tab = section.goods;
        if (section.goods == goods) break;
    }
    return tab;
}

void PaymentResult(bool paid) {
    if (!paid) UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, false);
}

}  // namespace

template <class F>
void NewStorePanel::ForEachCell(F visit) const {
    for (auto& cell : giftPool.Live()) visit(*cell);
    for (auto& cell : adDetailPool.Live()) visit(*cell);
    for (auto& cell : optionPool.Live()) visit(*cell);
}

void NewStorePanel::OnAwake() {
    On(NewStore_refreshProperty, {counters.Get(), &StoreCounters::Refresh});
    On(NewStore_InitDisplayOption, {this, &NewStorePanel::Rebuild});
    for (const StoreSection& section : STORE_SECTIONS) {
        if (!section.tab) continue;
        Node* tab = subBtnPrefab->node->Clone(tabRow.Get());
        tab->SetName(section.tab);
        tab->Get<Localization>()->SetKey(section.titleKey);
        tab->Get<ButtonPro>()->onClick.Add({this, [this, goods = section.goods] { ChangeSub(goods); }});
        subBtns[section.goods] = tab;
    }
}

void NewStorePanel::Show(const Args& args) {
    std::tie(targetType, hideCall, inDecode) = NEW_STORE_PANEL.Read(args);
    DialogPanel::Show(args);
}

void NewStorePanel::UpdatePanel() {
    PlaceFrame();
    SpawnOptionWithStoreType();
    EGoodsType target = SectionOf(targetType);
    ResetBtnRect(TabOf(target));
    ChangeType(target, true);
    SDKManager::OnEventQv_StoreShow();
    StoreManager::ChangePurchases().showStoreMark = true;
    StoreManager::ChangePurchases().SetAdDTMark();
    ModuleManager::I().Notification(MSG_Main_storeRedMark);
    counters->Refresh();
    OnUpdate();
}

void NewStorePanel::UpdateText() {
    ForEachCell([](StoreOptionBase& cell) { cell.OnRefreshText(); });
    for (auto& title : titlePool.Live()) title->OnRefreshText();
}

void NewStorePanel::OnUpdate() {
    Rect band = scrollRect->Viewport().WorldRect();
    ForEachCell([&](StoreOptionBase& cell) { cell.Visible(band.Max().y, band.Min().y); });
    for (auto& title : titlePool.Live()) title->Visible(band.Max().y, band.Min().y);
    hotLists->OnUpdate();
}

void NewStorePanel::OnHide() {
    Clear();
    ModuleManager::I().Notification(MSG_Main_dealFurnitureStar);
    hideCall();
}

// ---- filling the list ----

void NewStorePanel::PlaceFrame() {
    constexpr float RECT_TOP = 38, RECT_BOT = 38, WIDTH = 1040;
    UIPanelManager& panels = UIPanelManager::I();
    float bottom = panels.GetSafeAreaBottom() + (inDecode ? SDKManager::GetBannerHeight() : 0);
    TweenTarget->SetOffsets({-WIDTH / 2, RECT_BOT + bottom}, {WIDTH / 2, -RECT_TOP - panels.GetSafeAreaTop()});
}

void NewStorePanel::SpawnOptionWithStoreType() {
    Clear();
    StoreManager::CheckDaily();
    for (EGift bag : {EGift::bag_lv1, EGift::bag_lv2, EGift::bag_lv3})
        if (const GoodsInfo* row = StoreManager::Find(EGoodsType::gift, static_cast<int>(bag)); row && !StoreManager::Owns(bag))
            giftPool.Take(giftPrefab, hotLists->Holder()).InitDisplay(row->type, row->goodsType, true);
    hotLists->RepairLayout();
    for (const StoreSection& section : STORE_SECTIONS)
        for (auto& [subType, row] : StoreManager::GoodsInfoWithType(section.goods))
            section.goods == EGoodsType::gift ? SpawnDetailOption(section, row) : SpawnStoreOption(section, row);
    for (auto& group : groupPool.Live()) group->RepairLayout();

    StoreManager::RegisterGoodsRefreshCall({this, &NewStorePanel::RefreshShopInfo});
    StoreManager::RegisterAdDetailRefreshCall({this, &NewStorePanel::RefreshAdDetail});
    StoreManager::RegisterNewDetailRefreshCall({this, &NewStorePanel::RemoveSold});
    StoreManager::RegisterFurnitureRefreshCall({this, &NewStorePanel::RemoveSold});
}

void NewStorePanel::SpawnDetailOption(const StoreSection& section, const GoodsInfo& row) {
    using enum EGift;
    constexpr EGift LISTED[] = {apGift, noads, gift, bag_decode, bag_vip};
    if (!std::ranges::count(LISTED, EGift(row.goodsType)) || StoreManager::Owns(row)) return;
    giftPool.Take(giftPrefab, PopGroup(section).Holder(false)).InitDisplay(row.type, row.goodsType, true);
}

void NewStorePanel::SpawnStoreOption(const StoreSection& section, const GoodsInfo& row) {
    if (row.IsAdvertRow())
        return adDetailPool.Take(adDetailPrefab, PopGroup(section).Holder(false)).InitDisplay(row.type, row.goodsType, true);
    bool isSuit = row.type == EGoodsType::furniture;
    std::optional<int> price = isSuit ? SuitPrice(row) : row.Price();
    if (!price) return;
    bool offersDiamonds = ABTestManager::Hotel_RES() && !isSuit && row.costType == ECostType::diamond;
    optionPool.Take(optionPrefab, PopGroup(section).Holder(true))
        .InitDisplay(row.type, row.goodsType, false, price, offersDiamonds ? &PaymentResult : nullptr);
}

// Made for its first cell, so that none is ever empty.
StoreLayoutGroup& NewStorePanel::PopGroup(const StoreSection& section) {
    using enum StoreLayoutGroup::Type;
    constexpr Color BGCOL{1, 248 / 255.f, 238 / 255.f, 1};
    auto& [group, title] = groupList[section.goods];
    if (group) return *group;
    group = &groupPool.Take(groupPrefab, scrollRect->content.Get());
    group->InitDisplay(scrollRect->Viewport().Width(), BGCOL,
                       section.goods == EGoodsType::gift        ? GROUP_TYPE_GIFT
                       : section.goods == EGoodsType::furniture ? GROUP_TYPE_MAX
                                                                : GROUP_TYPE_MIN);
    title = &titlePool.Take(titlePrefab, group->Holder(false));
    title->InitDisplay(section.titleKey);
    return *group;
}

void NewStorePanel::Clear() {
    giftPool.ReturnAll();
    adDetailPool.ReturnAll();
    optionPool.ReturnAll();
    titlePool.ReturnAll();
    groupPool.ReturnAll();
    groupList.clear();
    StoreManager::UnRegisterGoodsRefreshCall({this, &NewStorePanel::RefreshShopInfo});
    StoreManager::UnRegisterAdDetailRefreshCall({this, &NewStorePanel::RefreshAdDetail});
    StoreManager::UnRegisterNewDetailRefreshCall({this, &NewStorePanel::RemoveSold});
    StoreManager::UnRegisterFurnitureRefreshCall({this, &NewStorePanel::RemoveSold});
}

// ---- after a purchase ----

void NewStorePanel::Rebuild() {
    if (!node->IsActive()) return;
    OnHide();
    UpdatePanel();
    ChangeSub(EGoodsType::diamond);
}

void NewStorePanel::RefreshShopInfo() {
    ForEachCell([](StoreOptionBase& cell) { cell.RefreshInfo(); });
}

void NewStorePanel::RefreshAdDetail() {
    for (auto& cell : adDetailPool.Live()) cell->OnRefreshText();
    subBtns[EGoodsType::diamond]->FindBelow("mark")->SetActive(StoreManager::HotelRVFreeFlag());
}

void NewStorePanel::RemoveSold() {
    size_t featured = hotLists->Holder()->ChildCount();
    auto remove = [](auto& pool) {
        for (auto& cell : std::vector(pool.Live()))
            if (StoreManager::Owns(cell->Goods())) pool.Return(cell);
    };
    remove(giftPool);
    remove(optionPool);
    if (hotLists->Holder()->ChildCount() != featured) hotLists->RepairLayout();
    for (auto& [goods, section] : OrderedMap(groupList)) {
        if (section.group->node->GetInTree<StoreOptionBase>()) continue;
        titlePool.Return(section.title);
        groupPool.Return(section.group);
        groupList.erase(goods);
    }
}

// ---- the tabs ----

void NewStorePanel::ChangeSub(EGoodsType goods) {
    ResetBtnRect(goods);
    ChangeType(goods, false);
}

void NewStorePanel::ResetBtnRect(EGoodsType chosen) {
    constexpr Vec2 BTN_SIZE_FOCUS{277, 108}, BTN_SIZE_UNFOCUS{246, 79};
    constexpr float FONT_SIZE_FOCUS = 42, FONT_SIZE_UNFOCUS = 36;
    for (auto& [goods, tab] : subBtns) {
        tab->Get<Image>()->SetPicture(subBtnSps.at(goods != chosen));
        tab->SetSize(goods == chosen ? BTN_SIZE_FOCUS : BTN_SIZE_UNFOCUS);
        auto* label = tab->GetInTree<TextBlend>();
        label->SetColor(btnCols.at(goods != chosen));
        label->SetFontSize(goods == chosen ? FONT_SIZE_FOCUS : FONT_SIZE_UNFOCUS);
    }
    // However many there are, they fit the screen.
    tabRow->SetScale(std::min(1.0f, TweenTarget->Width() / tabRow->Width()));
}

// The section comes to rest at the top of the view. The gifts begin with the featured bags, at the top of the list.
void NewStorePanel::ChangeType(EGoodsType goods, bool hard) {
    constexpr float SECONDS = 0.35f;
    Node& content = *scrollRect->content;
    float depth = 0;
    if (const Section* section = goods == EGoodsType::gift ? nullptr : groupList.Get(goods)) {
        Node& group = *section->group->node;
        depth = content.LocalRect().Max().y - group.LocalPosition().y - group.LocalRect().Max().y;
    }
    depth = std::clamp(depth, 0.0f, std::max(0.0f, content.Height() - scrollRect->Viewport().Height()));
    scrollTween.Kill();
    scrollRect->StopMoving();
    if (hard) content.SetAnchoredY(depth);
    else scrollTween = Tween::AnchoredMoveY(&content, depth, SECONDS).Ease(Ease::OutQuint);
}

}  // namespace store
