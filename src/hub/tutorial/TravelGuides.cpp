// The guides of the train and its passengers.
#include "framework/player/TutorialManager.h"
#include "hub/tutorial/GuideStep.h"
#include "platform/services/EventManager.h"

namespace hub {
namespace {

// Hangs on the step that shows the words, not on the Destroy after it.
void RemindNoMore(const GuideRun&) {
    constexpr int BOTH_SEEN = 3;
    // Set outright, whatever value stood there before.
    TutorialManager::Change().travel_roomInfoOrFriend = BOTH_SEEN;
}

}  // namespace

// travel_goTravel is the only guide here that marks a flag of its own; its hole reaches 140 + 100
// to each side, 480 by 200. travel_roomInfo has neither veil nor target, so its words stay at the
// bottom and everything can be touched meanwhile.
std::vector<Guide> TravelGuides() {
    using enum TutMode;
    // The train reports through the hotel's function, so its ids begin at 13_1, after the hotel's
    // last, 12_1. A new hotel guide must not take 13 to 17.
    constexpr auto REPORT = EventManager::TutorialShow_hotel;
    // clang-format off
    return {
        {travel_enter, REPORT, {
            Dim(Given<1>, 120).Tap().Say("Travel_text_guide1").FromRight().Skippable().Report("13_1"),
            Destroy()}},
        {travel_goTravel, REPORT, {
            Dim(Given<1>, 100, {140, 0}).Tap().Say("Travel_text_guide2").FromRight().Report("13_2"),
            Destroy().Mark(&TutorialData::travel_goTravel)}},
        {travel_photo, REPORT, {
            Dim(Given<1>, 120).Tap().Say("Travel_text_guide3").Report("13_3"),
            Destroy()}},
        {travel_firstToLogin, REPORT, {
            Dim(Given<1>, 120).TapMirrored().Say("Travel_text_guide7", Place::bottom).FromRight().Report("14_1"),
            Destroy()}},
        {travel_roomInfo, REPORT, {
            Open().Say("Travel_text_guide8", Place::bottom).Report("15_1"),
            Destroy()}},
        {travel_roomInfoOrFriend, REPORT, {
            Dim(Given<1>, 120).TapMirrored().Say("Travel_text_guide7", Place::bottom).FromRight().Report("16_1").Then(RemindNoMore),
            Destroy()}},
        {travel_friend, REPORT, {
            Dim(Given<1>, 80).TapMirrored().Say("Travel_text_guide4").FromRight().Report("17_1"),
            Destroy()}},
    };
    // clang-format on
}

}  // namespace hub
