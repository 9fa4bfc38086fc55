/*
 * Looks up reward pictures by key, with an empty picture for an unknown name, and hides an image
 * that has no picture to show.
 */
#include "store/pass/PassIcons.h"

#include <algorithm>

#include "engine/scene/Node.h"

namespace store {

COMPONENT(PassIcons)

Picture PassIcons::GetSprite(const std::string& name) const {
    auto found = std::ranges::find(iconSprites, name, &Icon::key);
    return found == iconSprites.end() ? Picture() : found->picture;
}

void PassIcons::Show(Image& image, const Picture& picture) {
    image.node->SetActive(static_cast<bool>(picture));
    image.SetPicture(picture);
}

}  // namespace store
