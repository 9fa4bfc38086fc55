/*
 * Shows a passing banner with news of the pass. Show decides whether a tip may take the place of
 * the present one and fills the banner, which then slides up; OnUpdate hides it when its time is
 * over, and it fades out before the base class finishes the hiding. A tap on the banner opens the
 * pass, while its button claims the new level on the spot.
 */
#include "store/pass/PassTipsPanel.h"

#include <algorithm>

#include "doors/Hotel.h"
#include "doors/LvCommon.h"
#include "engine/base/Clock.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "store/pass/PassManager.h"

namespace store {

namespace {
constexpr float timeCold = 3, MOVE_SECONDS = 0.35f;
}

COMPONENT(PassTipsPanel)

void PassTipsPanel::OnStart() {
    thisBtn->onClick.Add({this, [this] {
        HideThis();
        UIPanelManager::I().ShowPanel(PASS_PANEL, 0);
    }});
    getBtn->onClick.Add({this, &PassTipsPanel::GetPassReward});
}

void PassTipsPanel::Show(const Args& args) {
    auto [type, number, prizes] = PASS_TIPS_PANEL.Read(args);
    // A level-up may replace a task tip, but nothing replaces a level-up, and a second tip of the
    // same kind is dropped. Disabled resets curType; without that, later tips would be turned away
    // here.
    if (type == curType || curType == PassTip::levelUp) return;
    bool levelUp = type == PassTip::levelUp;
    curType = type;
    timmer = 0;
    if (levelUp) passLevel = number;
    getBtn->node->SetActive(levelUp);
    guideText->SetText(I18n::GetText(levelUp ? "Pass_tips_lvup" : "Pass_tips_mission"));
    ShowIcons(prizes);
    // Each icon takes 100, plus 30: two make 230, and the text starts at 260. On a level-up the
    // text also ends further left, as the button is shown.
    gizmosGroup->SetWidth(static_cast<float>(optionPool.Live().size()) * 100 + 30);
    guideText->node->SetOffsets({gizmosGroup->Width() + 30, 32}, {levelUp ? -215.f : -18.f, -18});
    UIPanelBase::Show(args);
}

// One for each kind.
void PassTipsPanel::ShowIcons(const PassPrizes& prizes) {
    optionPool.ReturnAll();
    if (curType == PassTip::task) optionPool.Take(optionPrefab, gizmosGroup.Get()).ShowPicture(icons->GetSprite("pass_integral_ic"), 60);
    // Only neighbours are compared, so prizes of one kind must stand together: coin, coin, hint
    // gives two icons.
    for (size_t i = 0; i < prizes.size(); ++i)
        if (i == 0 || prizes[i].kind != prizes[i - 1].kind) optionPool.Take(optionPrefab, gizmosGroup.Get()).InitDisplay(prizes[i], *icons);
}

void PassTipsPanel::EnterAnimation() {
    // The last fade left the opacity at 0.
    TweenTarget->SetOpacity(1);
    TweenTarget->SetAnchoredY(-100);
    Tweener_ = Tween::AnchoredMoveY(TweenTarget.Get(), UIPanelManager::I().MAIN_BOTTOM_HEIGHT() + 140, MOVE_SECONDS)
                   .Ease(Ease::OutQuint)
                   .OnComplete({this, [this] { OnAnimationCompleted(PanelActionType::enter, false); }});
}

void PassTipsPanel::QuitAnimation(bool destroy, bool force) {
    // A rise still under way must not go on during the fade.
    Tweener_.Kill();
    Tweener_ = Tween::Opacity(TweenTarget.Get(), 0, MOVE_SECONDS).Ease(Ease::Linear).OnComplete({this, [this, destroy, force] {
        UIPanelBase::QuitAnimation(destroy, force);
    }});
}

void PassTipsPanel::OnUpdate() {
    timmer += Session::Get<Clock>().Delta();
    if (timmer >= timeCold) HideThis();
}

void PassTipsPanel::GetPassReward() {
    HideThis();
    // Levels count from 1, so level 5 is entry 4. passLevel is set by a level-up, the one tip that
    // shows this button.
    PassPrizes prizes = ClaimLevels({&PassManager::I().PassConfigs.at(passLevel - 1), 1});
    auto paid = [&](EPassRewadType kind) { return std::ranges::count(prizes, kind, &PassPrize::kind) > 0; };
    if (paid(EPassRewadType::service) && ModuleManager::I().Foreground(ModuleType::Hotel))
        ModuleManager::I().Notification(MSG_Hotel_PassRewarded);
    ShowPrizes(prizes);
    if (paid(EPassRewadType::decode)) ModuleManager::I().Notification(MSG_LvCommon_RefreshList);
}

}  // namespace store
