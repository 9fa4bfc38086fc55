/*
 * Tips a hat over and then swaps pairs of hats six times, each time a little faster. Begin and
 * Lift build different openings that both end in TipOverAndShuffle; after it, ChangeMaozi starts
 * the next swap from the completion of the last. A hat's stateValue is its place and maoziList_ is
 * sorted by it, so an index into the list is also one into maoziPosXArr. Init must come first,
 * with three hats numbered 0 to 2.
 */
#include "cases/scripts/chapter05/HatShuffle.h"

#include <algorithm>

#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/LvUtils.h"
#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

namespace {
constexpr float maoziPosXArr[] = {-323, 0, 323}, maoziPosY = -72, maoziPosOffsetY = 80, maoziRotate = 180;
constexpr int totalChangeCount = 6;
constexpr float RABBIT_HIDE_DUA = 0.5f, MAOZI_ROTATE_DUA = 0.7f, MAOZI_CLICK_FAIL_WAIT = 0.6f;
constexpr float MAOZI_MOVE_DUA = 0.4f, MAOZI_MOVE_DECREASE = 0.035f, MAOZI_MOVE_WAIT = 0.4f;
constexpr const char *maoziUpName = "maozi_up", *maoziDownName = "maozi_down";

// A picture that has turned over gives way to the one that is drawn so.
void Replace(Node* turned, Node* other) {
    turned->SetAngle(0);
    turned->SetActive(false);
    other->SetActive(true);
}

Tween Slide(JqTrigger& hat, int from, int to, float bow, float seconds) {
    // From place 0 to 2 with a bow of 80 the middle point is (0, 8); the other hat, with -80,
    // passes at (0, -152), so they keep apart.
    Vec2 start{maoziPosXArr[from], maoziPosY}, end{maoziPosXArr[to], maoziPosY};
    return Tween::Path(hat.node, {start, Lerp(start, end, 0.5f) + Vec2{0, bow}, end}, seconds,
                       {.smooth = true, .space = PathOptions::Space::local});
}
}  // namespace

void HatShuffle::Init(std::vector<Ref<JqTrigger>> hats) {
    // The completion of an old shuffle would renumber the hats of the new list.
    running_.Kill();
    maoziList_ = std::move(hats);
    UpdateMaoziData();
}

void HatShuffle::Begin(Node* rabbit, Node* hat) {
    Sequence opening;
    opening.Append(Tween::AnchoredMoveY(rabbit, -rabbit->Height(), RABBIT_HIDE_DUA).Ease(Ease::Flash));
    TipOverAndShuffle(opening, hat);
}

void HatShuffle::Lift(Node* hat) {
    // Taps stay off until the sixth swap is over and ChangeMaozi turns them on.
    LvUtils::JqTriggerSetEnabled(nullptr, maoziList_, false);
    Node *up = hat->Child(maoziUpName), *down = hat->Child(maoziDownName);
    up->SetAngle(0);
    Sequence look;
    look.Append(Tween::Rotate(down, maoziRotate, MAOZI_ROTATE_DUA)).AppendCall({hat, [up, down] {
        Replace(down, up);
    }}).AppendPause(MAOZI_CLICK_FAIL_WAIT);
    // Forgets the last pair, so the first draw of this shuffle stands whatever it is.
    preChangeIndexs_.clear();
    TipOverAndShuffle(look, hat);
}

void HatShuffle::TipOverAndShuffle(Sequence& sequence, Node* hat) {
    changeCount_ = 0;
    sequence.Append(Tween::Rotate(hat->Child(maoziUpName), maoziRotate, MAOZI_ROTATE_DUA).Ease(Ease::Flash));
    running_ = sequence.SetModuleType(ModuleType::Decode).OnComplete({this, [this, hat] {
        Replace(hat->Child(maoziUpName), hat->Child(maoziDownName));
        ChangeMaozi();
    }});
}

void HatShuffle::ChangeMaozi() {
    preChangeIndexs_ = T5GetRandomIndexs();
    int first = preChangeIndexs_.front(), second = preChangeIndexs_.back();
    JqTrigger &behind = *maoziList_.at(first), &inFront = *maoziList_.at(second);
    behind.node->SetAsFirst();
    inFront.node->SetAsLast();

    // The first swap takes 0.4 s, the sixth 0.4 - 5 * 0.035 = 0.225 s.
    float seconds = MAOZI_MOVE_DUA - MAOZI_MOVE_DECREASE * static_cast<float>(changeCount_);
    Sequence swap;
    if (changeCount_++ == 0) swap.AppendPause(MAOZI_MOVE_WAIT);
    swap.Append(Slide(behind, first, second, maoziPosOffsetY, seconds)).Join(Slide(inFront, second, first, -maoziPosOffsetY, seconds));
    running_ = swap.SetModuleType(ModuleType::Decode).OnComplete({this, [this, first, second] {
        // The list is still in its old order here, so both numbers have to change before
        // UpdateMaoziData sorts it again.
        maoziList_[first]->stateValue = second;
        maoziList_[second]->stateValue = first;
        UpdateMaoziData();
        if (changeCount_ < totalChangeCount) ChangeMaozi();
        else LvUtils::JqTriggerSetEnabled(nullptr, maoziList_, true);
    }});
}

// Two places; all three where the draw repeats the last, and then the outer hats swap.
std::vector<int> HatShuffle::T5GetRandomIndexs() const {
    std::vector<int> places;
    while (places.size() < 2)
        if (int place = Session::Get<Random>().Range(0, 3); places.empty() || place != places[0]) places.push_back(place);
    std::ranges::sort(places);
    // After {0, 1} a second {0, 1} becomes {0, 1, 2}, of which ChangeMaozi uses the ends, 0 and 2.
    // No pair equals three places, so the draw after that stands.
    return places == preChangeIndexs_ ? std::vector{0, 1, 2} : places;
}

void HatShuffle::UpdateMaoziData() {
    std::ranges::sort(maoziList_, {}, [](const Ref<JqTrigger>& hat) { return hat->stateValue; });
    for (size_t place = 0; place < std::size(maoziPosXArr); ++place)
        maoziList_.at(place)->node->SetAnchoredPosition({maoziPosXArr[place], maoziPosY});
}

}  // namespace cases
