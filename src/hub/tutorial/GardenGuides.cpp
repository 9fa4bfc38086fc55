// The guides of the garden, its cards and its greenhouse.
#include "doors/Garden.h"
#include "engine/scene/Node.h"
#include "framework/modules/ModuleManager.h"
#include "framework/player/TutorialManager.h"
#include "hub/tutorial/GuideStep.h"
#include "platform/services/EventManager.h"

namespace hub {
namespace {

// Used as the report of each row below, and called directly by the two planting functions, which
// put their ids together from curStep.
constexpr auto GARDEN = EventManager::TutorialShow_Garden;

// Asks the garden module for the button when the step is shown, so the opening arguments needn't
// carry it. It has the signature of a Source and can stand wherever Given<1> can.
Value Fertiliser(const GuideRun&) { return ModuleManager::I().Invoke(MSG_Garden_GetFeiLiaoBtn); }
Value Seed(const GuideRun&) { return ModuleManager::I().Invoke(MSG_Garden_GetSeedBtn); }

// Serves two ends: a guide that is broken off, and a planting guide that finishes with no orders
// waiting.
void Unlock() { ModuleManager::I().Notification(MSG_Garden_EndTutorial); }

// Who skips the way there is taken there.
void GoThere(const GuideRun& run) { run.opening.Get(2, Action<>{})(); }

void EndPlanting(const GuideRun& run) {
    // With orders there, the guide hands over to the order button and returns early: the garden is
    // not told that the tutorial ended, and no closing id is reported.
    if (ModuleManager::I().Invoke(MSG_Garden_HasOrders)) return ModuleManager::I().Notification(MSG_Garden_Tut_clickOrderBtn);
    Unlock();
    // curStep counts messages, not steps: six messages after the start make it 7 and the id "4_7",
    // and one that no step answers raises it too.
    GARDEN("4_" + std::to_string(run.curStep));
}

// Every stage is reported by its number; the end has its own report.
void ReportPlanting(const GuideRun& run) {
    // Runs at the start and at every message. The first call reports "3_1" without looking at
    // message[2]; later ones report only if the sender put something there, though the number goes
    // on counting in between.
    if (run.curStep == 1 || run.message[2]) GARDEN("3_" + std::to_string(run.curStep));
}

// As large as the target, whatever the screen makes of it.
GuideStep Framed(Source target) { return Dim(target, 30).Grown({0.5f, 0.5f}); }

}  // namespace

// The steps of garden_plant after the first are reached by their tags, so a tag must match the
// name its sender uses. The Clear() steps between them hold back all touches until the next
// message. In garden_get one hole serves both buttons: it lies around the middle of their common
// rectangle and reaches {100 + 80, 20 + 80} from it, 360 by 200.
std::vector<Guide> GardenGuides() {
    using enum TutMode;
    // clang-format off
    std::vector<Guide> guides = {
        {garden_enter, GARDEN, {
            Framed(Given<1>).Tap().Say("Garden_text_guide1").Skippable().Report("1_1"),
            Close().Then(GoThere)}},
        {garden_getfeiliao, GARDEN, {
            Dim(Fertiliser, 80, {20, 20}).Tap().Say("Garden_text_guide4").Report("1_2")}},
        {garden_getseed, GARDEN, {
            Dim(Seed, 80, {20, 20}).Tap().Say("Garden_text_guide5").Report("1_3")}},
        {garden_get, GARDEN, {
            Dim(Seed, 80, {100, 20}).Also(Fertiliser).Say("Garden_text_guide6").Report("1_4")}},
        {garden_goflowerroom, GARDEN, {
            Framed(Given<1>).Tap().Say("Garden_text_guide12").Skippable().Report("2_1"),
            Close().Then(GoThere)}},
        {garden_plant, GARDEN, {
            Dim(Given<1>, 100, {50, 50}).Tap().Say("Garden_text_guide7").Skippable(),
            Dim(Sent<1>, 100, {50, 80}).Tap().Skippable().On("plant_2"),
            Clear().On("plant_3"),
            Dim(Sent<1>, 100, {50, 50}).Tap().Say("Garden_text_guide8").Skippable().On("plant_4"),
            Clear().On("plant_5"),
            Framed(Sent<1>).Tap().Say("Garden_text_guide9").Skippable().On("plant_6"),
            Close().Mark(&TutorialData::garden_plant).Then(EndPlanting).On("")}, ReportPlanting},
        {garden_build, GARDEN, {
            Open().Say("Garden_text_guide11", Place::bottom).Report("4_1")}},
        {garden_order, GARDEN, {
            Framed(Given<1>).Tap().Say("Garden_text_guide17").Report("5_1"),
            Framed(Sent<1>).Tap().Say("Garden_text_guide14").InFront().On("order_2").Report("5_2"),
            Clear(Sent<1>).Tap().Say("Garden_text_guide15", Place::bottom).InFront().On("order_3").Report("5_3")}},
        {garden_orderOver, GARDEN, {
            Open().Say("Garden_text_guide16", Place::bottom).Report("6_1")}},
    };
    // clang-format on
    for (Guide& guide : guides) guide.brokenOff = Unlock;
    return guides;
}

}  // namespace hub
