#pragma once
#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

// Heard whenever its node appears, and with `loop` until it is gone, unless the player has muted the game.
class SoundWhenShown : public Component {
public:
    SoundClip clip;
    bool loop = false;

    void Enabled() override;
    void Disabled() override;
    FIELDS(SoundWhenShown, clip, loop)
};
