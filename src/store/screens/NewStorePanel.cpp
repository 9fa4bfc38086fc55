#include "store/screens/NewStorePanel.h"

#include <algorithm>

#include "doors/Main.h"
#include "doors/StorePanels.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/Localization.h"
#include "platform/services/SDKManager.h"
#include "store/core/PriceOfRest.h"
#include "store/core/StoreManager.h"

namespace store {

COMPONENT(NewStorePanel)

namespace {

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
    EGoodsType target = SectionOf(targetType).goods;
    ResetBtnRect(TabOf(target));
    list->FocusOn(target, true);
    SDKManager::OnEventQv_StoreShow();
    StoreManager::ChangePurchases().showStoreMark = true;
    StoreManager::ChangePurchases().SetAdDTMark();
    ModuleManager::I().Notification(MSG_Main_storeRedMark);
    counters->Refresh();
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
            section.goods == EGoodsType::gift ? SpawnDetailOption(row) : SpawnStoreOption(row);
    list->Filled();

    StoreManager::RegisterGoodsRefreshCall({list.Get(), &StoreList::RefreshInfo});
    StoreManager::RegisterAdDetailRefreshCall({this, &NewStorePanel::RefreshAdDetail});
    StoreManager::RegisterNewDetailRefreshCall({this, &NewStorePanel::RemoveSold});
    StoreManager::RegisterFurnitureRefreshCall({this, &NewStorePanel::RemoveSold});
}

void NewStorePanel::SpawnDetailOption(const GoodsInfo& row) {
    using enum EGift;
    constexpr EGift LISTED[] = {apGift, noads, gift, bag_decode, bag_vip};
    if (!std::ranges::count(LISTED, EGift(row.goodsType)) || StoreManager::Owns(row)) return;
    giftPool.Take(giftPrefab, list->Holder(row.type, false)).InitDisplay(row.type, row.goodsType, true);
}

void NewStorePanel::SpawnStoreOption(const GoodsInfo& row) {
    if (row.IsAdvertRow())
        return adDetailPool.Take(adDetailPrefab, list->Holder(row.type, false)).InitDisplay(row.type, row.goodsType, true);
    std::optional<int> price = PriceOfRest(row);
    if (!price) return;
    bool offersDiamonds = ABTestManager::Hotel_RES() && row.type != EGoodsType::furniture && row.costType == ECostType::diamond;
    optionPool.Take(optionPrefab, list->Holder(row.type, true))
        .InitDisplay(row.type, row.goodsType, false, price, offersDiamonds ? &PaymentResult : nullptr);
}

void NewStorePanel::Clear() {
    giftPool.ReturnAll();
    adDetailPool.ReturnAll();
    optionPool.ReturnAll();
    list->Clear();
    StoreManager::UnRegisterGoodsRefreshCall({list.Get(), &StoreList::RefreshInfo});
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

void NewStorePanel::RefreshAdDetail() {
    for (auto& cell : adDetailPool.Live()) cell->OnRefreshText();
    subBtns[EGoodsType::diamond]->FindBelow("mark")->SetActive(StoreManager::HotelRVFreeFlag());
}

void NewStorePanel::RemoveSold() {
    size_t featured = hotLists->Holder()->ChildCount();
    auto isSold = [](const StoreOptionBase& cell) { return StoreManager::Owns(cell.Goods()); };
    giftPool.ReturnIf(isSold);
    optionPool.ReturnIf(isSold);
    if (hotLists->Holder()->ChildCount() != featured) hotLists->RepairLayout();
    list->RemoveEmpty();
}

// ---- the tabs ----

void NewStorePanel::ChangeSub(EGoodsType goods) {
    ResetBtnRect(goods);
    list->FocusOn(goods, false);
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

}  // namespace store
