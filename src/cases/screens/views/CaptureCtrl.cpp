/*
 * Plays the flash as a sound and a colour tween on the mask, then hides the node and runs the
 * caller's action.
 */
#include "cases/screens/views/CaptureCtrl.h"

#include "framework/base/ModuleType.h"
#include "framework/player/AudioManager.h"

namespace cases {

void CaptureCtrl::PlayCapture(Action<> flashed) {
    constexpr float DURATION = 0.3f;
    AudioManager::PlayOnce(SoundClip::Find(AudioCommon::hse_evidence), AudioType::decode);
    // A running flash must end before the colour is reset, or two tweens would drive the same
    // mask.
    sequence.Kill();
    node->SetActive(true);
    node->SetScale(1);
    maskImg->SetColor(originCol);
    sequence = Tween::Color(maskImg.Get(), Color{1, 1, 1, 1}, DURATION)
                   .Ease(std::make_shared<const Curve>(curve))
                   .SetModuleType(ModuleType::Decode);
    sequence.OnComplete({this, [this, flashed] {
        node->SetActive(false);
        flashed();
    }});
}

COMPONENT(CaptureCtrl)

}  // namespace cases
