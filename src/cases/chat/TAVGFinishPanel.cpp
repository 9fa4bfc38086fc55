/*
 * Shows how a chat ended, as a stamp, then the partner and the typed words, then the buttons. Show
 * stores the end first, because all later steps choose between success and failure by it. Reset
 * puts back what an earlier run changed, Play builds the sequence, and its last call starts the
 * typing, whose end brings up the buttons.
 */
#include "cases/chat/TAVGFinishPanel.h"

#include "cases/chat/TAVGCommon.h"
#include "cases/chat/TAVGManager.h"
#include "cases/chat/TAVGSkipPanel.h"
#include "cases/engine/records/LvCommonResources.h"
#include "engine/base/Random.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

COMPONENT(TAVGFinishPanel)

namespace {
constexpr const char *PLACE = "TAVG结算弹窗", *SPARKLE_ANIMATION = "chang";
}

void TAVGFinishPanel::OnStart() {
    nextBtn->onClick.Add({this, [this] { UIPanelManager::I().Notification(TAVGEvent::Main_Continue), HideThis(); }});
    replayBtn->onClick.Add({this, [] { UIPanelManager::I().Notification(TAVGEvent::Main_Replay, true); }});
    exitBtn->onClick.Add({this, [] { UIPanelManager::I().DecodeExit(true); }});
    // A tap on the panel finishes the typing at once; at other times it does nothing.
    thisBtn->onClick.Add({this, [this] {
        if (textEffectShow) resultText->EffectEnd();
    }});
    // Only the first success lets each sparkle at a second height.
    for (Ref<Skeleton> sparkle : sparkles)
        sparkle->onComplete.Add({this, [this, sparkle, left = std::make_shared<int>(2)](const std::string&) {
            // The count goes from 2 to 1 at the first completion, which passes and plays once
            // more. Later completions fail the test and hide the sparkle, as nothing sets the
            // count back. The shared pointer lets copies of the callback use one count.
            if ((*left)-- >= 2) Sparkle(*sparkle);
            else sparkle->node->SetActive(false);
        }});
}

void TAVGFinishPanel::Show(const Args& args) {
    auto [reached, partner] = TAVG_FINISH_PANEL.Read(args);
    end = reached;
    float covered = SDKManager::GetBannerHeight() + UIPanelManager::I().GetSafeAreaBottom();
    // Lifts the buttons clear of the banner and the safe area: with 100 + 34 covered, a group at
    // 120 moves to 184, while one at 134 stays.
    if (failBtnConGroup->AnchoredPosition().y < covered) failBtnConGroup->SetAnchoredY(covered + 50);
    UIPanelBase::Show(args);
    if (!end.IsSuccess()) ReportChatSkipOffered(PLACE);
    Reset(partner);
    Play();
}

void TAVGFinishPanel::Reset(Picture partner) {
    // Stops the old sequence before its targets are set back, or it would go on moving them.
    running.Kill();
    textEffectShow = false;
    dim->SetAlpha(0);
    barBgTran->SetOpacity(0);
    roleIconTran->SetPicture(partner);
    roleIconTran->node->SetActive(false);
    roleIconTran->node->SetScale(0.6f);
    resultImg->SetPicture(end.IsSuccess() ? successSp : failSp);
    // Play shrinks the stamp to its final size, so a second showing needs the picture's own size
    // again.
    resultImg->SetNativeSize();
    resultImg->SetAlpha(0);
    resultImg->node->SetScale(0.4f);
    resultImg->node->SetLocalPosition({});
    topBarTran->SetAnchoredX(-barBgTran->Width());
    bottomBarTran->SetAnchoredX(barBgTran->Width());
    for (auto& sparkle : sparkles) sparkle->node->SetActive(false);
    for (auto& buttons : {successBtnConGroup, failBtnConGroup}) buttons->SetActive(false), buttons->SetOpacity(0);
    resultText->SetText("");
}

// The stamp comes down alone; then it makes way for the partner and the words.
void TAVGFinishPanel::Play() {
    // The stamp has landed by 1.15 s and rests until 2.35. The bars arrive at 2.85, when the
    // typing starts, and the other changes end at 2.95.
    constexpr float SECOND_AT = 2.35f, BAR_MOVE = 0.5f, FINAL_SIZE = 134;
    Node *icon = resultImg->node, *role = roleIconTran->node;
    const char* sound = end.IsSuccess() ? LvCommonResources::hse_tavg_success : LvCommonResources::hse_error;
    Sequence all;
    all.AppendPause(0.7f).Append(Tween::Scale(icon, 1.2f, 0.3f)).Join(Tween::Alpha(resultImg.Get(), 1, 0.2f));
    // The sound comes at 1.0 s, when the stamp is largest and starts to drop back to its normal
    // size.
    all.AppendCall({this, [sound] { LvCommonResources::Play(sound); }}).Append(Tween::Scale(icon, 1, 0.15f));

    // Shows the partner at the moment its growth begins, starting from the 0.6 set in Reset.
    all.InsertCall(SECOND_AT, {this, [this, role] {
        role->SetActive(true);
        if (end.IsSuccess())
            for (auto& sparkle : sparkles) Sparkle(*sparkle);
    }});
    for (const Tween& change :
         {Tween::MoveY(icon, resultIconFinalTran->Position().y, 0.6f), Tween::Size(icon, {FINAL_SIZE, FINAL_SIZE}, 0.6f),
          Tween::Scale(role, 1.1f, 0.4f), Tween::Alpha(dim.Get(), 0.72f, 0.6f), Tween::Opacity(barBgTran.Get(), 1, 0.6f)})
        all.Insert(SECOND_AT, change);
    all.Insert(SECOND_AT + 0.4f, Tween::Scale(role, 1, 0.2f));
    for (auto& bar : {topBarTran, bottomBarTran}) all.Insert(SECOND_AT, Tween::AnchoredMoveX(bar.Get(), 0, BAR_MOVE).Ease(Ease::Linear));
    running = all.InsertCall(SECOND_AT + BAR_MOVE, {this, &TAVGFinishPanel::TypeResult});
}

void TAVGFinishPanel::Sparkle(Skeleton& sparkle) {
    float height = Session::Get<Random>().Range(particleBottom->LocalPosition().y, particleTop->LocalPosition().y);
    sparkle.node->SetLocalPosition({sparkle.node->LocalPosition().x, height});
    sparkle.node->SetActive(true);
    // Played without a loop, so that it completes and the callback from OnStart can repeat or hide
    // it.
    sparkle.Play(SPARKLE_ANIMATION, false);
}

void TAVGFinishPanel::TypeResult() {
    resultText->SetText(TAVGManager::GetText(end.contents));
    resultText->node->SetWidth(node->Width() - 100);
    resultText->SetLayout(TextBlend::Axis::Vertical);
    // Raised before the effect starts, so that an end reported at once still leaves it lowered.
    textEffectShow = true;
    resultText->PlayEffect({this, &TAVGFinishPanel::EffectEndCall});
}

void TAVGFinishPanel::EffectEndCall() {
    textEffectShow = false;
    Node* buttons = (end.IsSuccess() ? successBtnConGroup : failBtnConGroup).Get();
    // Until now the group was inactive, so no button can be pressed before the words are out. It
    // begins at the opacity 0 that Reset left, and the fade brings it in.
    buttons->SetActive(true);
    // Only a lost chat offers the skip; when the callback comes, the panel closes.
    if (!end.IsSuccess()) InitChatSkip(*adBtn, PLACE, {this, [this] { HideThis(); }});
    Tween::Opacity(buttons, 1, 0.5f);
}

}  // namespace cases
