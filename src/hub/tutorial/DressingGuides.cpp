// The guides of the dressing room.
#include "hub/tutorial/GuideStep.h"

namespace hub {

// Nothing is reported here, so the function is null and no step has an id. Holes grow with their
// target by Grown's second number, a share of its width: in skin_wear a target 200 wide gets
// radius 0.5 * 200 = 100 and, with corner {0, 60}, a hole 200 wide and 320 high. The end of
// skin_wear sets two flags.
std::vector<Guide> DressingGuides() {
    using enum TutMode;
    using T = TutorialData;
    // clang-format off
    return {
        {skin_enter_store, nullptr, {
            Dim(Given<1>, 0).Grown({}, 1).Tap().Say("Dress_text_guide2"),
            Destroy().Mark(&T::skin_enter_store)}},
        {skin_wear, nullptr, {
            Dim(Given<1>, 0, {0, 60}).Grown({}, 0.5f).Tap(),
            Dim(Given<2>, 80, {150, 0}).TapMirrored().Say("Dress_text_guide3", Place::bottom).FromRight(),
            Destroy().Mark(&T::skin_wear).Mark(&T::skin_buy_notfree)}},
        {skin_store_mine, nullptr, {
            Dim(Given<1>, 60).Grown({0.5f, 0}).Tap().Say("Dress_text_guide4").Skippable(),
            Destroy().Mark(&T::skin_store_mine)}},
        {skin_store_face, nullptr, {
            Dim(Given<1>, 0).Grown({0.5f, 0}, 0.5f).Tap().Say("Dress_text_guide5").Skippable(),
            Destroy().Mark(&T::skin_store_face)}},
    };
    // clang-format on
}

}  // namespace hub
