/*
 * Shows a plant room: its machines, the worker strolling past them and the products waiting in
 * bubbles. Commands come in through Invoke; finished products fly from a machine to the places of
 * its shelf, and a tap on one bubble gathers those of all shelves. Production holds the counted
 * piles by kind and place, while the shelves hold the matching bubbles and free places, so the two
 * have to change together. The worker runs apart from this, on a timer that UpdateVisitor
 * advances.
 */
#include "hotel/house/simulation/rooms/PlantRoomDisplay.h"

#include "doors/Main.h"
#include "doors/TutorialPanel.h"
#include "engine/base/Clock.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/effects/HotelCoinEffect.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/Room.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/PayInFlight.h"
#include "hotel/house/simulation/figures/PlantNPCAvatar.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/house/simulation/rooms/FloorPlaces.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/records/ModuleCommand.h"

namespace hotel {

namespace {

using namespace HotelCommon;
using Spell = PlantAvatarAnimationState;

constexpr float ACT_TIME_MIN = 4, ACT_TIME_MAX = 8;
// Saved piles are keyed by place, so with a lower number the piles on the dropped places would
// load without a bubble.
constexpr int SERVICE_SEAT_COUNT = 3;
constexpr int GUIDE_AWAITS_PRODUCT = 11, GUIDE_AWAITS_TAP = 12;

constexpr PanelMessage<void()> Hotel_tut_PageUp{HOTEL_PANEL, 40};

bool GuideIsAt(int step) {
    const TutorialData& shown = TutorialManager::Data();
    return TutorialManager::Now().ShowTutorial && !shown.hotel_demand && shown.hotel_demandStep == step;
}

}  // namespace

PlantRoomDisplay::PlantRoomDisplay(int id, std::shared_ptr<RoomInfo> info, Production& production)
    : RoomDisplay(id, std::move(info)), production(&production) {
    // Spreads the places of all machines evenly over the coin line before Scatter shifts them.
    // With two furnitures and two machines lastPlace is 5, so the first machine gets the shares 0,
    // 0.2 and 0.4 and the second 0.6, 0.8 and 1.
    float place = 0, lastPlace = static_cast<float>(SERVICE_SEAT_COUNT * curRoomData->furnitures.size()) - 1;
    for (auto& [kind, machine] : roomInfo->plantFurnPair) {
        Shelf& shelf = shelves[kind];
        for (int i = 0; i < SERVICE_SEAT_COUNT; ++i) {
            shelf.places.push_back({AlongCoinLine(*roomInfo, Scatter(place++ / lastPlace)), Chance().Range(COIN_RANDOM_Y, 0.0f)});
            shelf.free.push_back(i);
        }
        auto* saved = production.PlantProfitPair(ID).Get(kind);
        if (!saved) continue;
        shelf.free = ShuffledSeats(SERVICE_SEAT_COUNT);
        // erase returns how many it removed, so a saved place outside 0 to 2 gets no bubble, and
        // one that gets a bubble is no longer free. ShowBubble reads the places, so they have to
        // be filled by now.
        for (auto& [taken, count] : *saved)
            if (std::erase(shelf.free, taken)) ShowBubble(kind, taken);
    }
}

void PlantRoomDisplay::Invoke(int id, const Args& args) {
    RoomDisplay::Invoke(id, args);
    if (id == PlantFurnitureWorkState) {
        FurnitureWorkState(args.Get<PlantEquipType>(0), args.Get<bool>(1));
    } else if (id == PlantBurstStar) {
        auto kind = args.Get<PlantEquipType>(0);
        int count = args.Get<int>(1);
        // Without the machine there is no point to start from, so nothing bursts and no product is
        // booked.
        if (!MachineOf(kind)) return;
        BurstProfitStar(MachineOf(kind)->GetCenterRect(), args.Get<bool>(2) ? production->ServiceOf(kind).starReward * count : 0, count);
        BurstProduct(kind, count);
    } else if (id == PlantSetNPC) {
        NPCAvatar = HotelDisplayManager::I().PopPlantNPCAvatar(args.Get<int>(0), ID);
        PutUnder(NPCAvatar->node, FloorLayer(0));
        NPCAvatar->node->SetActive(true);
        NPCEnter(args.Get<bool>(1), true);
    } else if (id == PlantWorkState_All && NPCAvatar) {
        NPCAvatar->ShowAdBtn(args.Get<bool>(0));
    }
}

void PlantRoomDisplay::RoomFreeAction() {
    auto display = HotelResources::I().GetRoomDisplayData(curRoomData->displayID);
    // Without display data the avatar asked for is 0; the second argument makes it walk in from
    // the door.
    Invoke(PlantSetNPC, {display ? display->plantNPC : 0, true});
    UIPanelManager::I().Notification(Hotel_PlantDoorCtrl, ID, true, true);
}

void PlantRoomDisplay::ShowOthers(bool value) {
    RoomDisplay::ShowOthers(value);
    roomInfo->ServiceBubbleCon->SetActive(value);
}

void PlantRoomDisplay::RefreshDemandMark_Furniture(bool) { UIPanelManager::I().Notification(HotelPlant_RefreshView); }

// ---- products ----

Furniture* PlantRoomDisplay::MachineOf(PlantEquipType kind) const {
    auto* machine = roomInfo->plantFurnPair.Get(kind);
    return machine ? machine->Get() : nullptr;
}

void PlantRoomDisplay::FurnitureWorkState(PlantEquipType kind, bool working) {
    if (Furniture* machine = MachineOf(kind)) machine->Invoke(ModuleCommand::Furniture_Plant_WorkState, {working});
}

void PlantRoomDisplay::ShowBubble(PlantEquipType kind, int place) {
    CoinOption* bubble = HotelDisplayManager::I().PopCoinOption();
    PutUnder(bubble->node, &*roomInfo->ServiceBubbleCon);
    bubble->node->SetLocalPosition(shelves[kind].places[place]);
    bubble->Init(OP_Type::plant, HotelResources::I().GetServiceSprite(production->ServiceOf(kind).texture));
    bubble->ID = place;
    bubble->SelectCall = {this, [this](int tapped) { SelectCoin(tapped); }};
    shelves[kind].bubbles[place] = bubble;
}

void PlantRoomDisplay::BurstProduct(PlantEquipType kind, int count) {
    Shelf& shelf = shelves[kind];
    Node* layer = &*roomInfo->ServiceBubbleCon;
    Vec2 start = layer->FromWorld(MachineOf(kind)->GetCenterRect());
    Picture icon = HotelResources::I().GetServiceSprite(production->ServiceOf(kind).texture);
    int piles = std::min(count, SERVICE_SEAT_COUNT);
    for (int pile = 1; auto [place, wasFree] : TakeSeats(shelf.free, piles, SERVICE_SEAT_COUNT)) {
        // Whole shares, with the rest on the last pile: 8 products on 3 piles make 2, 2 and 4.
        // They are booked before the flight, so a pile in the air already counts and only its
        // bubble is missing.
        production->PlantProfitPair(ID)[kind][place] += count / piles + (pile++ == piles ? count % piles : 0);
        auto landed = [=, this] {
            // A pile that joins a taken place counts towards the bubble of that place, so only a
            // free one gets a new bubble.
            if (wasFree) ShowBubble(kind, place);
            PointAtProduct(kind, place);
        };
        HotelCoinEffect* flying = HotelDisplayManager::I().PopHotelCoinEffect();
        PutUnder(flying->node, layer);
        flying->Play(wasFree ? OP_Type::plant : OP_Type::star, BurstCurve(start, shelf.places[place]), {this, landed}, icon);
    }
    production->SavePlantSaveData();
}

void PlantRoomDisplay::PointAtProduct(PlantEquipType kind, int place) {
    auto* bubble = shelves[kind].bubbles.Get(place);
    // exchange has to come last: pointedAt is then set only when there is a bubble and the guide
    // waits for it, and later products are passed over.
    if (!bubble || !GuideIsAt(GUIDE_AWAITS_PRODUCT) || std::exchange(pointedAt, true)) return;
    auto& panels = UIPanelManager::I();
    panels.HidePanel(HOTEL_PLANT_PANEL);
    ModuleManager::I().Notification(MSG_Main_hotelEventHideGuide, true);
    panels.Notification(Tutorial_nextStep, {TutMode::hotel_demand_plant, roomInfo->room->node, (*bubble)->node, panels.hotelScale});
}

void PlantRoomDisplay::SelectCoin(int tapped, Node* coinCon, Node* starCon, bool waiter) {
    RoomDisplay::SelectCoin(tapped, coinCon, starCon, waiter);
    Node* stock = ModuleManager::I().Invoke(MSG_Main_GetServiceBtn);
    // Each shelf gives up its bubbles before they are looped over, so collecting cannot disturb
    // the map being walked. A pile still flying to a free place has no bubble yet and stays booked
    // until a later tap.
    for (auto& [kind, shelf] : shelves)
        for (auto& [place, bubble] : std::exchange(shelf.bubbles, {})) {
            auto& piles = production->PlantProfitPair(ID)[kind];
            production->ServiceCountAdd(production->ServiceOf(kind), piles[place]);
            piles.erase(place);
            // The delay grows with the distance from the tapped place: after a tap on 0, place 0
            // goes at once and place 2 after two intervals. Shelves number their places alike, so
            // equal numbers leave together.
            PayInFlight::Collect(&*bubble, static_cast<float>(std::abs(tapped - place)) * COIN_SELECT_INTERVAL, stock, {});
            shelf.free.push_back(place);
        }
    if (GuideIsAt(GUIDE_AWAITS_TAP)) UIPanelManager::I().Notification(Hotel_tut_PageUp);
}

// ---- the worker ----

void PlantRoomDisplay::NPCEnter(bool isNew, bool random) {
    if (isNew) {
        std::vector<Vec2> path{Anchor(DOOR), Anchor(1)};
        // The state none keeps UpdateVisitor from running the timer during the walk in; the
        // callback then starts the first timed spell.
        AvatarState = Spell::none;
        NPCAvatar->Invoke({.animationState = Spell::walk,
                           .pathArray = path,
                           .resetPos = true,
                           .setDestination = true,
                           .duration = PathLength(path) / PlantNPCAvatar::MOVE_SPEED,
                           .callBack = {this, [this] { NPCEnter(false, false); }},
                           .filpX = -1});
        return;
    }
    if (random) NPCAvatar->node->SetLocalPosition({Chance().Range(Anchor(0).x, Anchor(1).x), 0});
    BeginSpell(Spell::walk, random ? -1 : EitherSide());
}

void PlantRoomDisplay::BeginSpell(Spell state, int facing) {
    AvatarState = state;
    timmer = 0;
    timeCold = Chance().Range(ACT_TIME_MIN, ACT_TIME_MAX);
    NPCAvatar->Invoke({.animationState = state, .pathArray = {Anchor(0), Anchor(1)}, .filpX = facing});
}

void PlantRoomDisplay::UpdateVisitor() {
    if (!NPCAvatar) return;
    // Comes before the check for none, so the flip follows the position even while the worker
    // walks in.
    NPCAvatar->ChangeFlip(NPCAvatar->node->AnchoredPosition().x <= -DEMADND_RIGHT_MAX ? SCALE_DEMAND_FLIP : SCALE_DEMAND_NORMAL);
    if (AvatarState == Spell::none) return;
    NPCAvatar->OnUpdate();
    if ((timmer += Session::Get<Clock>().Delta()) < timeCold) return;
    BeginSpell(AvatarState == Spell::walk ? Spell::idle : Spell::walk, 0);
    // Has to follow BeginSpell, which draws timeCold anew. This worker's spells last 8 to 12
    // instead of 4 to 8, except the first, which NPCEnter starts.
    if (NPCAvatar->ID == NPC_SPECIAL) timeCold += ACT_TIME_MIN;
}

}  // namespace hotel
