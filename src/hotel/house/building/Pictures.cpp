/*
 * Puts a picture on an image at its native size and pivot; an empty picture hides the node and
 * changes nothing else.
 */
#include "hotel/house/building/Pictures.h"

#include "engine/draw/Image.h"

namespace hotel {

void ShowOnItsPivot(Image& image, Picture picture) {
    image.node->SetActive(bool(picture));
    if (!picture) return;
    image.SetPicture(picture);
    image.SetNativeSize();
    image.node->SetPivot(picture->pivot);
    image.node->SetAnchoredPosition({});
}

}  // namespace hotel
