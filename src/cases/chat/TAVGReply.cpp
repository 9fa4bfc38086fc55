/*
 * Fills, sizes and fades one reply. Refresh copies a node into it, and a later tap hands on that
 * node's ID or optionType. ResetInfo empties it and stops its touches, which Refresh doesn't turn
 * on again: the owner calls CanClick when the reply may be sent.
 */
#include "cases/chat/TAVGReply.h"

#include "cases/chat/TAVGCommon.h"
#include "cases/chat/TAVGManager.h"

namespace cases {

COMPONENT(TAVGReply)

using namespace TAVGCommon;

namespace {
constexpr Color truthHlColor{0.95686275f, 0.34901962f, 0.38039216f, 1}, lieHlColor{0.40784314f, 0.41568628f, 0.7058824f, 1};
constexpr float FADE_DUA = 0.4f;
}  // namespace

void TAVGReply::Refresh(const TAVGNode& option, bool textHidden, bool fitHeight, bool measuringOnly) {
    _node = option;
    textFade.Kill();
    replyText->SetText(TAVGManager::GetText(option.contents));
    replyText->SetAlpha(textHidden ? 0 : 1);
    // A reply used for measuring gets its text and size but isn't faded in.
    if (!measuringOnly) Fade(1, true);
    markImg->node->SetActive(option.IsTruthOrLie());
    markImg->SetPicture(option.optionType == "truth" ? truthSp : lieSp);
    SetOptionUI(true);
    replyText->SetLayoutWithFixed(TextBlend::Axis::Horizontal, node->Width() - 2 * REPLY_TEXT_LR_PADDING);
    if (fitHeight) node->SetSize(GetTargetSize());
}

void TAVGReply::SetOptionUI(bool up) {
    bool special = _node.IsTruthOrLie();
    Color own = !special ? OWN_YELLOW : _node.optionType == "truth" ? truthHlColor : lieHlColor;
    // A truth or a lie wears its own colour at rest and loses it while pressed; a plain reply
    // turns yellow only while pressed.
    background->SetColor(up == special ? own : Color());
    iconImg->SetPicture(up ? normalIcon : special ? specialHlSp : hlIcon);
}

Vec2 TAVGReply::GetTargetSize() const {
    // Short texts keep REPLY_HEIGHT as the least height. The text must have its fixed width by
    // now, as Refresh sets it, for its preferred height to count the wrapped lines.
    return {node->Width(), std::max(replyText->PreferredHeight() + 2 * REPLY_TEXT_TB_PADDING, REPLY_HEIGHT)};
}

void TAVGReply::SetDefaultHeight(bool show) {
    node->SetHeight(REPLY_HEIGHT);
    Fade(show ? 1 : 0, false);
}

void TAVGReply::TextAnim(bool show, float seconds) {
    textFade.Kill();
    textFade = Tween::Alpha(replyText.Get(), show ? 1 : 0, seconds).From(show ? 0 : 1).Ease(Ease::Flash);
}

void TAVGReply::HideReply(bool animated) { Fade(0, animated); }

void TAVGReply::Fade(float opacity, bool animated) {
    // An earlier fade still running would go on changing the opacity set here.
    fade.Kill();
    if (animated) fade = Tween::Opacity(node, opacity, FADE_DUA);
    else node->SetOpacity(opacity);
}

void TAVGReply::ResetInfo() {
    _node = {};
    SetOptionUI(true);
    CanClick(false);
    markImg->node->SetActive(false);
    _isTutorialMode = false;
}

void TAVGReply::Clear() {
    replyText->SetText("");
    ResetInfo();
}

}  // namespace cases
