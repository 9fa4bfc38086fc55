#include "framework/dialogs/DialogPanel.h"

void DialogPanel::OnStart() { closeBtn->onClick.Add({this, &DialogPanel::Close}); }

void DialogPanel::Show(const Args& args) {
    node->SetOpacity(1);
    node->SetTouchable(true);
    UIPanelBase::Show(args);
}

// The player is free to go on while it is still seen.
void DialogPanel::QuitAnimation(bool destroy, bool force) {
    constexpr float SMALLER = 0.85f, SECONDS = 0.12f;
    if (force || !TweenTarget) return UIPanelBase::QuitAnimation(destroy, force);
    OnHide();
    node->SetTouchable(false);
    Sequence away;
    away.Append(Tween::Scale(TweenTarget.Get(), SMALLER, SECONDS));
    away.Insert(0, Tween::Opacity(node, 0, SECONDS));
    away.OnComplete({this, [this, destroy] { DestroyThis(destroy); }});
    Tweener_ = away;
}

bool DialogPanel::Escape() {
    Close();
    return true;
}

void DialogPanel::Close() { HideThis(); }
