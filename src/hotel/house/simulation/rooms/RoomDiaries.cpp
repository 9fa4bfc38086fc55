/*
 * Keeps the diary pages that departing guests leave in a room: gives each a seat on the room's
 * coin line, floats a bubble there and enters the pages in the guest's diary when the bubble is
 * opened. A page goes into the room's record first and flies to its seat afterwards, so the
 * bubbles can be rebuilt from the record. Burst takes a seat out of the free queue and Open puts
 * it back.
 */
#include "hotel/house/simulation/rooms/RoomDiaries.h"

#include "doors/Main.h"
#include "doors/TutorialPanel.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/effects/HotelCoinEffect.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/house/simulation/rooms/DiaryBubbleOption.h"
#include "hotel/house/simulation/rooms/FloorPlaces.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/records/RoomData.h"
#include "hotel/records/RoomSaveData.h"
#include "hotel/records/VisitorDiary.h"

namespace hotel {

namespace {

// Any kind not listed gets 2 seats, and exactly 2 also selects the random halves in the
// constructor. A count of 1 would make the divisor there, count - 1, zero.
int SeatCount(RoomType type) {
    switch (type) {
        case RoomType::gym: return 6;
        case RoomType::terrorBallroom:
        case RoomType::terrorAmuse: return 4;
        case RoomType::spa:
        case RoomType::terrorMuseum: return 3;
        default: return 2;
    }
}

// True when it was the last that the guest's book lacked.
bool CollectPage(const RoomDiarySaveData& page) {
    auto& resources = HotelResources::I();
    int guest = page.VisitorID;
    auto diary = resources.GetVisitorDiaryData(guest);
    const VisitorDiaryInfo* entry = diary ? diary->GetDiaryInfo(page.DiaryKey) : nullptr;
    // Open has already taken the page out of the record, so one that the tables don't know is
    // logged and dropped, while the bubble's other pages are still collected.
    if (!entry) {
        Log::Warning("The save has a page that no diary has: " + page.DiaryKey);
        return false;
    }
    UIPanelManager::I().EnqueuePanelPop(DIARY_POPUP_PANEL, resources.GetVisitorData(guest), resources.GetVisitorDisplayData(guest), diary,
                                        page.DiaryKey, true);
    auto found = DiaryManager::I().GetDiarySaveData(guest);
    found->DiaryCacheUnlock(page.DiaryKey);
    AddOnce(found->redMarkByPage, entry->page);
    // Compares counts after the unlock: with 10 entries in the diary, a cache of 9 stops here and
    // one of 10 goes on to complete the guest's book.
    if (found->unlockDiaryCache.size() < diary->diaryDetails.size()) return false;
    HotelDataManager::I().IlluVisitorDiaryUnlock(guest);
    return true;
}

}  // namespace

RoomDiaries::RoomDiaries(RoomDisplay& room) : room(room) {
    constexpr float HALF = 0.4f;  // of the line, for each of two seats
    int count = SeatCount(room.curRoomData->roomType);
    for (float seat = 0; seat < static_cast<float>(count); ++seat) {
        // Two seats draw from 0 to 0.4 and from 0.4 to 0.8 of the line, so they can't swap sides.
        // More seats start from even shares, for three of them 0, 0.5 and 1, which Scatter then
        // takes.
        float share = count == 2 ? Chance().Range(seat * HALF, (seat + 1) * HALF) : Scatter(seat / static_cast<float>(count - 1));
        float y = Chance().Range(HotelCommon::DIARY_BUBBLE_RANDOM_Y_MIN, HotelCommon::DIARY_BUBBLE_RANDOM_Y_MAX);
        diaryBubblePos.push_back({AlongCoinLine(*room.roomInfo, share), y});
    }
    diaryBubbleSeatQueue = ShuffledSeats(count);
    // Seats with saved pages get their bubble back at once, without a flight. Only a seat that was
    // really in the queue passes, which keeps ShowBubble's index within diaryBubblePos.
    for (auto& [seat, pages] : room.curRoomSaveData->diaryBubblePairs)
        if (std::erase(diaryBubbleSeatQueue, seat)) ShowBubble(lastDiaryIndex = seat);
}

void RoomDiaries::ShowBubble(int seat) {
    DiaryBubbleOption* bubble = HotelDisplayManager::I().PopDiaryBubble();
    PutUnder(bubble->node, &*room.roomInfo->CoinContent);
    bubble->node->SetAnchoredPosition(diaryBubblePos[seat]);
    // The click goes to the room's virtual DiaryBubbleClick, not straight to Open, so a kind of
    // room can step in first.
    bubble->Init(seat, {&room, &RoomDisplay::DiaryBubbleClick});
    if (TutorialManager::Now().HotelDemandTutorial) bubble->node->SetAsFirst();  // the guide points at a coin
    diaryBubbleOption[seat] = bubble;
}

DiaryBubbleOption* RoomDiaries::First() const { return diaryBubbleOption.empty() ? nullptr : diaryBubbleOption.begin()->second.Get(); }

void RoomDiaries::Burst(int guest, Vec2 position, const std::string& diaryKey) {
    int seat;
    Action<> landed;
    // With no seat free the page joins one that is already taken. Its landing then has no action,
    // because that seat has its bubble or one is due there.
    if (diaryBubbleSeatQueue.empty()) {
        seat = Utils::RandomNum(lastDiaryIndex, static_cast<int>(diaryBubblePos.size()));
    } else {
        seat = diaryBubbleSeatQueue.front();
        diaryBubbleSeatQueue.pop_front();
        landed = {this, [this, seat] { ShowBubble(seat); }};
    }
    lastDiaryIndex = seat;
    // Recorded and saved before the flight starts, so a page isn't lost if the game ends while it
    // is in the air.
    room.curRoomSaveData->diaryBubblePairs[seat].push_back({guest, diaryKey});
    HotelDataManager::I().SaveRoomSaveData();

    Node* layer = &*room.roomInfo->CoinContent;
    HotelCoinEffect* page = HotelDisplayManager::I().PopDiaryEffect();
    PutUnder(page->node, layer);
    page->Play(OP_Type::diary, BurstCurve(layer->FromWorld(position), diaryBubblePos[seat]), landed);
}

void RoomDiaries::Open(DiaryBubbleOption& bubble) {
    if (TutorialManager::Now().HotelDemandTutorial && !TutorialManager::Data().hotel_diaryBubble)
        UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, {TutMode::none});
    int seat = bubble.Index;
    auto& waiting = room.curRoomSaveData->diaryBubblePairs;
    bool bookComplete = false;
    // The pages are moved out of the record before the loop runs. The |= doesn't short-circuit, so
    // CollectPage runs for every page even after one has completed the book.
    for (const RoomDiarySaveData& page : std::exchange(waiting[seat], {})) bookComplete |= CollectPage(page);

    waiting.erase(seat);
    diaryBubbleOption.erase(seat);
    // To the back of the queue, so seats that have been free for longer are used first.
    diaryBubbleSeatQueue.push_back(seat);
    HotelDisplayManager::I().PushDiaryBubble(&bubble);
    HotelDataManager::I().SaveRoomSaveData();
    DiaryManager::I().ShowRedMark(false);
    DiaryManager::I().SaveData();
    // Sent once for the bubble, however many pages it held, and after both saves.
    if (bookComplete) ModuleManager::I().Notification(MSG_Main_DiaryGuide_Show, true);
}

}  // namespace hotel
