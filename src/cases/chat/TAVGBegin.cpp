/*
 * Plays a chat's opening banner as one sequence. Every run first stops the last one and sets the
 * parts back to their starting state, then builds the new sequence, which hides the node when it
 * ends.
 */
#include "cases/chat/TAVGBegin.h"

#include <fmt/format.h>

#include "cases/chat/TAVGCommon.h"
#include "cases/chat/TAVGManager.h"
#include "cases/engine/records/LevelCommon.h"

namespace cases {

COMPONENT(TAVGBegin)

void TAVGBegin::BeginAnim(int caseIndex, Picture partner, Action<> finished) {
    constexpr float LEAVES_AT = 2.3f, BAR_MOVE = 0.5f, TEXTS_FADE_AT = LEAVES_AT + 0.35f, TEXTS_FADE = 0.7f;
    Node *role = roleIconTran->node, *badge = lvBgTran.Get();
    // Must come first: a sequence still running would go on changing the values that are set
    // below.
    running.Kill();
    node->SetActive(true);
    roleIconTran->SetPicture(partner);
    chatTitleText->SetText(TAVGManager::GetText(TAVGCommon::CHAT_TITLE));
    chatTitleText->node->SetWidth(node->Width() - 40);
    chatTitleText->SetLayout(TextBlend::Axis::Vertical);
    // The index counts from 0, the label from 1.
    lvText->SetText(fmt::format(LevelCommon::LEVEL_LABEL_FORMAT, caseIndex + 1));
    badge->SetScale(0.3f);
    role->SetAngle(0);
    role->SetScale(1);
    for (Node* part : {badge, bgGroup.Get(), taskText->node, chatTitleText->node}) part->SetOpacity(1);
    for (Node* bar : {topBarTran.Get(), bottomBarTran.Get()}) bar->SetAnchoredX(0);

    Sequence all;
    all.AppendPause(0.3f).Append(Tween::Scale(badge, 1.1f, 0.4f));
    all.Append(Tween::Rotate(role, -10, 0.2f)).Join(Tween::Scale(badge, 1, 0.2f));
    for (float angle : {0.0f, -10.0f, 0.0f}) all.Append(Tween::Rotate(role, angle, 0.2f));
    // Inserted steps have fixed times, whatever is appended. The appended ones end at 1.5 s, so
    // the banner rests until 2.3.
    all.Insert(LEAVES_AT, Tween::Scale(role, 0, 0.8f)).Insert(LEAVES_AT, Tween::Opacity(bgGroup.Get(), 0, 0.8f));
    all.Insert(LEAVES_AT, Tween::Opacity(badge, 0, 0.3f));
    all.Insert(LEAVES_AT, Tween::AnchoredMoveX(topBarTran.Get(), -taskBgTran->Width(), BAR_MOVE).Ease(Ease::Linear));
    all.Insert(LEAVES_AT, Tween::AnchoredMoveX(bottomBarTran.Get(), taskBgTran->Width(), BAR_MOVE).Ease(Ease::Linear));
    // Called at 2.8 s, while the texts still fade from 2.65 to 3.35. The banner is therefore still
    // active when `finished` runs.
    all.InsertCall(LEAVES_AT + BAR_MOVE, std::move(finished));
    for (Node* text : {taskText->node, chatTitleText->node}) all.Insert(TEXTS_FADE_AT, Tween::Opacity(text, 0, TEXTS_FADE));
    running = all.OnComplete({this, [this] { node->SetActive(false); }});
}

}  // namespace cases
