#include "cases/kit/LvDetectiveDie.h"

#include "cases/engine/walk/TargetCtrl.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

COMPONENT(LvDetectiveDie)

void LvDetectiveDie::Play(TargetCtrl* target, Action<> risen) {
    node->SetActive(true);
    dieSeq_.Kill();
    dieSeq_ = Rise(ghostRect.Get(), *target->node, moveY, dieDua).OnComplete({this, [this, risen] {
        node->SetActive(false);
        risen();
    }});
}

Sequence LvDetectiveDie::Rise(Image* picture, const Node& body, float height, float seconds) {
    constexpr float LAST_BREATH = 0.1f;
    Node* ghost = picture->node;
    ghost->SetPosition(body.Position() + Vec2{0, body.Height() / 2});
    picture->SetColor({1, 1, 1, 1});

    Sequence rise;
    rise.AppendPause(LAST_BREATH)
        .AppendCall({ghost, [ghost] { ghost->SetActive(true); }})
        .Append(Tween::AnchoredMoveY(ghost, ghost->AnchoredPosition().y + height, seconds))
        .Join(Tween::Alpha(picture, 0, seconds))
        .SetModuleType(ModuleType::Decode);
    return rise;
}

}  // namespace cases
