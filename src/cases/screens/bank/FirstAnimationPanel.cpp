/*
 * Plays the trip of the diamond as one routine, Fetch, in which each tween is followed by a wait
 * of the same length. The diamond is passed in by the caller and borrowed: Fetch moves it from
 * parent to parent, and Stop hides it again. Show, OnHide and Fetch's own end all leave through
 * the same clean-up.
 */
#include "cases/screens/bank/FirstAnimationPanel.h"

#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/LevelListData.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/views/FirstPayBtn.h"
#include "doors/Decode.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

COMPONENT(FirstAnimationPanel)

void FirstAnimationPanel::OnStart() {
    thisBtn->onClick.Add({this, [this] { HideThis(); }});
}

void FirstAnimationPanel::Show(const Args& args) {
    // Has to run before moveTarget is replaced, or the previous diamond would keep its tweens and
    // stay visible.
    Stop();
    std::tie(moveTarget) = UICommon::FIRST_ANIMATION_PANEL.Read(args);
    UIPanelBase::Show(args);
    Run(node, Fetch());
}

void FirstAnimationPanel::Stop() {
    StopRoutines(node);
    Tween::KillAll(cat.Get());
    if (!moveTarget) return;
    Tween::KillAll(moveTarget.Get());
    moveTarget->SetActive(false);
}

Routine FirstAnimationPanel::Fetch() {
    constexpr float MOVE_SPEED = 500, TOSS = 0.5f, LEAVE = 0.5f;
    constexpr Vec2 ORI_SCALE{-1, 1};
    int saved = LevelRecords::I().sundry->firstPayCount;
    Node* diamond = moveTarget.Get();
    // The count already includes this diamond, so the bank is drawn without it until the toss has
    // ended.
    ShowBankArt(lvObjs, saved - LevelCommon::PAY_INCENTIVE_PER_DIAMOND);
    Tween::KillAll(diamond);
    diamond->SetParent(node);
    diamond->SetActive(true);
    diamond->SetTouchable(false);
    Tween::LocalMove(diamond, diamondAnchor->LocalPosition(), 0.3f).Ease(Ease::OutSine);

    Vec2 to = catPath[0]->LocalPosition(), from = catPath[1]->LocalPosition();
    // The speed is fixed and the time follows: 1000 units take 2 s.
    float walk = (to - from).Length() / MOVE_SPEED;
    cat->SetScale(ORI_SCALE);
    cat->SetLocalPosition(from);
    skeletonGraphic->Play("zoulu", true);
    Tween::LocalMove(cat.Get(), to, walk).Ease(Ease::Flash);
    co_await Seconds(walk);

    diamond->SetParent(diamondCon.Get());
    diamond->SetLocalPosition({});
    skeletonGraphic->Play("reng", false);
    co_await Seconds(0.25f);

    diamond->SetParent(diaPathCon.Get());
    Tween::Path(diamond, Utils::BezierCurveWithThree(diamond->Position(), diaPath[0]->Position(), diaPath[1]->Position(), 5), TOSS)
        .Ease(Ease::Linear);
    co_await Seconds(TOSS);

    ShowBankArt(lvObjs, saved);
    diamond->SetActive(false);
    if (Node* button = ModuleManager::I().Invoke(MSG_Decode_GetFirstPayBtn))
        Tween::Move(cat.Get(), button->Position(), LEAVE).Ease(Ease::InSine);
    // Scaling ORI_SCALE keeps x negative, so the cat shrinks without turning round. With no button
    // to go to, it shrinks on the spot.
    Tween::Scale(cat.Get(), ORI_SCALE * 0.2f, LEAVE).Ease(Ease::InSine);
    co_await Seconds(LEAVE);
    HideThis();
}

}  // namespace cases
