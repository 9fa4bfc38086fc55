#pragma once
#include "builder/pictures/Bitmap.h"
#include "builder/pictures/Picture.h"

namespace builder {

// A PNG that shows pictures side by side with their names and sizes, for people to look at.
void WriteContactSheet(const std::vector<Picture>& pictures, const std::vector<Bitmap>& drawings, const Path& png);

}  // namespace builder
