// The guides of the case screens, the chats and the first murder.
#include "hub/tutorial/GuideStep.h"
#include "platform/services/EventManager.h"

namespace hub {

// Each row is a mode, a report function and steps in the order they are shown. Given<n> reads the
// arguments the guide was opened with, so whoever shows tips must pass nodes at 1, 2 and 3;
// Sent<n> reads the message that led to the step, as the second one of tavg_special_option does. A
// hole reaches corner plus radius from its middle: Dim(Given<1>, 100, {80, 0}) gives 180 by 100, a
// hole 360 wide and 200 high. Grown adds a share of the target, so 30 with {0.5f, 0.5f} leaves a
// rim of 30 around it.
std::vector<Guide> CaseGuides() {
    using enum TutMode;
    using T = TutorialData;
    // Plain function pointers, as Guide::report wants them. The ids go with the function: 5_1 is
    // reported through FIRST, 6_1 to 6_3 through SECOND, and those from 7_1 on through LATER. The
    // rows don't stand in the order of their ids (12_1 comes before 7_1), so look through the
    // whole table before taking a new number. clueSortDetil has no function, and accordingly no id
    // on its steps. Marks are pointers to members of TutorialData, so a flag that is renamed there
    // stops the build here instead of failing at run time.
    constexpr auto FIRST = EventManager::TutorialShow_level_1, SECOND = EventManager::TutorialShow_level_2,
                   LATER = EventManager::TutorialShow_level_3;
    // clang-format off
    return {
        {winPanel, FIRST, {
            Open().Say("Case_guide_text_step18", Place::bottom).Report("5_1")}},
        {tips, SECOND, {
            Dim(Given<1>, 100, {80, 0}).Tap().Say("Case_guide_text_step21").Report("6_1"),
            Dim(Given<2>, 100, {40, 40}).Say("Case_guide_text_step22").Report("6_2"),
            Clear(Given<3>).Tap().Report("6_3"),
            Destroy().Mark(&T::decodeLevel_tips)}},
        {openMap, LATER, {
            Dim(Given<1>, 100).Say("Case_guide_text_map").FromRight().Report("12_1"),
            Destroy().Mark(&T::decodeLevel_map)}},
        {capture, LATER, {
            Dim(Given<1>, 150).Say("Case_guide_murder_text_step1").Skippable().Report("7_1"),
            Destroy().Mark(&T::decodeLevel_capture)}},
        {clueTarget, LATER, {
            Dim(Given<1>, 100).Say("Case_guide_murder_text_step2").FromRight().Skippable().Report("8_1"),
            Destroy().Mark(&T::decodeLevel_clueTarget)}},
        {suspectCapture, LATER, {
            Dim(Given<1>, 100).Say("Case_guide_identity_text_step1").Skippable().Report("9_1"),
            Destroy().Mark(&T::decodeLevel_suspectCapture)}},
        {suspectTarget, LATER, {
            Dim(Given<1>, 100).Say("Case_guide_identity_text_step2").FromRight().Skippable().Report("9_2"),
            Destroy().Mark(&T::decodeLevel_suspectTarget)}},
        {clueReady, LATER, {
            Dim(Given<1>, 80, {200, 0}).Say("Case_guide_identity_text_step4", Place::bottom).Skippable().Report("10_1"),
            Destroy().Mark(&T::decodeLevel_clueReady)}},
        {clueSortDetil, nullptr, {
            Dim(Given<1>, 100).Say("Case_guide_identity_text_step5", Place::bottom).Skippable(),
            Close().Mark(&T::decodeLevel_clueSortDetail)}},
        {interrogate, LATER, {
            Dim(Given<1>, 200, {0, 100}).Say("Case_guide_murder_text_step6").FromRight().Report("11_2"),
            Destroy().Mark(&T::decodeLevel_inter)}},
        {interClue, LATER, {
            Dim(Given<1>, 120).Say("Case_guide_murder_text_step5").FromRight().Report("11_1"),
            Destroy().Mark(&T::decodeLevel_interClue)}},
        {decode_apGuide, LATER, {
            Dim(Given<1>, 80, {200, 0}).Tap().Say("Case_text_energy", Place::bottom).Report("13_1"),
            Close().Mark(&T::decodeLevel_apGuide)}},

        {tavg_normal_option, LATER, {
            Dim(Given<1>, 100).Grown({0.4f, 0.4f}).Tap(Given<2>).Say("Casechat_guide_step1").Skippable().Report("14_1"),
            Close().Mark(&T::tavg_normal_option)}},
        {tavg_special_option, LATER, {
            Dim(Given<1>, 30).Grown({0.5f, 0.5f}).Say("Casechat_guide_step2", Place::top).Report("15_1"),
            Dim(Sent<1>, 30).Grown({0.5f, 0.5f}).Say("Casechat_guide_step3", Place::top).OnlyWithTarget().Report("15_2"),
            Close().Mark(&T::tavg_special_option)}},

        {murder, LATER, {
            Dim(Given<1>, 60, {10, 60}).Report("16_1"),
            Dim(Given<2>, 80).Report("16_2"),
            Dim(Given<3>, 180).Report("16_3"),
            Dim(Given<4>, 80).TapMirrored().Say("Identity_guide_text_findclue").FromRight().Skippable().Report("16_4"),
            Close().Mark(&T::decodeLevel_murder)}},
        {murder_clueDetail, LATER, {
            Dim(Given<1>, 60).Grown({0.5f, 0}).Tap().Say("Identity_guide_text_clueiden1", Place::bottom).FromRight().Skippable().Report("17_1"),
            Close().Mark(&T::decodeLevel_murder_clue_detail)}},
        {murder_question, LATER, {
            Dim(Given<1>, 100).DragTo(Given<2>).Say("Case_guide_identity_text_step6", Place::bottom).Report("18_1"),
            Dim(Given<3>, 100, {220, 0}).Tap().Say("Identity_guide_text_clueiden1", Place::bottom).Report("18_2"),
            Open().Report("18_3"),
            Close().Mark(&T::decodeLevel_murder_question)}},
    };
    // clang-format on
}

}  // namespace hub
