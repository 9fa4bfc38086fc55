/*
 * Adds to the walking figure a change of skin, a change of size and a fade-in. Init must run
 * before any scaling, since it stores the authored sizes that later scales multiply.
 */
#include "cases/engine/walk/PlayerCtrl.h"

#include "cases/engine/records/DecodeCommon.h"
#include "doors/Skin.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

COMPONENT(PlayerCtrl)

void PlayerCtrl::Init(const TargetSeatInfo& seat, DetectiveSkin skin) {
    TargetCtrl::Init(seat);
    node->SetTag(DecodeCommon::DETECTIVE_TAG);
    curSkin_ = skin;
    oriDetectiveScale_ = zhentan->Scale().x;
    smokeOriScale_ = smoke->node->Scale().x;
}

void PlayerCtrl::ChangeSkin(DetectiveSkin skin) {
    curSkin_ = skin;
    ModuleManager::I().Invoke(MSG_Skin_Init_Level_Sk, ModuleType::Decode, PlayerSk.Get(), GetAnimationWithState(SaveState), SaveFilpX,
                              skin == DetectiveSkin::wutou, skin == DetectiveSkin::zombie);
    PlayerSk->SetMirrored(SaveFilpX);
}

void PlayerCtrl::PlayScaleAnim(float scale, bool animated) {
    // Taken from the first size, so calls don't add up: with 0.5 at first, a scale of 2 gives 1
    // however often it is asked.
    detectiveScale_ = oriDetectiveScale_ * scale;
    scaleSeq_.Kill();
    if (!animated) {
        zhentan->SetScale(detectiveScale_);
        ScaleSmoke();
        return;
    }
    smoke->node->SetActive(true);
    smoke->Play("bianshen", false);
    // The cloud keeps its old size until it has played out; the body begins to scale after 0.2 s
    // and is done at 0.5 s.
    smoke->onComplete.AddOnce({this, [this] {
        smoke->node->SetActive(false);
        ScaleSmoke();
    }});
    scaleSeq_ = Tween::Scale(zhentan.Get(), detectiveScale_, 0.3f).After(0.2f).Ease(Ease::OutCirc);
}

void PlayerCtrl::ScaleSmoke() { smoke->node->SetScale(smokeOriScale_ * detectiveScale_); }

void PlayerCtrl::PlayAlphaAnim(float seconds) {
    PlayerSk->SetAlpha(0);
    Tween::Alpha(PlayerSk.Get(), 1, seconds).Ease(Ease::Linear);
}

}  // namespace cases
