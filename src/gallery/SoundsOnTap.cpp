#include "engine/scene/Node.h"
#include "engine/sound/SoundSource.h"
#include "engine/touch/Button.h"

// Plays the clip of the sound source beside it; one that loops is switched on and off.
class SoundsOnTap : public Component {
public:
    void Started() override {
        node->Get<Button>()->onClick.Add({this, [this] {
            auto* source = node->Get<SoundSource>();
            if (source->loop && source->IsPlaying()) source->Stop();
            else source->Play();
        }});
    }
    FIELDS(SoundsOnTap)
};
COMPONENT(SoundsOnTap)
