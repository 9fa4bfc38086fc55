// The guides of the hotel and of its guests' diaries.
#include "doors/HotelPanel.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hub/tutorial/GuideStep.h"
#include "platform/services/EventManager.h"

namespace hub {
namespace {

using enum TutMode;
using T = TutorialData;
// Shared by both tables of this file, so their ids form one series: 10_1 is in HotelGuides, and
// 10_2 to 10_10 are in DiaryGuides.
constexpr auto HOTEL = EventManager::TutorialShow_hotel;

// Called at the start and at every message, so the player's data hold the count of messages,
// beginning with 1. Both demand guides write to the same field.
void StoreStep(const GuideRun& run) { TutorialManager::Change().hotel_demandStep = run.curStep; }

// Every guide of HotelGuides gets this for when it is broken off, but in DiaryGuides only
// hotel_diaryBubble2 does.
void FreeHotel() { UIPanelManager::I().Notification(Hotel_Tutorial_End); }

// The whole room is lit, and one thing in it can be touched. The message has the room, the thing and the hotel's scale.
GuideStep InRoom(float halfWidth = 440) { return Dim(Sent<2>, 100, {halfWidth, 180}).Around(Sent<1>).Scaled(Sent<3>).Tap(); }
// The guest and the bubble above are lit.
GuideStep AtDemand() {
    // Uses Given, as it only opens a guide, while InRoom reads the later messages. The hole is
    // centred on the guest and moved by {100, 35} toward the bubble, all of it scaled: at 0.5 the
    // shift is {50, 17.5} and the hole 200 by 200. Only Given<2> can be touched, and the hand
    // points there.
    return Dim(Given<2>, 100, {100, 100}).Around(Given<1>, {100, 35}).Scaled(Given<3>).Tap().Say("Hotel_guide_text_step3");
}
// Nothing is dimmed, so the pop-up stays as bright as it is, yet touches reach only the node sent.
// The words stand at the bottom unless they would cover the node or the hand there.
GuideStep InPopUp(const char* textKey) { return Clear(Sent<1>).Tap().Say(textKey, Place::bottom); }
// The same with the words at the top.
GuideStep InSheet(const char* textKey) { return Clear(Sent<1>).Tap().Say(textKey, Place::top); }
// Without a corner the hole is a circle, here 240 across.
GuideStep AtButton(const char* textKey) { return Dim(Given<1>, 120).Tap().Say(textKey); }
GuideStep InButtonRow() { return Dim(Given<1>, 80); }  // a wider hole would light the neighbours
// Reaches 100 + 100 each way: a square of 400 with round corners. The node comes with the message,
// since a card is never the first step.
GuideStep AtCard(const char* textKey) { return Dim(Sent<1>, 100, {100, 100}).Tap().Say(textKey); }

std::vector<GuideStep> WaiterSteps() {
    GuideStep atButton = Dim(Given<1>, 100).Scaled(Given<2>).Tap().Say("Hotel_guide_text_service").Report("4_2");
    // Without the waiter variant, the message after the tap already closes the guide.
    if (!ABTestManager::waiter) return {atButton, Close()};
    // The empty Clear holds back all touches until a message brings the node for the next step, so
    // this variant needs two messages more than the other before it closes.
    return {atButton, Clear().InFront(), Dim(Sent<1>, 50, {150, 25}).Tap().Say("Guide_guestget").Report("4_3"), Close()};
}

GuideStep AtTasks() {
    // One variant dims the screen and shows a hand. The other leaves everything open and shows a
    // bubble alone; it still names the button as target, because the bubble is placed beside that
    // and points at it.
    return ABTestManager::Hotel_RES() ? Dim(Given<1>, 100).Tap().Say("Main_text_test2") : Open(Given<1>).Note("Main_text_test2");
}

}  // namespace

// The steps carry no tags, so the messages walk through them in order. The blank ones,
// Dim(nullptr, 0) and Clear(), each take up one message while the hotel is busy between two
// prompts; leaving one out would show every later step too early and shift the numbers that
// StoreStep keeps. hotel_demand_plant has a report function of its own, so its ids start again at
// 1_1 beside those of hotel_enter. Its swipe step has no target: the touches go on to Sent<1>
// through the relay. The variants are asked whenever the table is built, not once for the whole
// run.
std::vector<Guide> HotelGuides() {
    // clang-format off
    std::vector<Guide> guides = {
        {hotel_enter, HOTEL, {
            Open(Given<1>).Note("Hotel_guide_text_tohotel").Report("1_1"),
            Close()}},
        {hotel_unlockRoom_Mask, nullptr, {
            Clear()}},
        {hotel_unlockRoom, HOTEL, {
            InRoom().Say("Hotel_guide_text_step1").Report("2_1")}},
        {hotel_unlockRoom2, HOTEL, {
            InRoom().Say("Hotel_guide_text_step2").Report("2_2")}},
        {hotel_unlockFurniture, HOTEL, {
            InRoom().Say("Hotel_guide_text_step13").Report("2_3"),
            Close().Mark(&T::hotel_unlockFurniture)}},
        {hotel_unlockFurniture2, HOTEL, {
            InPopUp("Hotel_guide_text_step13").Report("2_4"),
            Close().Mark(&T::hotel_unlockFurniture2)}},
        {hotel_demand, HOTEL, {
            AtDemand().Report("3_1"),
            Dim(nullptr, 0),
            InSheet("Hotel_guide_text_step4").Report("3_2"),
            InRoom(450).Say("Hotel_guide_text_step5").Report("3_3"),
            Close()}, StoreStep},
        {hotel_demand_plant, EventManager::TutorialShow_hotel_Plant, {
            AtDemand().Report("1_1"),
            Dim(nullptr, 0),
            InPopUp("Fac_guide1").Report("1_2"),
            Clear(),
            InRoom().Say("Fac_guide2").Report("1_3"),
            InPopUp("Fac_guide3").InFront().Report("1_4"),
            InRoom().Say("Fac_guide4").Report("1_5"),
            Clear(),
            InPopUp("Fac_guide5").Report("1_6"),
            InPopUp("Fac_guide7").InFront().Report("1_7"),
            InPopUp("Fac_guide8").TapMirrored().Report("1_8"),
            InRoom().Say("Fac_guide10").Report("1_9"),
            Clear().SwipeDown(Sent<1>).Say("Fac_guide9", Place::bottom).Report("1_10"),
            Clear(),
            InSheet("Hotel_guide_text_step4").Report("1_11"),
            InRoom(450).Say("Hotel_guide_text_step5").Report("1_12"),
            Close()}, StoreStep},
        {hotel_offline, HOTEL, {
            Dim(Given<1>, 100, {20, 20}).Also(Given<2>).Around(Given<2>).Scaled(Given<3>).Tap(Given<2>).Say("Hotel_guide_text_step14").Report("4_1"),
            Close()}},
        {hotel_waiter, HOTEL, WaiterSteps()},
        {hotel_publicity_click, HOTEL, {
            Dim(Given<1>, 140).Say("Hotel_guide_text_guest").Report("5_1"),
            Close()}},
        {hotel_publicity_click2, HOTEL, {
            AtButton("Guide_backtohotel").FromRight().Report("5_1"),
            Dim(Sent<1>, 140).Tap().Say("Hotel_guide_text_guest").Report("5_2"),
            Destroy()}},
        {hotel_task, HOTEL, {
            AtTasks().Report("6_1"),
            Close()}},
        {hotel_display, HOTEL, {
            InButtonRow().Say("Hotel_guide_text_gift2").Report("7_1"),
            Dim(Sent<1>, 120, {50, 50}).Scaled(Sent<2>).Say("Hotel_guide_text_gift3").Report("7_2"),
            InSheet("Hotel_guide_text_gift3").Report("7_3"),
            Close()}},
        {hotel_decodeEnter, HOTEL, {
            Dim(Given<1>, 100, {20, 20}).Note("Case_text_guideconnect").Report("8_1"),
            Close()}},
        {hotel_serviceCar, HOTEL, {
            Dim(Given<1>, 100, {80, 120}).Around(Given<2>).Scaled(Given<3>).Tap(Given<2>).Say("Guide_taobao_01").Report("9_1"),
            InPopUp("Guide_taobao_03").InFront().Report("9_2"),
            InPopUp("Guide_taobao_01").InFront().Report("9_3"),
            Close().Mark(&T::hotel_serviceCar)}},
        {hotel_diaryBubble, HOTEL, {
            AtButton("Guide_favour_01").Scaled(Given<2>).Report("10_1")}},
        {hotel_themeBtn, HOTEL, {
            InButtonRow().Tap().Say("Hotel_switch_text_seeAll").Report("12_1"),
            Destroy()}},
    };
    // clang-format on
    for (Guide& guide : guides) guide.brokenOff = FreeHotel;
    return guides;
}

// The first step of each guide takes its node from the opening, the later ones from the message
// before them, so every message but the closing one must bring a node at 1. A card's text may
// recur while its id may not: "Guide_guestcheck" is both 10_3 and 10_8. In the first row nullptr
// fills the place of counted, so that FreeHotel lands in brokenOff. A hole of 100 with {150, 0} is
// 500 wide and 200 high, for wide buttons.
std::vector<Guide> DiaryGuides() {
    // clang-format off
    return {
        {hotel_diaryBubble2, HOTEL, {
            AtButton("Guide_diaryfirst").FromRight().Report("10_2"),
            AtCard("Guide_guestcheck").Report("10_3"),
            Dim(Sent<1>, 100, {150, 0}).Tap().Say("Guide_diaget").Report("10_4"),
            Dim(Sent<1>, 100).Tap().Say("Guide_testnotice").Report("10_5"),
            Dim(Sent<1>, 60, {150, 0}).Tap().Say("Guide_check").Report("10_6"),
            Close()}, nullptr, FreeHotel},
        {hotel_diaryBook, HOTEL, {
            AtButton("Guide_favour_03").FromRight().Report("11_1"),
            AtCard("Guide_favour_04").Report("11_2"),
            Close()}},
        {newHotelDiaryPopTut, HOTEL, {
            AtButton("Guide_piccollect").FromRight().Report("10_7"),
            AtCard("Guide_guestcheck").Report("10_8"),
            Dim(Sent<1>, 100).Tap().Say("Guide_diacollect").Report("10_9"),
            Dim(Sent<1>, 100, {150, 0}).Tap().Say("Guide_rewardcollect").FromRight().Report("10_10"),
            Close()}},
    };
    // clang-format on
}

}  // namespace hub
