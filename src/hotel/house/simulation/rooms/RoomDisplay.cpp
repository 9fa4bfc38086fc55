/*
 * Does what rooms have in common, whatever their kind, and leaves the life of the guests to
 * subclasses through virtual hooks. Each kind registers a maker, and Make picks it by room type.
 * OnUpdate counts a building room down to RoomFree and, once guests live there, passes each tick
 * to the hooks. A waiter's job goes from LeadWaiter through ActOutJob to CheckWaiterReady, and
 * WaiterExit ends it. Coins, stars and diary pages are handed to the RoomPay and RoomDiaries that
 * the room owns.
 */
#include "hotel/house/simulation/rooms/RoomDisplay.h"

#include "doors/HotelPanel.h"
#include "doors/Main.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/building/rooms/RoomUnlock.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/Reports.h"
#include "hotel/house/simulation/UIManager.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/house/simulation/demands/ServiceHandle.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/house/simulation/rooms/RoomDiaries.h"
#include "hotel/house/simulation/rooms/RoomPay.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomSaveData.h"
#include "hotel/records/VisitorDiary.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"

namespace hotel {

namespace {

// The map is built on the first call. ROOM_DISPLAY registers from static initialisers in several
// .cpp files, whose order isn't fixed, so a plain global map might not exist yet when the first of
// them runs.
std::map<RoomType, RoomDisplay::Maker>& Makers() {
    static std::map<RoomType, RoomDisplay::Maker> makers;
    return makers;
}

}  // namespace

// The first maker for a type stays: emplace doesn't replace it, and a second registration returns
// false.
bool RoomDisplay::Register(RoomType type, Maker maker) { return Makers().emplace(type, maker).second; }

std::shared_ptr<RoomDisplay> RoomDisplay::Make(RoomType type, std::shared_ptr<RoomInfo> info) {
    auto maker = Makers().find(type);
    return maker == Makers().end() ? nullptr : maker->second(info->ID, info);
}

// RoomPay and RoomDiaries receive a room that is still being built. They come last because
// RoomDiaries reads roomInfo, curRoomData and curRoomSaveData in its constructor. Members are
// initialised in the order of the header, so these three must stay declared above pay and diaries
// there.
RoomDisplay::RoomDisplay(int id, std::shared_ptr<RoomInfo> info)
    : ID(id),
      roomInfo(std::move(info)),
      curRoomData(HotelCrossResources::GetRoomData(id)),
      curRoomSaveData(HotelDataManager::I().GetRoomSaveData(id, true)),
      pay(std::make_unique<RoomPay>(*this)),
      diaries(std::make_unique<RoomDiaries>(*this)) {}

// Defaulted here and not in the header, where RoomPay and RoomDiaries are only declared:
// unique_ptr needs the complete types to delete them.
RoomDisplay::~RoomDisplay() = default;

// ---- the room ----

void RoomDisplay::OnUpdate() {
    if (curRoomSaveData->IsLivedIn()) {
        UpdateVisitor();
        UpdateFurniture();
    } else if (curRoomSaveData->CurRoomState == RoomState::action) {
        TimeSpan left = curRoomSaveData->BuildTimeLeft();
        // RoomFree changes the state, so this branch isn't entered again on the next tick.
        if (left <= TimeSpan()) RoomFree();
        else if (roomInfo->roomUnlock) roomInfo->roomUnlock->SetTimmer(Utils::ToStringFormat(left, "mm\\:ss"));
    }
}

void RoomDisplay::RoomActionEffect() {
    if (curRoomSaveData->BuildTimeLeft() <= TimeSpan()) RoomFree();
}

// The order matters to those who are called: RoomFreeAction still finds the old state, while
// listeners of the notification and tutorialAction find the room free.
void RoomDisplay::RoomFree() {
    RoomFreeAction();
    curRoomSaveData->CurRoomState = RoomState::free;
    UIPanelManager::I().Notification(Hotel_furnitureChanged, curRoomSaveData);
    tutorialAction();
}

// Handles the forced exit alone, with the seat as the first argument. Other messages do nothing
// unless a subclass overrides this.
void RoomDisplay::Invoke(int id, const Args& args) {
    if (id == VisitorExitForce) VisitorActionCompleted(args.Get<int>(0), true);
}

void RoomDisplay::ShowOthers(bool value) {
    if_showOthers = value;
    // A room may lack some of these layers, hence the check for null. The furniture isn't among
    // them and stays visible.
    for (auto& layer :
         {roomInfo->CoinContent, roomInfo->EventCon, roomInfo->VisitorContent, roomInfo->DemandCon, roomInfo->VisitorContentUp})
        if (layer) layer->SetActive(value);
    if (value) pay->FloatCoins();
}

void RoomDisplay::Refile() { HotelCacheManager::I().RoomStatusChanged(curRoomSaveData, false); }

// A room without that anchor throws here, because at() checks the index.
Vec2 RoomDisplay::Anchor(int index) const { return roomInfo->anchors.at(index)->LocalPosition(); }

// Gives nullptr when the room has no entry for that type, so callers have to check.
Furniture* RoomDisplay::FurnitureOf(FurnitureType type) const {
    auto* piece = roomInfo->furniturePair.Get(type);
    return piece ? piece->Get() : nullptr;
}

// ---- demands ----

void RoomDisplay::ShowDemand(const Demand&, int funcIndex, bool) { HotelCacheManager::I().DemandAddListener(true, ID, funcIndex); }

// The bubble is only placed under DemandCon here; filling it in is left to the caller.
VisitorDemand* RoomDisplay::NewBubble() {
    VisitorDemand* bubble = HotelDisplayManager::I().PopVisitorDemand();
    PutUnder(bubble->node, &*roomInfo->DemandCon);
    return bubble;
}

void RoomDisplay::AnnounceDemand(const Demand& demand, bool init) {
    ModuleManager::I().Notification(MSG_Main_DemandView_add, demand);
    HotelLogicManager::I().AddRoomDisplayWithService(demand->data->ID, this);
    EventManager::ServiceShow(demand->data->ID);
    // With init set the demand is announced in the same way, but silently.
    if (!init) AudioManager::PlayOnce(HotelResources::I().GetAudioClip(AudioCommon::hse_demand), AudioType::hotel);
}

void RoomDisplay::DropFromDemandList(int seatIndex) { ModuleManager::I().Notification(MSG_Main_DemandView_remove, ID, seatIndex); }

// The WaiterManager hears of each call, but the rest runs only when the value changes. Focusing a
// focused room again therefore neither pauses the guest twice nor touches the clock.
void RoomDisplay::FocusThisRoom(bool value, int seatIndex) {
    WaiterManager::I().UserFocusRoom(ID, seatIndex, value);
    if (std::exchange(pause, value) == value) return;
    if (value) VisitorPause();
    RepairDemandDateTime(value, seatIndex);
}

// Focusing notes the time and stops the demand from listening. Releasing lets it listen again if
// it is still valid, and moves its mark forward by the time spent in focus.
void RoomDisplay::RepairDemandDateTime(bool value, int seatIndex) {
    if (value) {
        HotelCacheManager::I().DemandAddListener(false, ID, seatIndex);
        // An earlier time for the seat is kept, so the pause counts from its first moment.
        demandMarkFlagPair.try_emplace(seatIndex, Now());
        return;
    }
    if (DemandValid(seatIndex)) HotelCacheManager::I().DemandAddListener(true, ID, seatIndex);
    auto paused = demandMarkFlagPair.find(seatIndex);
    if (paused == demandMarkFlagPair.end()) return;
    StaySaveData* stay = curRoomSaveData.get();
    // Rooms for several guests keep a stay for each seat; elsewhere the room's record is itself
    // the stay. The lookup by seat may find none, and then only the noted time is dropped.
    if (HotelCommon::MultiVisitor(curRoomSaveData->RoomType)) stay = curRoomSaveData->GetRSSDBySeat(seatIndex).get();
    // For example, a demand marked at 10:00 and focused from 10:05 to 10:07 gets the mark 10:02.
    // At 10:07 it has thus waited 5 minutes, as it had when the focus began.
    if (stay) stay->SetDemandMark(stay->GetDemandMark() + (Now() - paused->second));
    RemveDemandDateTime(seatIndex);
}

// ---- services ----

void RoomDisplay::SendItem(const Demand& demand, Node* optionRect, Node* target, Action<> arrived) {
    ServiceHandle* item = HotelDisplayManager::I().PopServiceHandle();
    PutUnder(item->node, UIPanelManager::I().HotelHandleContent());
    item->node->SetPosition(optionRect->Position());
    item->Init(*demand->data, target, std::move(arrived));
    // The watch ends when the item sets off, not when it arrives.
    HotelCacheManager::I().DemandAddListener(false, ID, demand->seatIndex);
    EventManager::ServiceFinish(demand->data->ID);
}

void RoomDisplay::UseItem(const std::string& service) { ServicePurchaseManager::I().ServiceModified(false, service, true, 1); }

std::optional<float> RoomDisplay::DrawDuration(VisitorAnimationState state) {
    auto row = HotelResources::I().GetVisitorAnimationData(state);
    if (!row || row->duration[1] <= 0) return std::nullopt;
    return Chance().Range(row->duration[0], row->duration[1]) * HotelPropertyManager::I().GetAnimationMulti();
}

float RoomDisplay::ServiceTimeLeft(const StaySaveData& stay) {
    // A clock that was set back must not make the service longer than it is.
    float elapsed = std::max(static_cast<float>((Now() - stay.GetServiceMark()).TotalSeconds()), 0.0f);
    // With a serviceDur of 30, 12 seconds elapsed leave 18, while 30 or more give -1. The result
    // is therefore either above 0 or exactly -1.
    return elapsed < stay.serviceDur ? stay.serviceDur - elapsed : -1;
}

// ---- a guest leaves ----

void RoomDisplay::VisitorActionCompleted(int seatIndex, bool forceExit) {
    // An ordinary departure is left to the subclasses. A forced one takes back what still refers
    // to the seat: its waiter, its listener, its stopped clock and its entry in the demand list.
    if (!forceExit) return;
    VisitorPause();
    WaiterManager::I().FreeWaiterWithRoomID(ID, true, seatIndex);
    HotelCacheManager::I().DemandAddListener(false, ID, seatIndex);
    // A time left behind would be kept by try_emplace, and the seat's next guest would be credited
    // with a pause that wasn't theirs.
    RemveDemandDateTime(seatIndex);
    DropFromDemandList(seatIndex);
}

void RoomDisplay::SayGoodbye(Visitor& visitor, bool forced, int serviceCount, int angryBelow) {
    // Matters only for a forced exit. With the default limit of 2, a guest forced out after 1
    // service is angry, and one who had 2 gets the milder text.
    const char* disappointed = serviceCount < angryBelow ? "Hotel_service_text_angry" : "Hotel_text_guestleaving2";
    UIManager::I().ShowNews(I18n::GetText(forced ? disappointed : "Hotel_text_guestleaving"));
    visitor.Face(!forced);
}

// The guest first goes straight to height 0 below or above where it stands, then along to the
// door: from (120, 35) to a door at (-300, 0) by way of (120, 0). The callback captures the
// visitor and not the room.
void RoomDisplay::WalkThroughDoor(Visitor* visitor, Vec2 door) {
    Action<> toTheLobby{visitor, [visitor] { HotelLogicManager::I().VisitorCtrl(visitor, 0, BaseHallVisitorType::exit); }};
    visitor->WalkTo({{visitor->node->LocalPosition().x, 0}, door}, toTheLobby, {.walkState = WalkState::reset});
}

// The guest is taken off the stair's list once it is down, before it heads for the door, so that
// SortStair no longer orders it.
void RoomDisplay::WalkOut(Visitor* visitor) {
    auto toTheDoor = [this, visitor] {
        LeaveStair(visitor->node);
        WalkThroughDoor(visitor, Anchor(DOOR));
    };
    DoFloorAction(visitor, 0, {this, toTheDoor});
}

// Only a guest for whom Extract yields an entry leaves a page. It bursts from where the figure
// stands now, so call this before the figure is moved away or given back.
void RoomDisplay::VisitorExit(const VisitorData& guest, Visitor* visitor) {
    if (auto entry = DiaryManager::I().Extract(guest.ID)) BurstDiaryBubble(guest, visitor->node->Position(), entry->diaryText);
}

void RoomDisplay::BurstDiaryBubble(const VisitorData& guest, Vec2 position, const std::string& diaryKey) {
    diaries->Burst(guest.ID, position, diaryKey);
}

void RoomDisplay::DiaryBubbleClick(DiaryBubbleOption* option) { diaries->Open(*option); }

// ---- waiters ----

std::pair<bool, WaiterAssignmentType> RoomDisplay::GetAssignTypeWithSeat(int) {
    // Both flags belong to the room, so the answer here is the same for every seat.
    return {DemandReady_furniture && DemandReady_timeCold, WaiterAssignmentType::demand};
}

void RoomDisplay::LeadWaiter(const WaiterJob& job, Vec2 place, Action<> arrived, int endFilpX) {
    if (!arrived) arrived = {this, [this, job] { ActOutJob(job); }};
    // The points of the walk are local to the ground floor, so the waiter has to be in that layer
    // before it starts.
    PutUnder(job->waiter->node, FloorLayer(0));
    Vec2 door = Anchor(DOOR);
    // A flipped job enters from the mirrored side: a door at x = -300 becomes 300.
    if (job->flipX) door.x = -door.x;
    job->waiter->WalkTo({door, place}, std::move(arrived),
                        {.actionType = BaseHallWaiterType::working, .assignType = job->type, .resetPos = true, .endFilpX = endFilpX});
}

// CheckWaiterReady does nothing in this class, so a subclass that uses waiters decides there what
// follows, such as WaiterExit.
void RoomDisplay::ActOutJob(const WaiterJob& job) {
    Action<> done{this, [this, job] { CheckWaiterReady(job); }};
    job->waiter->Invoke({.animationState = WaiterAnimationState::services, .assignType = job->type, .callBack = done});
}

// With selectCoin the waiter leaves at once; otherwise it acts out the completed state first and
// leaves in its callback. The job is captured by value because that callback may run later.
void RoomDisplay::WaiterExit(const WaiterJob& job, bool selectCoin) {
    job->backFlag = true;
    auto leave = [this, job] {
        Node* tray = &*job->waiter->CoinAnchor;
        // One pile at most goes along on the tray, and none when FirstCoinSeat is negative. The
        // tray is the waiter's, so this comes before the assignment is given up.
        if (int seat = pay->FirstCoinSeat(); seat >= 0) SelectCoin(seat, tray, tray, true);
        WaiterManager::I().FreeAssignment(job);
    };
    if (selectCoin) leave();
    else job->waiter->Invoke({.animationState = WaiterAnimationState::completed, .assignType = job->type, .callBack = {this, leave}});
}

// ---- pay ----

void RoomDisplay::BurstProfit(int vID, int funcIndex, Action<int> call) {
    // The base GetBurstTarget gives three null pointers, and all three are used below. A room that
    // calls BurstProfit has to override it.
    auto [view, service, guest] = GetBurstTarget(vID, funcIndex);
    BigNum coins = BigNum(service->profit) * HotelPropertyManager::I().GetProfitMulti(false, RoomType::normal);
    // Only epic guests leave stars. For others the count is 0, and both the burst and the report
    // receive that 0.
    int stars = guest->quality == AvatarQuality::epic ? ServiceStars(1) : 0;
    // Each burst gets its own copy of the callback, so it may be called for the coins and again
    // for the stars.
    BurstProfitCoin(view->Position(), coins, HotelCommon::COIN_COUNT_MAX_SERVICE, call);
    BurstProfitStar(view->Position(), stars, HotelCommon::STAR_COUNT_MAX_SERVICE, call);
    ReportService(ID, vID, service->ID, coins, stars);
}

void RoomDisplay::BurstProfitCoin(Vec2 position, BigNum numAll, int count, Action<int> call) {
    pay->BurstCoins(position, numAll, count, std::move(call));
}

void RoomDisplay::BurstProfitStar(Vec2 position, int starAll, int count, Action<int> call) {
    pay->BurstStars(position, starAll, count, std::move(call));
}

void RoomDisplay::EventBurstProfit(BigNum num, Node* tarTran, int eventID) { pay->BurstEventCoins(num, tarTran->Position(), eventID); }

// This is the player's way of collecting, towards the counters of the main screen. WaiterExit uses
// the longer form with its tray as the target.
void RoomDisplay::SelectCoin(int selID) {
    SelectCoin(selID, UIPanelManager::I().CoinContainer.Get(), UIPanelManager::I().StarContainer.Get(), false);
}

// Both ways of collecting end here, so a room with piles of its own needs to override only this
// form.
void RoomDisplay::SelectCoin(int selID, Node* coinCon, Node* starCon, bool waiter) { pay->Collect(selID, coinCon, starCon, waiter); }

}  // namespace hotel
