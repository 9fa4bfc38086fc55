#include "engine/scene/Component.h"
#include "framework/player/AudioManager.h"

// Heard whenever its node appears, unless the player has muted the game.
class SoundWhenShown : public Component {
public:
    SoundClip clip;

    void Enabled() override { AudioManager::PlayOnce(clip, AudioType::master); }
    FIELDS(SoundWhenShown, clip)
};
COMPONENT(SoundWhenShown)
