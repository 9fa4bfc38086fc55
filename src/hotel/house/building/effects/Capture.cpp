/*
 * Runs a looping round of camera flashes: the camera stretches and springs back, then the lights
 * flash one after another at random places with random pictures. The end of a round calls
 * PlayCapture again, so the loop lasts until Hide kills the tween and gives the object back to its
 * pool.
 */
#include "hotel/house/building/effects/Capture.h"

#include "engine/base/Random.h"
#include "framework/base/ModuleType.h"
#include "framework/player/AudioManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel {

namespace {
constexpr float FIRST_DELAY = 0.2f, DELAY = 0.15f, DURATION = 0.15f, REST = 0.8f;
}

COMPONENT(Capture)

void Capture::PlayCapture() {
    Random& random = Session::Get<Random>();
    // Ends a round that may still be running, so two never drive the same lights.
    flashes.Kill();
    node->SetActive(true);
    node->SetScale(1);
    cam->SetScale(1);
    AudioManager::PlayOnce(AudioCommon::hse_evidence);

    Sequence round;
    round.Insert(0, Tween::ScaleY(cam.Get(), 1.4f, 0.1f).Ease(Ease::InSine).Loops(2, Loop::yoyo));
    float at = FIRST_DELAY;
    for (auto& flash : imgs) {
        Node* light = flash->node;
        light->SetActive(false);
        // Within a circle half as wide as the node: at width 200, up to 100 from the anchor.
        light->SetAnchoredPosition(random.InUnitCircle() * (node->Width() / 2));
        light->SetScale(1);
        flash->SetPicture(sprites.at(random.Range(0, static_cast<int>(sprites.size()))));
        flash->SetNativeSize();
        // The last round left the alpha at 0, so the colour is set anew.
        flash->SetColor({});
        round.InsertCall(at, {light, [light] { light->SetActive(true); }})
            .Insert(at, Tween::Scale(light, 1.5f, DURATION))
            .Insert(at, Tween::Alpha(flash.Get(), 0, DURATION).Ease(Ease::InSine));
        // Lights start at 0.2, 0.35, 0.5 and so on; each lasts 0.15, so one begins as the one
        // before it ends.
        at += DELAY;
    }
    flashes = round.AppendPause(REST).SetModuleType(ModuleType::Hotel).OnComplete({this, &Capture::PlayCapture});
}

void Capture::Hide() {
    // Must come before the push, or the round's end would start a pooled object again.
    flashes.Kill();
    HotelDisplayManager::I().PushCapture(this);
}

}  // namespace hotel
