/*
 * Runs one guest's stay: idle seats, services, fainting at the window, and a tapping game on one
 * haunted piece at a time. curCtrlFurnType holds that piece: CtrlShow sets it, CtrlHide clears it,
 * and taps in between arrive at FurnitureCtrlClick. UpdateVisitor advances the timers that drop
 * slow taps and end the bed's haunting. A faint starts in PresentDemand, and visitorState then
 * tells the waiter, pause and exit methods how far it has come.
 */
#include "hotel/themes/terror/TerrorRoomDisplay.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/rooms/CtrlSlider.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelTables.h"
#include "hotel/themes/PrefabFurniture.h"
#include "hotel/themes/terror/FurnTerror.h"

namespace hotel {

ROOM_DISPLAY(terror, TerrorRoomDisplay)

namespace {

using Animation = VisitorAnimationState;
using enum FurnitureType;

constexpr float STUN_WAITER_POSX = 23.8f, STUN_WAITER_POSY = 39, FRIGHT_SECONDS = 3;
constexpr float CtrlTimeCold = 1;  // between two taps, at most
constexpr int TAPS = 3, PILES = 2;

}  // namespace

// ---- idling ----

void TerrorRoomDisplay::SitDown(FurnitureType seat) {
    // Only the fireplace is handled below, because it brings the mirror to life as well; other
    // seats go to SitOn, the sofa with -1 and the rest with 0.
    if (seat != Terror_Fireplace) return SitOn(seat, seat == Terror_Sofa ? -1 : 0);
    Furniture* fire = FurnitureOf(seat);
    fire->VisitorDoSit(&*visitor, 0);
    visitor->Invoke({.animationState = Animation::fireTherapy, .filpX = 1});
    // StandUp is handed over as the callback here, and FurnitureCtrlClick calls it too once the
    // mirror has paid out.
    fire->PlayAnimation({this, &TerrorRoomDisplay::StandUp}, HotelCommon::EXTRA_SCENE_TIMECOLD, true, 0, false, 0);
    FurnitureOf(Terror_Mirror)->PlayAnimationWithSpine(HotelResources::I().GetVisitorSkeletonAsset(visitor->displayData->aniName), 0);
    CtrlShow(Terror_Mirror);
}

void TerrorRoomDisplay::StopIdleAction() {
    // Only the mirror belongs to idling. The bed is haunted by a service, so its haunting is left
    // to EndAct or to the timer in UpdateVisitor.
    if (curCtrlFurnType == Terror_Mirror) CtrlHide();
    SingleGuestRoomDisplay::StopIdleAction();
}

// ---- services ----

SingleGuestRoomDisplay::Act TerrorRoomDisplay::ActOf(VisitorActionType action) const {
    switch (action) {
        case VisitorActionType::dance: return {Animation::juggling, Terror_Sofa, 1};
        case VisitorActionType::sleep: return {Animation::sleep, Terror_Bed, 1, -1};
        case VisitorActionType::wash:
        case VisitorActionType::bath: return {Animation::bathe, Terror_Tub, 1, 1};
        case VisitorActionType::eat: return {Animation::eat_sofa, Terror_Sofa, -1};
        case VisitorActionType::drink: return {Animation::drink_sofa, Terror_Sofa, -1};
        case VisitorActionType::read: return {Animation::read_Magic, Terror_Sofa, 1};
        case VisitorActionType::nswitch: return {Animation::magicHat, Terror_Sofa, 1};
        case VisitorActionType::toy: return {Animation::doll, Terror_Sofa, 1};
        // The window marks this act as the rescue: PlayService tests for it and plays nothing
        // there.
        case VisitorActionType::stun: return {Animation::idle, Terror_Window};
        default: return {};
    }
}

FurnitureType TerrorRoomDisplay::NeededFurniture(VisitorActionType action) const {
    // ActOf names the window for a faint, yet the demand is reported as needing no furniture.
    return action == VisitorActionType::stun ? None : ActOf(action).furniture;
}

void TerrorRoomDisplay::PlayService(const Act& act, bool newAction) {
    if (act.furniture != Terror_Window) return SingleGuestRoomDisplay::PlayService(act, newAction);
    // A rescue has no act of its own to play: the window's fright stops and the act ends at once.
    FurnitureOf(Terror_Window)->StopAction(0);
    EndAct(act, newAction);
}

void TerrorRoomDisplay::StartAct(const Act& act, bool newAction) {
    // The haunting begins only with a new action; a sleep that is merely shown again doesn't start
    // it.
    if (act.furniture == Terror_Bed && newAction) CtrlShow(Terror_Bed);
    SingleGuestRoomDisplay::StartAct(act, newAction);
}

void TerrorRoomDisplay::EndAct(const Act& act, bool newAction) {
    // Also runs for acts that haunt nothing; CtrlHide then only drops progress and returns.
    CtrlHide();
    SingleGuestRoomDisplay::EndAct(act, newAction);
}

// ---- fainting ----

void TerrorRoomDisplay::PresentDemand(bool init) {
    if (demandCommand->data->actionType != VisitorActionType::stun) return ShowDemandBubble(init);
    // Passed to VisitorDoAction together with demand_loading. The state becomes stun, and the
    // bubble appears, only when this runs, so the other methods can tell a guest on its way from
    // one that has fainted.
    auto fright = [this, init] {
        visitorState = VisitorState::stun;
        visitor->Invoke({.animationState = Animation::stun, .walkState = WalkState::pause});
        FurnitureOf(Terror_Window)->PlayAnimation({}, FRIGHT_SECONDS, true, 0, false, 0);
        ShowDemandBubble(init);
    };
    VisitorDoAction(Terror_Window, {this, fright}, !init, VisitorState::demand_loading);
}

void TerrorRoomDisplay::VisitorPause() {
    // A guest that is heading for the window or has fainted there is kept from the base class's
    // pause, but a haunting is hidden in either case.
    if (visitorState != VisitorState::stun && visitorState != VisitorState::demand_loading) SingleGuestRoomDisplay::VisitorPause();
    CtrlHide();
}

void TerrorRoomDisplay::VisitorActionCompleted(int seatIndex, bool forceExit) {
    // A guest forced out while fainted skips PlayService, which would otherwise stop the window,
    // so it is stopped here.
    if (forceExit && visitorState == VisitorState::stun) FurnitureOf(Terror_Window)->StopAction(0);
    SingleGuestRoomDisplay::VisitorActionCompleted(seatIndex, forceExit);
}

std::pair<bool, WaiterAssignmentType> TerrorRoomDisplay::GetAssignTypeWithSeat(int seatIndex) {
    auto [mayCome, type] = SingleGuestRoomDisplay::GetAssignTypeWithSeat(seatIndex);
    // No waiter may come while the guest is in demand_loading. After that, stun turns the type
    // into rescue, which SetWaiter and CheckWaiterReady test for.
    return {mayCome && visitorState != VisitorState::demand_loading,
            visitorState == VisitorState::stun ? WaiterAssignmentType::rescue : type};
}

// A rescuer comes up behind the guest, and kneels over it.
void TerrorRoomDisplay::SetWaiter(const WaiterJob& job) {
    if (job->type != WaiterAssignmentType::rescue || !DemandValid(NO_SEAT)) return SingleGuestRoomDisplay::SetWaiter(job);
    ExpectWaiter(job);
    CheckWaiterReady(job);
    Node* waiter = job->waiter->node;
    // The place lies on the side away from curSide: with the guest at x 100, curSide 1 gives 76.2
    // and curSide -1 gives 123.8.
    float x = visitor->node->LocalPosition().x - static_cast<float>(visitor->curSide) * STUN_WAITER_POSX;
    // Captures job, waiter and x by value, since it may run after SetWaiter has returned. The
    // waiter walks at the door's height and is raised to STUN_WAITER_POSY only here.
    auto kneel = [=, this] {
        waiter->SetLocalPosition({x, STUN_WAITER_POSY});
        PutUnder(waiter, &*roomInfo->EventCon);
        ActOutJob(job);
    };
    LeadWaiter(job, {x, Anchor(DOOR).y}, {this, kneel}, -visitor->curSide);
    waiter->SetAsFirst();
}

void TerrorRoomDisplay::CheckWaiterReady(const WaiterJob& job) {
    // At stepCount 1 a rescuer is put on the floor layer at height 0, keeping its x. This undoes
    // the height and the parent that kneel gave it before the base class carries on.
    if (job->type == WaiterAssignmentType::rescue && job->stepCount == 1) {
        Node* waiter = job->waiter->node;
        PutUnder(waiter, FloorLayer(0));
        waiter->SetLocalPosition({waiter->LocalPosition().x, 0});
    }
    SingleGuestRoomDisplay::CheckWaiterReady(job);
}

// ---- haunting ----

FurnTerror& TerrorRoomDisplay::Haunted() const {
    // curCtrlFurnType must name a prefab piece that is a FurnTerror, as a failed cast to a
    // reference throws std::bad_cast. Callers therefore set the field or rule out None first.
    return dynamic_cast<FurnTerror&>(*dynamic_cast<PrefabFurniture&>(*FurnitureOf(curCtrlFurnType)).Piece());
}

void TerrorRoomDisplay::CtrlShow(FurnitureType type) {
    // The time starts over only when the piece changes. Showing the same one again, as Invoke does
    // around decorating, keeps the seconds the bed has already used.
    if (std::exchange(curCtrlFurnType, type) != type) timmer = 0;
    DropProgress();
    Haunted().SetCtrlClickAction({this, &TerrorRoomDisplay::FurnitureCtrlClick});
    Haunted().ShowCtrl(!decorating);
}

void TerrorRoomDisplay::CtrlHide() {
    DropProgress();
    if (curCtrlFurnType == None) return;
    // Haunted() looks the piece up through curCtrlFurnType, so the control must be hidden before
    // the field is cleared below.
    Haunted().ShowCtrl(false);
    if (std::exchange(curCtrlFurnType, None) == Terror_Mirror) FurnitureOf(Terror_Mirror)->StopAction(0);
}

void TerrorRoomDisplay::DropProgress() {
    // The slider is borrowed from HotelDisplayManager. Emptying the reference as it goes back
    // keeps it from being returned twice, and makes the next first tap fetch one again.
    if (ctrlSlider) HotelDisplayManager::I().PushCtrlSlider(&*std::exchange(ctrlSlider, nullptr));
    ctrlTaps = 0;
    ctrlTimmer = 0;
}

void TerrorRoomDisplay::FurnitureCtrlClick() {
    if (curCtrlFurnType == None) return;
    ctrlTimmer = 0;
    // With TAPS at 3, the first tap shows a third and the second two thirds; the third skips this
    // block and pays out.
    if (++ctrlTaps < TAPS) {
        if (!ctrlSlider) ctrlSlider = HotelDisplayManager::I().PopCtrlSlider();
        PutUnder(ctrlSlider->node, &*roomInfo->DisplayCon);
        ctrlSlider->node->SetPosition(Haunted().GetCtrlAnchor()->Position());
        return ctrlSlider->SetProcess(static_cast<float>(ctrlTaps) / TAPS);
    }
    BigNum coins = BigNum(HotelCommon::ExtraScene_Reward) * HotelPropertyManager::I().GetProfitMulti(false, RoomType::normal);
    // Must come before CtrlHide, because the coins burst from the piece that curCtrlFurnType still
    // names.
    BurstProfitCoin(FurnitureOf(curCtrlFurnType)->node->Position(), coins, PILES);
    if (curCtrlFurnType == Terror_Mirror) StandUp();
    CtrlHide();
}

void TerrorRoomDisplay::UpdateVisitor() {
    float seconds = Session::Get<Clock>().Delta();
    // ctrlTimmer runs only while taps are counted and each tap sets it to 0, so CtrlTimeCold
    // limits the gap between two taps and not the whole series.
    if (ctrlTaps > 0 && (ctrlTimmer += seconds) >= CtrlTimeCold) DropProgress();
    // Only the bed uses timmer, and a pause holds it still. The mirror ends with the guest's
    // idling instead.
    if (curCtrlFurnType == Terror_Bed && !pause && (timmer += seconds) >= HotelCommon::EXTRA_SCENE_TIMECOLD) CtrlHide();
    SingleGuestRoomDisplay::UpdateVisitor();
}

// The piece may be another one when the decorating ends.
void TerrorRoomDisplay::Invoke(int id, const Args& args) {
    if (id != FurnitureCtrlHide) return SingleGuestRoomDisplay::Invoke(id, args);
    decorating = args.Get<bool>(0);
    // Showing the current piece again binds the click to whatever piece stands there now, drops
    // the taps so far, and hides the control while decorating is true.
    if (curCtrlFurnType != None) CtrlShow(curCtrlFurnType);
}

}  // namespace hotel
