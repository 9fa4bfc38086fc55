/*
 * Leads one guest through a room: it wanders and rests until a demand comes, is served, and leaves
 * after its last service. UpdateVisitor drives the idling by a timer, while walks, sitting and
 * services go on through callbacks. visitorState says what the figure does now, RoomVisitorState
 * in the record how far its stay has come, and demandCommand is set while a demand is open.
 * VisitorDoAction is the common way to a seat, a service or a waiter. A service runs from
 * InvokeAction over PlayService, StartAct and EndAct to VisitorActionCompleted, which counts it
 * and may call Leave.
 */
#include "hotel/house/simulation/rooms/SingleGuestRoomDisplay.h"

#include "doors/HotelPanel.h"
#include "engine/base/Clock.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

using Animation = VisitorAnimationState;

constexpr float TUTORIAL_DURATION = 1.5f;

// ---- arriving ----

bool SingleGuestRoomDisplay::SetVisitor(Visitor* guest, bool newVisitor, bool walk, int funcIndex) {
    if (!guest) return false;
    visitor = guest;
    visitorData = guest->visitorData;
    VisitorEnter(guest, newVisitor, walk, funcIndex);
    return true;
}

void SingleGuestRoomDisplay::VisitorEnter(Visitor* guest, bool newVisitor, bool walk, int) {
    PutUnder(guest->node, FloorLayer(curFloor));
    guest->node->SetActive(if_showOthers);
    std::vector<Vec2> path = WanderPath();
    // A new guest starts at the door. Another is placed at random between the ends of the wander
    // path, or at 0 when walk is false, since no earlier place is looked up.
    guest->node->SetLocalPosition(newVisitor ? Anchor(DOOR) : Vec2{walk ? Chance().Range(path[0].x, path[1].x) : 0, 0});
    ready = true;
    WalkOn(newVisitor ? -1 : EitherSide());
    // A guest who comes back in the middle of a demand or service keeps its saved state; only none
    // turns into idle.
    if (curRoomSaveData->RoomVisitorState != RoomVisitorState::none) return;
    curRoomSaveData->RoomVisitorState = RoomVisitorState::idle;
    Refile();
}

// ---- idling ----

std::vector<Vec2> SingleGuestRoomDisplay::WanderPath() const { return {Anchor(0), Anchor(1)}; }

void SingleGuestRoomDisplay::WalkOn(int facing) {
    visitorState = VisitorState::idle_walk;
    timmer = 0;
    timeCold = IdleDuration(Animation::walk);
    visitor->Invoke({.animationState = Animation::walk, .filpX = facing, .pathArray = WanderPath(), .walkState = WalkState::reset});
}

void SingleGuestRoomDisplay::PutOnFloor() {
    // On the stair curFloor names no floor, and setting y to 0 would tear the guest off the steps.
    if (curFloor == ON_STAIR) return;
    PutUnder(visitor->node, FloorLayer(curFloor));
    visitor->node->SetAngle(0);
    visitor->node->SetLocalPosition({visitor->node->LocalPosition().x, 0});
}

void SingleGuestRoomDisplay::UpdateFurniture() {
    for (auto& [type, piece] : roomInfo->furniturePair) piece->OnUpdate();
}

void SingleGuestRoomDisplay::UpdateVisitor() {
    if (!visitor || !ready) return;
    // Stands before the test for pause, so that the bubble stays with the guest while the room is
    // paused.
    if (visitorDemand) visitorDemand->Follow(visitor->GetDemandAnchorPos());
    if (pause) return;
    visitor->OnUpdate();
    // The timer runs for walking and standing alone. Sitting and services end through callbacks,
    // and no idle step may start while the guest is on the stair.
    if (curFloor == ON_STAIR || (visitorState != VisitorState::idle_walk && visitorState != VisitorState::idle_idle)) return;
    if ((timmer += Session::Get<Clock>().Delta()) < timeCold) return;
    if (visitorState == VisitorState::idle_walk) ChooseIdleStep();
    else WalkOn();
}

void SingleGuestRoomDisplay::ChooseIdleStep() {
    timmer = 0;
    if (!MayStopHere()) {
        timeCold = Chance().Range(HotelCommon::VISITOR_TIMECOLD_MIN, HotelCommon::VISITOR_TIMECOLD_MAX);
        return;
    }
    constexpr Animation ON_THE_SPOT[] = {Animation::think, Animation::think_sitDown};
    auto seats = curRoomSaveData->GetThinkSeat(curFloor).value_or(std::vector<FurnitureType>());
    // 0 and 1 pick a pose on the spot; a higher draw, for which the range is widened when the
    // floor has think seats, picks the nearest seat. If none of these is in the room, the walk
    // goes on for another timeCold.
    if (int choice = Chance().Range(0, seats.empty() ? 2 : 3); choice < 2) {
        visitorState = VisitorState::idle_idle;
        timeCold = IdleDuration(ON_THE_SPOT[choice]);
        visitor->Invoke({.animationState = ON_THE_SPOT[choice], .walkState = WalkState::pause});
    } else if (FurnitureType seat = NearestSeat(seats); seat != FurnitureType::None) {
        VisitorDoAction(seat, {this, [this, seat] { SitDown(seat); }}, true, VisitorState::idle_action);
    }
}

FurnitureType SingleGuestRoomDisplay::NearestSeat(std::vector<FurnitureType> seats) const {
    // Types without a piece have to go first, as the distance is taken from the piece.
    std::erase_if(seats, [this](FurnitureType seat) { return !FurnitureOf(seat); });
    auto distance = [this](FurnitureType seat) { return Distance(FurnitureOf(seat)->GetManSitAnchorPos(0), visitor->node->Position()); };
    return seats.empty() ? FurnitureType::None : std::ranges::min(seats, {}, distance);
}

void SingleGuestRoomDisplay::SitOn(FurnitureType seat, int facing) {
    Furniture* piece = FurnitureOf(seat);
    PutOn(piece->GetManSitAnchor(0));
    piece->VisitorDoSit(&*visitor, 0);
    visitor->Invoke({.animationState = Animation::think_sit, .filpX = facing});
    // The seat's own timer ends the sitting, as UpdateVisitor doesn't time idle_action.
    piece->WaitTimmer({this, &SingleGuestRoomDisplay::StandUp}, aniDur = IdleDuration(Animation::think_sit), 0);
}

void SingleGuestRoomDisplay::PutOn(Node* anchor) {
    if (!anchor) return;
    PutUnder(visitor->node, anchor);
    visitor->node->SetLocalPosition({});
}

void SingleGuestRoomDisplay::StandUp() {
    StopIdleAction();
    PutOnFloor();
    WalkOn();
}

void SingleGuestRoomDisplay::StopIdleAction() {
    // The seat is forgotten before it is stopped, so a second call finds none to stop.
    if (Furniture* seat = FurnitureOf(std::exchange(curIdleActionFurniture, FurnitureType::None))) seat->StopAction(0);
}

void SingleGuestRoomDisplay::VisitorDoAction(FurnitureType type, Action<> moveEndCall, bool newAction, VisitorState state) {
    // Frees the guest from its old seat. The new one is noted after that, since StopIdleAction
    // would clear it again.
    StopIdleAction();
    PutOnFloor();
    if (state == VisitorState::idle_action) curIdleActionFurniture = type;
    visitorState = state;
    // Without the piece there is nowhere to go, and the action begins on the spot. A demand needs
    // no furniture, as its target is the waiter's anchor.
    if (state != VisitorState::demand && !FurnitureOf(type)) return moveEndCall();
    // An action taken up again skips the walk and puts the guest at its target.
    if (!newAction) {
        visitor->Invoke({.walkState = WalkState::pause});
        visitor->node->SetLocalPosition({TargetX(type, state), 0});
        return moveEndCall();
    }
    auto walk = [=, this] {
        // Read when the walk starts, not before: the position and TargetX depend on the layer,
        // which a change of floor replaces.
        Vec2 here = visitor->node->LocalPosition();
        visitor->WalkTo({here, {TargetX(type, state), here.y}}, moveEndCall);
    };
    DoFloorAction(&*visitor, FloorOf(type), {this, walk});
}

float SingleGuestRoomDisplay::TargetX(FurnitureType type, VisitorState state) const {
    if (state == VisitorState::demand) return roomInfo->waiterAnchors.at(1)->LocalPosition().x;
    Furniture* piece = FurnitureOf(type);
    Vec2 place = state == VisitorState::idle_action    ? piece->GetManSitAnchorPos(0)
                 : state == VisitorState::action_dance ? piece->GetDanceAnchorPos()
                                                       : piece->GetManAnchorPos(0);
    return FloorLayer(curFloor)->FromWorld(place).x;
}

float SingleGuestRoomDisplay::GetDurationWithAnimationState(Animation state, bool serviceAction, bool newAction, int) {
    RoomSaveData& record = *curRoomSaveData;
    if (!newAction) return serviceAction ? ServiceTimeLeft(record) : record.serviceDur;
    std::optional<float> drawn = DrawDuration(state);
    // The tutorial mark shortens one duration and is then used up: a drawn 5 becomes 1.5, and the
    // next 5 stays 5. Without a drawn value the mark is kept and the default counts.
    float duration = drawn && std::exchange(record.tutorialMark, false) ? TUTORIAL_DURATION : drawn.value_or(DefaultDuration());
    if (serviceAction) record.serviceDur = duration;
    return duration;
}

// ---- its demand ----

void SingleGuestRoomDisplay::ShowDemand(const Demand& demand, int funcIndex, bool init) {
    RoomDisplay::ShowDemand(demand, funcIndex, init);
    // Has to be set before the demand is presented, because ShowDemandBubble builds the bubble
    // from it.
    demandCommand = demand;
    curRoomSaveData->CurDemand = demand->data->ID;
    curRoomSaveData->CurRoomState = RoomState::full;
    curRoomSaveData->RoomVisitorState = RoomVisitorState::demand;
    PresentDemand(init);
    Refile();
}

VisitorDemand* SingleGuestRoomDisplay::GetVisitorDemand() {
    if (!visitorDemand) visitorDemand = NewBubble();
    return visitorDemand.Get();
}

void SingleGuestRoomDisplay::ShowDemandBubble(bool init) {
    demandFlag = false;
    VisitorDemand* bubble = GetVisitorDemand();
    bubble->Init(*demandCommand->data, NO_SEAT);
    bubble->ClickCall = {this, &SingleGuestRoomDisplay::VisitorDemandClick};
    bubble->HideDemand(if_demandHide);
    if (visitor) bubble->Follow(visitor->GetDemandAnchorPos());
    // Updates its flag without drawing, since the next call draws the mark from both flags.
    RefreshDemandMark_Furniture(false);
    RefreshDemandMark_ServicesCount(true);
    AnnounceDemand(demandCommand, init);
}

void SingleGuestRoomDisplay::RefreshDemandMark_Furniture(bool refreshMark) {
    if (!demandCommand) return;
    // No saved entry for the needed furniture counts as ready; an entry counts once openDisplay is
    // set.
    auto* needed = curRoomSaveData->CurFurnitureSaveData.Get(NeededFurniture(demandCommand->data->actionType));
    DemandReady_furniture = !needed || (*needed)->openDisplay;
    if (refreshMark) RefreshMark();
}

void SingleGuestRoomDisplay::RefreshDemandMark_ServicesCount(bool refreshMark) {
    if (!demandCommand) return;
    DemandReady_timeCold = ServicePurchaseManager::I().GetServiceCount(demandCommand->data->ID) > 0;
    if (refreshMark) RefreshMark();
}

void SingleGuestRoomDisplay::RefreshMark() {
    if (visitorDemand) visitorDemand->ShowMark(!DemandReady_furniture || !DemandReady_timeCold);
}

void SingleGuestRoomDisplay::VisitorDemandClick() {
    if (!demandFlag) UIPanelManager::I().Notification(Hotel_serviceMode, demandCommand);
}

void SingleGuestRoomDisplay::HideDemand(bool hide, int) {
    if_demandHide = hide;
    if (visitorDemand) visitorDemand->HideDemand(hide);
}

void SingleGuestRoomDisplay::ShowOthers(bool value) {
    RoomDisplay::ShowOthers(value);
    if (visitor) visitor->node->SetActive(value);  // it may be sitting on the furniture, outside its layer
}

void SingleGuestRoomDisplay::FocusThisRoom(bool value, int seatIndex) {
    // Read before the base call, which may change pause.
    bool released = pause && !value;
    RoomDisplay::FocusThisRoom(value, seatIndex);
    if (released && visitorState == VisitorState::demand) ResumeAfterFocus();
}

void SingleGuestRoomDisplay::VisitorPause() {
    // A guest being served isn't interrupted. Any other gets off its seat, and the demand state
    // stops the idle timer.
    if (!visitor || curRoomSaveData->RoomVisitorState == RoomVisitorState::action) return;
    StopIdleAction();
    PutOnFloor();
    visitorState = VisitorState::demand;
    visitor->Invoke({.animationState = Animation::idle, .walkState = WalkState::pause});
}

void SingleGuestRoomDisplay::CloseDemand() {
    if (visitorDemand) HotelDisplayManager::I().PushVisitorDemand(&*std::exchange(visitorDemand, nullptr));
    demandCommand = nullptr;
    RemveDemandDateTime(NO_SEAT);
    TaskManager::Check_ServiceFinish();
    // Reads CurDemand, so the record must keep it until CloseDemand is done.
    HotelLogicManager::I().RemoveRoomDisplayWithService(curRoomSaveData->CurDemand, this);
}

// ---- being served ----

void SingleGuestRoomDisplay::InvokeAction(const Record& data, const Demand& demand, Node* optionRect, bool newAction) {
    if (!DemandValid(NO_SEAT)) return;
    // Blocks further clicks while the item flies; ShowDemandBubble lifts this for the next demand.
    demandFlag = true;
    SendItem(demand, optionRect, &*GetVisitorDemand()->headAnchor, {this, [=, this] { InvokeAction(data, NO_SEAT, newAction, {}); }});
    HotelCacheManager::I().RemoveDemandForce(ID);
    RemveDemandDateTime(NO_SEAT);
    if (newAction) RefreshUIView(data, NO_SEAT);
}

std::pair<bool, WaiterAssignmentType> SingleGuestRoomDisplay::GetAssignTypeWithSeat(int seatIndex) {
    auto [ready, type] = RoomDisplay::GetAssignTypeWithSeat(seatIndex);
    return {ready && DemandValid(seatIndex), type};
}

void SingleGuestRoomDisplay::SetWaiter(const WaiterJob& job) {
    if (!DemandValid(NO_SEAT)) job->type = WaiterAssignmentType::coin;  // the player was quicker
    // A coin waiter needs one arrival, so the count starts at 1 and the first CheckWaiterReady
    // goes on. For a demand ExpectWaiter puts it back to 0, and another call is needed besides the
    // guest's.
    job->stepCount = 1;
    if (job->type == WaiterAssignmentType::demand) {
        ExpectWaiter(job);
        auto guestReady = [this, job] {
            visitor->Invoke({.animationState = Animation::idle, .filpX = 1, .walkState = WalkState::pause});
            CheckWaiterReady(job);
        };
        VisitorDoAction(FurnitureType::None, {this, guestReady}, true, VisitorState::demand);
    }
    LeadWaiter(job, roomInfo->waiterAnchors.at(0)->LocalPosition());
}

void SingleGuestRoomDisplay::ExpectWaiter(const WaiterJob& job) {
    VisitorPause();
    DropFromDemandList(job->seatIndex);
    job->stepCount = 0;
    GetVisitorDemand()->UserCtrl(false);
    RepairDemandDateTime(true, NO_SEAT);
}

void SingleGuestRoomDisplay::CheckWaiterReady(const WaiterJob& job) {
    if (job->stepCount++ != 1) return;
    bool forCoins = job->type == WaiterAssignmentType::coin;
    // If the demand has closed in the meantime, InvokeAction returns by itself and the waiter just
    // leaves.
    if (!forCoins) InvokeAction(curRoomSaveData, job->seatIndex, true, {});
    WaiterExit(job, forCoins);
}

void SingleGuestRoomDisplay::InvokeAction(const Record& data, int funcIndex, bool newAction, Action<int> coinCall) {
    // CloseDemand clears demandCommand, so an item that lands after the demand is over neither
    // pays nor uses stock. A service taken up again passes without a command.
    if (newAction && !demandCommand) return;
    curRoomSaveData = data;
    auto service = HotelResources::I().GetServiceData(data->CurDemand);
    Act act = ActOf(service->actionType);
    pause = false;
    aniDur = GetDurationWithAnimationState(act.animation, true, newAction, NO_SEAT);
    if (newAction) {
        UseItem(service->ID);
        DiaryManager::I().LikingADD(visitorData->ID);
        data->SetServiceMark();
        data->RoomVisitorState = RoomVisitorState::action;
        BurstProfit(visitorData->ID, funcIndex, std::move(coinCall));
        // Closes the bubble and the command but leaves CurDemand in the record, because StartAct
        // and a resumed service still look it up.
        CloseDemand();
        Refile();
    }
    PlayService(act, newAction);
}

RoomDisplay::BurstTarget SingleGuestRoomDisplay::GetBurstTarget(int, int) {
    return {visitor->node, HotelResources::I().GetServiceData(curRoomSaveData->CurDemand), visitorData};
}

void SingleGuestRoomDisplay::PlayService(const Act& act, bool newAction) {
    VisitorDoAction(act.furniture, {this, [=, this] { StartAct(act, newAction); }}, newAction, act.state);
}

void SingleGuestRoomDisplay::StartAct(const Act& act, bool newAction) {
    Action<> end{this, [=, this] { EndAct(act, newAction); }};
    Furniture* piece = FurnitureOf(act.furniture);
    if (piece) {
        PutOn(piece->GetManAnchor(0));
        piece->VisitorDoAction(&*visitor, act.animation, 0);
    }
    HotelResources& resources = HotelResources::I();
    visitor->Invoke({.animationState = act.animation,
                     .filpX = act.facing,
                     .walkState = WalkState::pause,
                     .served = resources.GetServiceSprite(resources.GetServiceData(curRoomSaveData->CurDemand)->texture)});
    // Furniture times the act when there is any. Otherwise a delay does, held at 0 or more, as a
    // resumed service may have no time left.
    if (piece) piece->PlayAnimation(end, aniDur, newAction, 0, false, 0);
    else Tween::Delay(this, std::max(aniDur, 0.0f)).SetModuleType(ModuleType::Hotel).OnComplete(end);
}

void SingleGuestRoomDisplay::EndAct(const Act& act, bool) {
    // Floor and walk come before VisitorActionCompleted, which may send the guest away and set
    // visitor to null.
    PutOnFloor();
    WalkOn(act.facingAfter);
    VisitorActionCompleted(NO_SEAT, false);
}

// ---- leaving ----

void SingleGuestRoomDisplay::VisitorActionCompleted(int, bool forceExit) {
    if (forceExit) {
        // A service that has begun has closed its demand, so a late forced exit does nothing.
        if (!demandCommand || !visitor) return;
        CloseDemand();
        RoomDisplay::VisitorActionCompleted(NO_SEAT, true);
    }
    RoomSaveData& record = *curRoomSaveData;
    record.CurDemand.clear();
    record.RoomVisitorState = RoomVisitorState::idle;
    // The count goes up first, for a forced exit too. Leave then replaces the idle state set above
    // by exit.
    if (++record.ServiceCount >= HotelCommon::VISITOR_SERVICE_COUNT || forceExit) Leave(forceExit);
    Refile();
}

void SingleGuestRoomDisplay::Leave(bool forced) {
    RoomSaveData& record = *curRoomSaveData;
    // With visitor empty, UpdateVisitor no longer moves the figure, and WalkOut works on the
    // pointer kept here.
    Visitor* leaving = &*std::exchange(visitor, nullptr);
    SayGoodbye(*leaving, forced, std::exchange(record.ServiceCount, 0));
    leaving->node->SetActive(true);  // from here on its layer alone decides whether it shows
    WalkOut(leaving);
    record.CurRoomState = RoomState::free;
    record.CurVisitor = -1;
    record.RoomVisitorState = RoomVisitorState::exit;
    visitorState = VisitorState::none;
    VisitorExit(*visitorData, leaving);
}

}  // namespace hotel
