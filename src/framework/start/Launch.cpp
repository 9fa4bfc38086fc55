/*
 * Plays the splash animation once SDKManager calls back, then hands over to GameManager.
 */
#include "framework/start/Launch.h"

#include "engine/motion/Tween.h"
#include "framework/start/GameManager.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

COMPONENT(Launch)

void Launch::Started() {
    EventManager::Init();
    EventManager::SplashOpen();
    SDKManager::Init({this, &Launch::Play});
}

void Launch::Play() {
    constexpr float DELAY = 3.7f;
    splash->Play("animation", false);
    // The time runs from the start of the animation and doesn't depend on the clip's length.
    Tween::Delay(this, DELAY).OnComplete({this, &Launch::Finish});
}

void Launch::Finish() {
    EventManager::SplashFinish();
    GameManager::AfterSplash();
}
