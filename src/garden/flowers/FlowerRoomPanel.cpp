/*
 * Runs the flower room: it builds the plots, and they call back when a tap needs the seed drawer,
 * the offer of a plot or a tip. Sowing goes from OpenDrawer through a tapped seed to the plot's
 * Sow, with current_item holding the plot in between. Buying goes from OfferPlot through diamonds
 * or an advert to UnlockNextPlot. The red mark on the orders is worked out on notification and
 * then watched each frame for one returning order. The guide steps are woven into these paths, so
 * moving a step can also move what the guide points at.
 */
#include "garden/flowers/FlowerRoomPanel.h"

#include "engine/touch/Input.h"
#include "framework/modules/ModuleManager.h"
#include "framework/player/PropertyManager.h"
#include "garden/model/FPgameManager.h"
#include "garden/model/FlowerRoomManager.h"
#include "garden/model/FlowerRoomOrderManager.h"
#include "garden/model/GardenManager.h"
#include "garden/model/GardenResources.h"
#include "garden/model/Guide.h"
#include "platform/services/EventManager.h"
#include "platform/services/RewardedAdvert.h"
#include "platform/services/SDKManager.h"

namespace garden {

COMPONENT(FlowerRoomPanel)

namespace {
const RewardedAdvert FREE_PLOT{"花园土地解锁", "ad_garden_plantUnlock", "adjust_ad_garden_plantUnlock"};
constexpr float DRAWER_SHUT = -820;

const GardenData& Garden() { return GardenManager::I().Data(); }
}  // namespace

void FlowerRoomPanel::OnAwake() {
    On(Tut_plant, {this, &FlowerRoomPanel::BeginPlantingGuide});
    On(Tut_clickOrderBtn, {this, &FlowerRoomPanel::PointAtOrders});
    On(UpdateRedTip_Order, {this, &FlowerRoomPanel::ShowRedTip_Order});
}

void FlowerRoomPanel::OnStart() {
    GardenPanel::OnStart();
    gameBtn->onClick.Add({this, &FlowerRoomPanel::GoFPGame});
    goGameBtn->onClick.Add({this, &FlowerRoomPanel::GoFPGame});
    backBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(FlowerRomBack_Panel); }});
    orderBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(FlowerRoomOrder_Panel); }});
    zheZhao->onClick.Add({this, &FlowerRoomPanel::CloseBackPanel});
    closeBack->onClick.Add({this, &FlowerRoomPanel::CloseBackPanel});
    zsLockBtn->onClick.Add({this, &FlowerRoomPanel::LandLockClick});
    closeLandBtn->onClick.Add({this, &FlowerRoomPanel::CloseOffer});
    closeLackTipBtn->onClick.Add({this, [this] { lackTipPanel->SetActive(false); }});
    updataBtn->onClick.Add({this, &FlowerRoomPanel::ResetPanel});
    orderBtn->node->SetActive(GardenManager::HasOrders());
    BuildPlots();
    ShowRedTip_Order();
    BeginGuides();
}

// Paired with the EventTimmer call in OnHide for the same timer.
void FlowerRoomPanel::UpdatePanel() { EventManager::TimmerInit(ETimmerType::Garden_Plant); }

void FlowerRoomPanel::OnUpdate() {
    if (GardenManager::HasOrders()) GardenManager::I().OnUpdate();
    // ShowRedTip_Order picks the order to wait for. Forgetting it here lights the mark once and
    // ends the polling; the order's own status is left to the order views.
    if (returnId && FlowerRoomOrderManager::I().TimeLeft(TimeType::orderReturn, *returnId) <= TimeSpan()) {
        returnId.reset();
        redTip_order->SetActive(true);
    }
}

void FlowerRoomPanel::OnHide() { EventManager::EventTimmer(ETimmerType::Garden_Plant, false); }

void FlowerRoomPanel::Back() {
    // Closes one layer at a time: the tip, then the drawer, then the offer, and the room itself
    // when none of them is open.
    if (lackTipPanel->IsActive()) lackTipPanel->SetActive(false);
    else if (current_item) CloseBackPanel();
    else if (landLockPanel->IsActive()) CloseOffer();
    else Close();
}

void FlowerRoomPanel::Close() {
    if (GardenManager::HasOrders()) ModuleManager::I().ModuleExit(ModuleType::Garden);
    else HideThis();
}

void FlowerRoomPanel::BuildPlots() {
    // The old plots go before the new ones are made. A plot's index in AllLand must equal its
    // number, as UnlockNextPlot and the guides look it up that way.
    gameBgGroup->DestroyChildren();
    AllLand.clear();
    for (int plot = 0; plot < PLOTS; ++plot) {
        AllLand.push_back(optionPrefab->Clone(gameBgGroup.Get())->Get<FlowerItemOption>());
        AllLand.back()->Place(this, plot);
    }
}

void FlowerRoomPanel::ResetPanel() {
    FlowerRoomManager::I().Change().ResetPlots();
    BuildPlots();
}

void FlowerRoomPanel::GoFPGame() {
    if (!Guide::IsDone(&TutorialData::garden_plant)) {
        // With orders in play, the planting guide is finished here once GuideAfterFirstFeeding has
        // set Garden_Tut_FPGame. Before that it is just hidden and stays undone.
        if (!GardenManager::HasOrders() || Garden().Garden_Tut_FPGame) Guide::MarkDone(&TutorialData::garden_plant);
        Guide::Lock(false);
        Guide::Hide();
    }
    lackTipPanel->SetActive(false);
    CloseBackPanel();
    UIPanelManager::I().ShowPanel(FPGame_Panel, {this, [this] {
        for (auto& plot : AllLand) plot->InitItem();
    }});
}

// ---- sowing ----

void FlowerRoomPanel::OpenDrawer(FlowerItemOption* plot) {
    TheInput().WindowsChange();
    // One plot is chosen at a time, so the former one gets its bubble back before the new one is
    // marked.
    if (current_item) current_item->Choose(false);
    current_item = plot;
    plot->Choose(true);
    seedOptionPrefab->FillList(*backGroup, FlowerKinds(), false, {this, &FlowerRoomPanel::ZhongZhiClick});
    item_xuanzhong->SetPosition(plot->node->Position());
    item_xuanzhong->SetActive(true);
    PlayClip("watu");
    slide.Kill();
    slide = Tween::AnchoredMoveY(backPanel.Get(), 0, 0.2f).Ease(Ease::Linear);
    // The cover, a tap on which shuts the drawer, waits until the drawer is fully open. The guide
    // waits too, so that it points at the first seed in its final place; the list must be filled
    // by then.
    slide.OnComplete({this, [this] {
        zheZhao->node->SetActive(true);
        Guide::AdvancePlanting(backGroup->Child(0), "plant_2");
    }});
}

void FlowerRoomPanel::CloseBackPanel() {
    TheInput().WindowsChange();
    // Works without an open drawer as well, which GoFPGame relies on. Emptying current_item also
    // makes ZhongZhiClick ignore seeds tapped while the drawer slides shut.
    if (auto plot = std::exchange(current_item, nullptr)) plot->Choose(false);
    item_xuanzhong->SetActive(false);
    zheZhao->node->SetActive(false);
    slide.Kill();
    slide = Tween::AnchoredMoveY(backPanel.Get(), DRAWER_SHUT, 0.1f).Ease(Ease::Linear);
}

void FlowerRoomPanel::ZhongZhiClick(FPitem kind) {
    // Kept here because CloseBackPanel empties current_item before the plot is sown.
    Ref<FlowerItemOption> plot = current_item;
    const FlowerData* flower = GardenResources::I().GetFlowerData(kind);
    if (!plot || !flower || FlowerRoomManager::I().GetFlowerStatus(plot->Number()) != FlowerStatus::none) return;
    // The drawer stays open under the tip, so another seed can be chosen.
    if (FPgameManager::I().GetSeedNum_Back(kind) < 1) return LackTipShow(kind);
    Guide::AdvancePlanting(AllLand[0]->node, "plant_3");
    // Must come before Sow: it calls Choose(false), which shows the bubble and hides the tool, and
    // would spoil an animation already begun.
    CloseBackPanel();
    plot->Sow(*flower, {this, [this] {
        if (!GardenManager::HasOrders() || !Guide::IsDone(&TutorialData::garden_plant)) Guide::AdvancePlanting(AllLand[0]->node, "plant_4");
    }});
}

void FlowerRoomPanel::LackTipShow(FPitem missing) {
    // Relies on the order of FPitem: whatever comes after HuaFei_Lv4 is treated as a seed.
    bool isFertiliser = missing <= FPitem::HuaFei_Lv4;
    lackTipTxt->SetText(isFertiliser ? Words("Garden_text_nofertilizer") : I18n::GetText("Garden_text_guide3"));
    lackTipIcon->SetPicture(GardenResources::I().ItemPicture(missing));
    lackTipPanel->SetActive(true);
}

// ---- buying a plot ----

void FlowerRoomPanel::OfferPlot() {
    // The price is that of the next plot in turn, whichever locked plot was tapped. Without a
    // price there is nothing to offer.
    auto price = FlowerRoomManager::I().PriceOfNextPlot();
    if (!price) return;
    zs_num->SetText(std::to_string(*price));
    item_xuanzhong->SetActive(false);
    landLockPanel->SetActive(true);
    FREE_PLOT.Offered();
    OfferAdvert(*adButton, "Garden_button_unlocklandad", {this, &FlowerRoomPanel::LandLockClick_Ad});
}

void FlowerRoomPanel::CloseOffer() { landLockPanel->SetActive(false); }

void FlowerRoomPanel::LandLockClick() {
    CloseOffer();
    // Asked again at payment instead of being read from the label. If the diamonds don't suffice,
    // the store opens and the plot stays locked.
    auto price = FlowerRoomManager::I().PriceOfNextPlot();
    if (!price) return;
    if (!PropertyManager::PayDiamonds(*price, "garden_unlock_land"))
        return UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, true, {}, true);
    UnlockNextPlot("diamond");
}

void FlowerRoomPanel::LandLockClick_Ad() {
    // The offer stays open behind the advert and closes when the callback grants the plot.
    FREE_PLOT.Watch({this, [this] {
        CloseOffer();
        UnlockNextPlot("ad");
    }});
}

void FlowerRoomPanel::UnlockNextPlot(const char* paidWith) {
    int plot = FlowerRoomManager::I().GetIsLockOne_id();
    // 0 is taken to mean that there is no plot to unlock, so the first plot can't be opened this
    // way.
    if (plot == 0) return;
    AllLand[plot]->Unlock();
    SDKManager::OnEventQv_Array(
        {{"event_name", "unlock"}, {"flags", paidWith}, {"target_id", std::to_string(plot)}, {"target_key", "planting_land"}});
}

// ---- orders ----

// An order that is back, or, while none is on its way, one that can be sent.
void FlowerRoomPanel::ShowRedTip_Order() {
    auto& orders = FlowerRoomOrderManager::I();
    bool isBack = false, canBeSent = false;
    returnId.reset();
    for (int slot = 0; slot < ORDER_SLOTS; ++slot) {
        OrderStatus status = orders.GetOrderStatus(slot);
        isBack |= status == OrderStatus::order_return;
        // IsCovered is asked for order_notOut as well, since that status is brought up to date
        // when the list draws its entries, which may not have happened yet.
        canBeSent |= status <= OrderStatus::order_canOut && orders.IsCovered(slot);
        if (status == OrderStatus::order_outing && !returnId) returnId = slot;
    }
    // With slot 0 on its way and slot 1 ready to send, the mark stays dark until OnUpdate sees
    // slot 0 return. An order already back lights it at once.
    redTip_order->SetActive(isBack || (canBeSent && !returnId));
}

// ---- guides ----

void FlowerRoomPanel::BeginGuides() {
    // Counted before any guide is tried: on the second start all are marked done, so the guiding
    // is confined to the first.
    if (++GardenManager::I().Change().EnterFlowerRoomPanel_Tut == 2) Guide::MarkAllDone();
    if (!GardenManager::HasOrders()) {
        if (Guide::LockFor(&TutorialData::garden_plant)) BeginPlantingGuide();
    } else if (Guide::LockFor(&TutorialData::garden_enter)) {
        Guide::MarkDone(&TutorialData::garden_build);
        Guide::MarkDone(&TutorialData::garden_enter);
        Guide::Show(TutMode::garden_enter, gameBtn->node, {this, &FlowerRoomPanel::GoFPGame});
    }
}

void FlowerRoomPanel::BeginPlantingGuide() {
    Guide::Lock(true);
    Guide::Show(TutMode::garden_plant, AllLand[0]->node);
}

void FlowerRoomPanel::GuideAfterFirstFeeding() {
    if (!GardenManager::HasOrders()) return Guide::AdvancePlanting(gameBtn->node, "plant_6");
    // Garden_Tut_order is cleared when the first order is sent. Until then this flag lets GoFPGame
    // finish the planting guide.
    if (Garden().Garden_Tut_order) GardenManager::I().Change().Garden_Tut_FPGame = true;
    PointAtOrders();
}

void FlowerRoomPanel::PointAtOrders() {
    // Locks or unlocks according to the flag, so once the order guide is over this call frees the
    // screen and shows nothing.
    Guide::Lock(Garden().Garden_Tut_order);
    if (Guide::IsLocked()) Guide::Show(TutMode::garden_order, orderBtn->node);
}

}  // namespace garden
