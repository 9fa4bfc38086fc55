#include "cases/engine/triggers/TouchSound.h"

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Graphic.h"
#include "framework/player/MaterialSound.h"

namespace cases {

SoundClip TouchSound(const Node& thing) {
    auto* trigger = thing.Get<JqTrigger>();
    if (SoundClip tap = trigger ? trigger->TapSound() : SoundClip()) return tap;
    for (const Node* whole = &thing; whole; whole = whole->Parent())
        for (Graphic* seen : whole->AllInTree<Graphic>())
            if (SoundClip sound = MaterialSound(*seen)) return sound;
    return SoundClip::Find("tap");
}

}  // namespace cases
