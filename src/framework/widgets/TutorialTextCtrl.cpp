/*
 * Init puts the whole text in to size the bubble, then types it out and enables the next button
 * when it is done. SetSpeaker and PointAt both place the frame and its tail, so the later call
 * decides.
 */
#include "framework/widgets/TutorialTextCtrl.h"

#include <algorithm>

COMPONENT(TutorialTextCtrl)

void TutorialTextCtrl::Init(const std::string& text, Action<> next) {
    node->SetActive(true);
    frameBtn->onClick.AddOnce({this, [this] { tipText->EffectEnd(); }});
    // Drops the action of an earlier Init, which would otherwise run along with the new one.
    nextBtn->onClick.Clear();
    nextBtn->node->SetActive(bool(next));
    nextBtn->onClick.Add(std::move(next));
    SetText(text);
    nextBtn->SetEnabled(false);  // until all is said, a tap there is one on the bubble
    // This has to follow the disabling: an empty text completes at once, and the button would stay
    // off if it were disabled afterwards.
    tipText->PlayEffect({this, [this] { nextBtn->SetEnabled(true); }});
}

void TutorialTextCtrl::SetText(const std::string& text) {
    constexpr float MARGIN = 90, LEAST = 180;
    tipText->SetText(text);
    tipText->SetLayout(TextBlend::Axis::Vertical);
    // The height is read after SetLayout has fitted it. A text 150 high makes a bubble of 240, one
    // of 60 the least, 180.
    node->SetHeight(std::max(LEAST, tipText->node->Height() + MARGIN));
}

void TutorialTextCtrl::SetSpeaker(Direction side) {
    constexpr float HELPER = 226;  // her portrait, and room for the tail
    bool right = side == Direction::Right;
    // Edge and sign hold the whole difference between the sides, so one set of numbers serves
    // both: the slot lies at 96 from the left edge or -96 from the right.
    float edge = right ? 1 : 0, inwards = right ? -1 : 1;
    frameBtn->node->SetOffsets({right ? 0 : HELPER, 0}, {right ? -HELPER : 0, 0});
    slot->SetActive(side != Direction::None);
    slot->SetAnchors({edge, 0.5f}, {edge, 0.5f});
    slot->SetAnchoredX(96 * inwards);
    tail->SetAnchors({edge, 0.5f}, {edge, 0.5f});
    tail->SetAnchoredPosition({7 * inwards, 20});
    tail->SetAngle(-90 * inwards);
}

void TutorialTextCtrl::PointAt(Vec2 world) {
    constexpr float ROUND_CORNER = 60;
    Node* frame = frameBtn->node;
    Vec2 aim = node->FromWorld(world);
    // With a node of 600 and a frame of 400, play is 100 and reach 140. An aim at 250 shifts the
    // frame by 100, and the tail stops at 140 instead of 150, short of the round corner. The frame
    // must not be wider than the node, or the clamp's limits would cross.
    float play = (node->Width() - frame->Width()) / 2, shift = std::clamp(aim.x, -play, play);
    float reach = frame->Width() / 2 - ROUND_CORNER;
    bool below = aim.y < 0;
    frame->SetAnchoredX(shift);
    tail->SetAnchors({0.5f, below ? 0.0f : 1.0f}, {0.5f, below ? 0.0f : 1.0f});
    tail->SetAnchoredPosition({std::clamp(aim.x - shift, -reach, reach), below ? 12.0f : -7.0f});
    tail->SetAngle(below ? 0 : 180);
}
