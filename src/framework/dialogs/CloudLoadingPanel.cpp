/*
 * Covers the screen with clouds, runs the caller's closeCall once they have closed, and later
 * opens them again, with a flock if the type asks for one. The end events of the animator drive
 * both halves. While opening, taskCount holds one for the clouds and one for each flyer still out;
 * whichever ends last passes the quitting on to UIPanelBase.
 */
#include "framework/dialogs/CloudLoadingPanel.h"

#include <cmath>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UICommon.h"
#include "framework/player/AudioManager.h"

COMPONENT(CloudLoadingPanel)

namespace {
constexpr const char *CLOSE = "LoadingCloud_Close", *OPEN = "LoadingCloud_Open", *ANI_OPEN = "Open";
constexpr int FLOCK = 20;

float AnyBetween(float low, float high) { return Session::Get<Random>().Range(low, high); }
}  // namespace

void CloudLoadingPanel::Show(const Args& args) {
    // Unpacked before the base's Show, so whatever that sets off finds the calls and the type in
    // place.
    std::tie(closeCall, type, hideCall) = UICommon::CLOUD_LOADING_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void CloudLoadingPanel::UpdatePanel() {
    UIPanelBase::UpdatePanel();
    batCon->DestroyChildren();
    bgImg->SetAlpha(0);
    // Touches are held back from the first frame, while the background is still transparent.
    bgImg->takesTouches = true;
    Fade(1);
    clouds->AddEndEvent(CLOSE, {this, &CloudLoadingPanel::CloseCompleted});
    clouds->AddEndEvent(OPEN, {this, &CloudLoadingPanel::Opened});
    clouds->Play(CLOSE);
}

void CloudLoadingPanel::Fade(float opacity) {
    constexpr float SECONDS = 0.8f;
    // Ends the earlier fade, or two would pull at the same opacity.
    Tween::KillAll(bgImg.Get());
    Tween::Alpha(bgImg.Get(), opacity, SECONDS);
}

void CloudLoadingPanel::CloseCompleted() {
    Tween::KillAll(bgImg.Get());
    // The background must be fully opaque before closeCall changes what lies behind it, even if
    // the fade hasn't finished.
    bgImg->SetAlpha(1);
    closeCall();
}

void CloudLoadingPanel::QuitAnimation(bool destroy, bool) {
    desFlag = destroy;
    Fade(0);
    // Counts the clouds' own opening. It has to be set before the flock starts, because Fly adds
    // to it.
    taskCount = 1;
    if (type == bats) StartBats();
    if (type == bubbles) StartBubbles();
    clouds->SetTrigger(ANI_OPEN);
}

void CloudLoadingPanel::Opened() {
    // Flyers may still be out; without a hideCall, what lies behind can be touched while they
    // finish.
    bgImg->takesTouches = bool(hideCall);  // which may begin a guide
    Ended();
}

void CloudLoadingPanel::Ended() {
    // With a flock of 20 the panel goes at the 21st call, in whatever order they come.
    if (--taskCount == 0) UIPanelBase::QuitAnimation(desFlag, false);
}

void CloudLoadingPanel::StartBats() {
    AudioManager::PlayOnce(AudioCommon::hse_batFly);
    auto at = [this](int anchor) { return batPathAnchors[anchor]->Position(); };
    for (int i = 0; i < FLOCK; ++i)
        Fly(batObj.Get(), {AnyBetween(at(0).x, at(1).x), at(2).y}, {AnyBetween(at(3).x, at(4).x), at(5).y}, AnyBetween(2500, 4500));
}

void CloudLoadingPanel::StartBubbles() {
    auto at = [this](int anchor) { return bubbleAnchor[anchor]->Position(); };
    for (int i = 0; i < FLOCK; ++i) {
        // One x serves both ends, so a bubble keeps to its column, whereas a bat draws a new x for
        // its end.
        float x = AnyBetween(at(0).x, at(1).x);
        Fly(bubbleObj.Get(), {x, at(0).y}, {x, at(2).y}, AnyBetween(1500, 2500));
    }
}

void CloudLoadingPanel::Fly(Node* original, Vec2 from, Vec2 to, float speed) {
    Node* flying = original->Clone(batCon.Get());
    flying->SetActive(true);
    flying->SetScale(AnyBetween(0.4f, 1));
    flying->SetPosition(from);
    if (auto* wings = flying->Get<Skeleton>()) {
        wings->SetTime(AnyBetween(0, 0.33f));  // they don't beat in step
        // A flight straight along growing y gives -90 + 90 = 0, so the drawing stays unturned.
        flying->SetAngle(std::atan2(from.y - to.y, from.x - to.x) * 180 / std::numbers::pi_v<float> + 90);
    }
    ++taskCount;
    // The time follows from the speed: 3000 units at 1500 take 2 seconds.
    Tween::Move(flying, to, Distance(from, to) / speed)
        .Ease(Ease::Linear)
        .After(AnyBetween(0, 0.5f))
        .OnComplete({this, [this, flying = Ref(flying)] {
        // Goes before Ended, which may close the whole panel.
        flying->Destroy();
        Ended();
    }});
}
