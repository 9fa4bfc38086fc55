/*
 * Shows a notice at full strength, lets it fade, then hides the panel.
 */
#include "framework/dialogs/FadingPanel.h"

#include "framework/player/AudioManager.h"

void FadingPanel::FadeAway(Node* notice, float reading) {
    AudioManager::PlayOnce(AudioCommon::hse_tips);
    Tweener_.Kill();
    notice->SetOpacity(1);
    // With hideDelay 1, a reading of 0.5 still waits 1 second, and one of 2 waits 2.
    Tweener_ = Tween::Opacity(notice, 0, hideDuration).After(std::max(hideDelay, reading));
    Tweener_.Ease(std::make_shared<Curve>(hideCurve)).OnComplete({this, [this] { HideThis(); }});
}
