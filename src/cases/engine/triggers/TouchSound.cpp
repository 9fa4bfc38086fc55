#include "cases/engine/triggers/TouchSound.h"

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/assets/Catalogue.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// The content builder notes it as the picture's label.
SoundClip SoundOf(const Picture& picture) {
    const Asset* asset = picture ? Session::Get<Catalogue>().Find("picture", picture->address) : nullptr;
    return asset ? SoundClip::Find(asset->labels) : SoundClip();
}

SoundClip TouchSound(const Node& thing) {
    auto* trigger = thing.Get<JqTrigger>();
    if (SoundClip tap = trigger ? trigger->TapSound() : SoundClip()) return tap;
    for (const Node* whole = &thing; whole; whole = whole->Parent())
        for (Graphic* seen : whole->AllInTree<Graphic>()) {
            if (dynamic_cast<Skeleton*>(seen)) return SoundClip::Find("pop");
            auto* image = dynamic_cast<Image*>(seen);
            if (SoundClip sound = image ? SoundOf(image->picture) : SoundClip()) return sound;
        }
    return SoundClip::Find("tap");
}

}  // namespace cases
