#include "cases/kit/LvDetectiveDie.h"

#include "cases/engine/walk/TargetCtrl.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

COMPONENT(LvDetectiveDie)

void LvDetectiveDie::Play(TargetCtrl* target, Action<> risen) {
    constexpr float LAST_BREATH = 0.1f;
    Node* ghost = ghostRect->node;
    ghost->SetPosition(target->node->Position() + Vec2{0, target->node->Height() / 2});
    ghostRect->SetColor({1, 1, 1, 1});
    node->SetActive(true);
    dieSeq_.Kill();

    Sequence rise;
    rise.AppendPause(LAST_BREATH)
        .AppendCall({ghost, [ghost] { ghost->SetActive(true); }})
        .Append(Tween::AnchoredMoveY(ghost, ghost->AnchoredPosition().y + moveY, dieDua))
        .Join(Tween::Alpha(ghostRect.Get(), 0, dieDua));
    dieSeq_ = rise.SetModuleType(ModuleType::Decode).OnComplete({this, [this, risen] {
        node->SetActive(false);
        risen();
    }});
}

}  // namespace cases
