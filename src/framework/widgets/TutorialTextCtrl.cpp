#include "framework/widgets/TutorialTextCtrl.h"

#include <algorithm>

COMPONENT(TutorialTextCtrl)

void TutorialTextCtrl::Init(const std::string& text, Action<> next) {
    constexpr float MARGIN = 90, LEAST = 180;
    node->SetActive(true);
    frameBtn->onClick.AddOnce({this, [this] { tipText->EffectEnd(); }});
    nextBtn->onClick.Clear();
    nextBtn->node->SetActive(bool(next));
    nextBtn->onClick.Add(std::move(next));
    tipText->SetText(text);
    tipText->SetLayout(TextBlend::Axis::Vertical);
    node->SetHeight(std::max(LEAST, tipText->node->Height() + MARGIN));
    tipText->PlayEffect();
}
