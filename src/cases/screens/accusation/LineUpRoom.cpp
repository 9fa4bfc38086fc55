/*
 * Stages the close of an accusation. Open shows the prison or the stage and hides everything that
 * an earlier run brought in. Close then shuts whichever of the two is active, so it relies on Open
 * having run. The last words and the epilogue are separate steps for the caller to time, and the
 * epilogue stays until ClearEpilogue releases it.
 */
#include "cases/screens/accusation/LineUpRoom.h"

#include "cases/engine/records/DecodeCommon.h"
#include "cases/screens/talk/CaseText.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/player/AudioManager.h"

namespace cases {

COMPONENT(LineUpRoom)

void LineUpRoom::Open(EEnding ending) {
    for (auto& hidden : {maskImg, maskImgStage, curtainLeft, curtainRight, lightLeft, lightRight, lastWords}) hidden->SetActive(false);
    personImg->SetActive(ending == EEnding::prison);
    personImgStage->SetActive(ending == EEnding::stage);
}

Tween LineUpRoom::Close() { return personImgStage->IsActive() ? DrawCurtains() : DropBars(); }

// The curtains come in from 606 to 273 on either side within 0.4 s. Then the lights swing 20
// degrees one way and 20 the other, and the dimming mask appears at the end, after 1 s.
Tween LineUpRoom::DrawCurtains() {
    constexpr float OPEN = 606, SHUT = 273, CLOSING = 0.4f, SWING = 0.3f, ANGLE = 20;
    Sequence show;
    for (auto [curtain, light, side] :
         {std::tuple{curtainLeft.Get(), lightLeft.Get(), -1.0f}, std::tuple{curtainRight.Get(), lightRight.Get(), 1.0f}}) {
        curtain->SetActive(true);
        curtain->SetAnchoredX(side * OPEN);
        light->SetActive(true);
        light->SetAngle(0);
        show.Insert(0, Tween::AnchoredMoveX(curtain, side * SHUT, CLOSING).Ease(Ease::Linear));
        show.Insert(CLOSING, Tween::Rotate(light, side * ANGLE, SWING));
        show.Insert(CLOSING + SWING, Tween::Rotate(light, -side * ANGLE, SWING));
    }
    return show.AppendCall({this, [this] { maskImgStage->SetActive(true); }});
}

Tween LineUpRoom::DropBars() {
    // In a room 762 high, the bars start at 484 and drop the rest of the way.
    constexpr float FIRST_SHARE = 484.0f / 762, FIRST_OPACITY = 0.3f;
    Vec2 whole = maskImg->Parent()->Size();
    maskImg->SetActive(true);
    maskImg->SetOpacity(FIRST_OPACITY);
    maskImg->SetHeight(whole.y * FIRST_SHARE);
    Tween::Opacity(maskImg.Get(), 1, 0.4f);
    // The fade above ends at 0.4 s, so whoever waits for this longer tween has waited for both.
    return Tween::Size(maskImg.Get(), whole, 0.6f).Ease(Ease::OutBack);
}

void LineUpRoom::SayLastWords(float x) {
    std::string words = CaseText(DecodeCommon::Level_last_words);
    if (words.empty()) return;
    AudioManager::PlayOnce("talk");
    lastWords->SetActive(true);
    lastWordsText->SetText(words);
    lastWords->SetPosition({x, lastWords->Position().y});
    lastWords->SetScale(0);
    Tween::Scale(lastWords.Get(), 1, 0.3f).Ease(Ease::OutBack);
}

Animator* LineUpRoom::ShowEpilogue() {
    Node* picture = AddressablesUtils::Instantiate(ResourcesType::decode, "Epilogue", epilogue.Get());
    if (!picture) return nullptr;
    picture->SetOpacity(0);
    Tween::Opacity(picture, 1, 0.7f);
    return picture->Get<Animator>();
}

void LineUpRoom::ClearEpilogue() {
    if (epilogue->ChildCount() > 0) AddressablesUtils::ReleaseInstance(epilogue->Child(size_t{0}));
}

}  // namespace cases
