#include "framework/player/SoundWhenShown.h"

#include "framework/player/AudioManager.h"

void SoundWhenShown::Enabled() {
    if (loop) AudioManager::PlaySound(clip, true);
    else AudioManager::PlayOnce(clip, AudioType::master);
}

void SoundWhenShown::Disabled() {
    if (loop) AudioManager::StopSound(clip);
}

COMPONENT(SoundWhenShown)
