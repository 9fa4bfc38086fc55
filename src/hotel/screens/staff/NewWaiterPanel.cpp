#include "hotel/screens/staff/NewWaiterPanel.h"

#include "doors/HotelPanel.h"
#include "doors/TutorialPanel.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/PayDiamonds.h"
#include "hotel/economy/Refusal.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/screens/staff/Hiring.h"
#include "hotel/screens/staff/NewWaiterOption.h"
#include "store/core/PriceOfRest.h"
#include "store/core/StoreGiftPopManager.h"
#include "store/core/StoreManager.h"

namespace hotel {

COMPONENT(NewWaiterPanel)

namespace {

using store::EWaiterGift, store::StoreManager;

constexpr Vec2 BTN_SIZE_FOCUS{277, 111}, BTN_SIZE_UNFOCUS{246, 93};
constexpr float FONT_SIZE_FOCUS = 42, FONT_SIZE_UNFOCUS = 36;

bool IsGuided() { return ABTestManager::waiter && TutorialManager::Now().WaiterTutorial; }

int PriceOf(const WaiterData& waiter) {
    if (!HasFlag(waiter.costType, ECostType::diamond)) return 0;
    if (HasFlag(waiter.costType, ECostType::incentive)) return HotelCommon::HotelRV_DiamondCost;
    return Lookup(StoreManager::GoodsInfoWithID(), waiter.productID).Price();
}

// The shown theme's teams; the last has all its waiters.
std::vector<EWaiterGift> Teams() {
    using enum EWaiterGift;
    return ByTheme<std::vector<EWaiterGift>>(HotelManagers::I().HotelTheme(), {inapp_waiter_1, inapp_waiter_3, inapp_waiter_5},
                                             {inapp_waiter_2, inapp_waiter_4, inapp_waiter_6}, {inapp_waiter_7});
}

struct Offer {
    const store::GoodsInfo& team;
    int price;
};

// None to a player who has them all.
std::vector<Offer> Offers() {
    std::vector<EWaiterGift> teams = Teams();
    std::vector<Offer> offers;
    if (StoreManager::Owns(teams.back())) return offers;
    for (auto& [subType, row] : StoreManager::GoodsInfoWithType(EGoodsType::waiterGift)) {
        if (!Contains(teams, EWaiterGift(subType))) continue;
        if (std::optional<int> price = store::PriceOfRest(row)) offers.push_back({row, *price});
    }
    return offers;
}

}  // namespace

void NewWaiterPanel::Initialized() {
    WaiterListPanel::Initialized();
    giftOptionPool.Copies(giftOptionPrefab.Get());
}

void NewWaiterPanel::OnStart() {
    for (Sub sub : {Sub::waiters, Sub::gifts})
        subBtns.at(size_t(sub))->onClick.Add({this, [this, sub] {
            if (sub != curSub) OpenSub(sub);
        }});
}

void NewWaiterPanel::UpdatePanel() {
    OpenSub(Sub::waiters);
    WaiterListPanel::UpdatePanel();
    scrollRect->vertical = !IsGuided();
    if (IsGuided()) UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_waiter});
}

void NewWaiterPanel::OnAnimationCompleted(PanelActionType type, bool destroy) {
    WaiterListPanel::OnAnimationCompleted(type, destroy);
    if (type == PanelActionType::enter && IsGuided() && !optionPool.Used().empty())
        UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_waiter, optionPool.Used().front()->GetTutAdBtn()});
}

bool NewWaiterPanel::Escape() { return !TutorialManager::Now().WaiterTutorial && WaiterListPanel::Escape(); }

// Not in OnHide: the news of another hotel may take the player there from here, where a team of this one would be lost.
void NewWaiterPanel::Close() {
    WaiterListPanel::Close();
    store::StoreGiftPopManager::I().PopWindow(EGoodsType::waiterGift, static_cast<int>(Teams().back()));
}

void NewWaiterPanel::OpenSub(Sub sub) {
    bool sellsTeams = !Offers().empty();
    subBtns.at(size_t(Sub::gifts))->node->SetActive(sellsTeams);
    curSub = sellsTeams ? sub : Sub::waiters;
    for (auto& tab : subBtns) {
        bool closed = tab != subBtns[size_t(curSub)];
        tab->node->Get<Image>()->SetPicture(subSprites.at(closed));
        tab->node->SetSize(closed ? BTN_SIZE_UNFOCUS : BTN_SIZE_FOCUS);
        Text& caption = *tab->node->GetInTree<Text>();
        caption.fontSize = closed ? FONT_SIZE_UNFOCUS : FONT_SIZE_FOCUS;
        caption.SetColor(subTextCols.at(closed));
    }
    waiterBuffTip->node->SetParent(tempTran.Get(), Node::Keep::LocalValues);
    optionPool.ReturnAll();
    giftOptionPool.ReturnAll();
    if (curSub == Sub::waiters) ListWaiters();
    else ListGifts();
    scrollRect->SetNormalizedPosition({0, 1});
}

// ---- one by one ----

void NewWaiterPanel::ListWaiters() {
    for (auto& waiter : Waiters()) {
        if (waiter->costType == ECostType::purchase && !Hiring::IsOwned(waiter->id)) continue;
        auto& option = static_cast<NewWaiterOption&>(optionPool.Take(scrollRect->content.Get()));
        option.buffClickCall = {waiterBuffTip, &WaiterBuffTip::InitDisplay};
        option.Init(waiter, PriceOf(*waiter), {this, &NewWaiterPanel::WaiterGetBtnClock});
    }
}

void NewWaiterPanel::WaiterGetBtnClock(std::shared_ptr<WaiterData> waiter, ECostType way, int cost) {
    Hiring hiring{waiter};
    switch (way) {
        case ECostType::diamond: return PayDiamonds(cost, "waiter") ? hiring.PaidDiamonds(cost) : Buzz();
        case ECostType::coin: return hiring.ForCoins(cost);
        case ECostType::free: return hiring.Step();
        case ECostType::purchase: return;
        case ECostType::incentive: break;
    }
    if (!std::exchange(TutorialManager::Now().WaiterTutorial, false)) return hiring.ForAdvert(this);
    scrollRect->vertical = true;
    UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_waiter});
    UIPanelManager::I().Notification(Hotel_Tutorial_End);
    hiring.InGuide();
}

// ---- teams ----

void NewWaiterPanel::ListGifts() {
    for (auto& [team, price] : Offers())
        giftOptionPool.Take(scrollRect->content.Get())
            .InitDisplay(team.type, team.goodsType, false, price, {this, &NewWaiterPanel::RepairWaiterGift});
}

void NewWaiterPanel::RepairWaiterGift(bool paid) {
    if (paid) OpenSub(Sub::gifts);
    else UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, false);
}

}  // namespace hotel
