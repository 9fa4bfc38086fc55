#include "framework/player/MaterialSound.h"

#include "engine/assets/Catalogue.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"

SoundClip MaterialSound(const Graphic& seen) {
    if (dynamic_cast<const Skeleton*>(&seen)) return SoundClip::Find("pop");
    auto* image = dynamic_cast<const Image*>(&seen);
    const Asset* asset = image && image->picture ? Session::Get<Catalogue>().Find("picture", image->picture->address) : nullptr;
    return asset ? SoundClip::Find(asset->labels) : SoundClip();
}
