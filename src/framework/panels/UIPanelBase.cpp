/*
 * Takes a panel through its enter animation, its updates, its quit animation and its end. Show and
 * Hide start the animations, and each of these has to end in OnAnimationCompleted: after entering
 * it turns on OnUpdate, after quitting it calls OnHide and switches the node off. Until then the
 * node of a panel that is being hidden stays active.
 */
#include "framework/panels/UIPanelBase.h"

#include "engine/touch/Input.h"
#include "framework/panels/CurvesManager.h"
#include "framework/panels/UIPanelManager.h"

void UIPanelBase::EachFrame() {
    if (if_update) OnUpdate();
}

void UIPanelBase::Show(const Args&) {
    EventDepth(true);
    TellOfChange();
    node->SetActive(true);
    node->SetAsLast();
    isHide = false;
    UpdatePanel();
    // A panel that is shown again has been refreshed and brought to the front by now, but doesn't
    // enter a second time.
    if (isShow) return;
    Tweener_.Kill();
    isShow = true;
    if_update = false;
    EnterAnimation();
}

void UIPanelBase::Hide(bool destroy, bool force) {
    // Hidden before, perhaps with its quit animation still running: the node goes at once, without
    // another animation.
    if (isHide) {
        DestroyThis(destroy);
    } else {
        TellOfChange();  // what lies below may be within reach before its animation ends
        EventDepth(false);
        QuitAnimation(destroy, force);
    }
    isHide = true;
    isShow = false;
    if_update = false;
}

void UIPanelBase::HideThis(bool destroy) { UIPanelManager::I().HidePanel(PanelName(), destroy); }

void UIPanelBase::OnAnimationCompleted(PanelActionType type, bool destroy) {
    if (type == PanelActionType::enter) {
        if_update = true;
    } else {
        OnHide();
        DestroyThis(destroy);
    }
}

void UIPanelBase::DestroyThis(bool destroy) {
    TellOfChange();
    node->SetActive(false);
    if (destroy) node->Destroy();
}

void UIPanelBase::TellOfChange() {
    bool isNotice = !node->IsTouchable();  // over which fingers go on as if it weren't there
    if (!isNotice) TheInput().WindowsChange();
}

void UIPanelBase::InitLayout() { node->SetOffsets({}, {}); }

void UIPanelBase::PlaceTopBar(Node& bar, Node* below) {
    constexpr float HEIGHT = 155;
    float top = UIPanelManager::I().GetSafeAreaTop();
    // With a safe area of 40 the bar lies at -155 / 2 - 40 = -117.5, and the upper offset of what
    // follows is -195.
    bar.SetAnchoredPosition({0, -HEIGHT / 2 - top});
    if (below) below->SetOffsets(below->OffsetMin(), {0, -HEIGHT - top});
}

void UIPanelBase::EventDepth(bool showOrHide) {
    // A toggle reports that it was shown, but not that it was hidden.
    if (level == PanelLevel::none || (level == PanelLevel::toggle && !showOrHide)) return;
    UIPanelManager::I().onDepth(PanelName(), level, showOrHide);
}

void UIPanelBase::EnterByScale() {
    if (!TweenTarget) return OnAnimationCompleted(PanelActionType::enter, false);
    Tweener_ = Tween::Scale(TweenTarget.Get(), 0.5f, 1, CurvesManager::PANEL_ENTER_DURATION)
                   .Ease(CurvesManager::PANEL_ENTER_EASE)
                   .OnComplete({this, [this] { OnAnimationCompleted(PanelActionType::enter, false); }});
}
