/*
 * Shows the hand in one pose, or drags it from start to target in an endless sequence that changes
 * the pose at both ends. Hide and a new drag kill the sequence; a single pose does so if asked.
 */
#include "framework/widgets/TutorialHandCtrl.h"

COMPONENT(TutorialHandCtrl)

void TutorialHandCtrl::Play(TUT_HAND kind, bool flipX, bool killTween) {
    constexpr const char* ANIMATIONS[] = {"dian", "huilai", "dianji"};  // by kind
    if (killTween) tweener.Kill();
    node->SetActive(true);
    node->SetScale({flipX ? -1.0f : 1.0f, 1});
    // The kind is the index, so the names must keep the order of TUT_HAND.
    skeleton->Play(ANIMATIONS[static_cast<int>(kind)], kind == TUT_HAND::click);
}

void TutorialHandCtrl::Play(Vec2 start, Vec2 target) {
    constexpr float BEFORE = 0.5f, WAY = 1, AFTER = 0.5f;
    tweener.Kill();
    node->SetPosition(start);
    Play(TUT_HAND::press, false, false);
    Sequence drag;
    drag.Append(Tween::Move(node, target, WAY));
    // The sequence itself makes this call, so killTween is false: true would end the drag at its
    // first release.
    drag.AppendCall({this, [this] { Play(TUT_HAND::release, false, false); }});
    drag.AppendPause(AFTER);
    drag.AppendCall({this, [this] { Play(TUT_HAND::press, false, false); }});
    drag.After(BEFORE).Loops(-1);
    tweener = drag;
}

void TutorialHandCtrl::Hide() {
    tweener.Kill();
    node->SetActive(false);
}
