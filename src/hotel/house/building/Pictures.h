#pragma once
#include "engine/assets/Picture.h"

class Image;

namespace hotel {

// Shows the picture in its own size, with its own pivot on the image's anchor.
void ShowOnItsPivot(Image& image, Picture picture);

}  // namespace hotel
