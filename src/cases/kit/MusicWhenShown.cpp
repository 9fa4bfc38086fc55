#include "engine/scene/Node.h"
#include "framework/player/AudioManager.h"

namespace cases {

// Takes over from the case's music as soon as its node is seen.
class MusicWhenShown : public Component {
public:
    std::string tune;

    void Enabled() override { AudioManager::PlayBGM(tune); }
    FIELDS(MusicWhenShown, tune)
};
COMPONENT(MusicWhenShown)

}  // namespace cases
