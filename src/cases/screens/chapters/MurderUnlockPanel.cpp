/*
 * Closes the dialog by shrinking it to a tenth while it flies to the hub's murder button, then
 * destroys it.
 */
#include "cases/screens/chapters/MurderUnlockPanel.h"

#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

COMPONENT(MurderUnlockPanel)

void MurderUnlockPanel::QuitAnimation(bool destroy, bool force) {
    constexpr float SECONDS = 0.3f, SMALL = 0.1f;
    Tweener_.Kill();
    Node* button = ModuleManager::I().Invoke(MSG_Main_Get_MurderBtn);
    // Without a button there is no goal, so the base exit runs; only that one heeds destroy and
    // force.
    if (!button) return NotOpenPanel::QuitAnimation(destroy, force);
    panelBG->SetOpacity(0);
    node->SetTouchable(false);
    Tween::Move(TweenTarget.Get(), button->Position(), SECONDS).Ease(Ease::Linear);
    Tweener_ = Tween::Scale(TweenTarget.Get(), SMALL, SECONDS).Ease(Ease::Linear).OnComplete({this, [this] { DestroyThis(true); }});
}

}  // namespace cases
