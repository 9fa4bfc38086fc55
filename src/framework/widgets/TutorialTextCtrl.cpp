#include "framework/widgets/TutorialTextCtrl.h"

#include <algorithm>

COMPONENT(TutorialTextCtrl)

void TutorialTextCtrl::Init(const std::string& text, Action<> next) {
    node->SetActive(true);
    frameBtn->onClick.AddOnce({this, [this] { tipText->EffectEnd(); }});
    nextBtn->onClick.Clear();
    nextBtn->node->SetActive(bool(next));
    nextBtn->onClick.Add(std::move(next));
    SetText(text);
    tipText->PlayEffect();
}

void TutorialTextCtrl::SetText(const std::string& text) {
    constexpr float MARGIN = 90, LEAST = 180;
    tipText->SetText(text);
    tipText->SetLayout(TextBlend::Axis::Vertical);
    node->SetHeight(std::max(LEAST, tipText->node->Height() + MARGIN));
}
