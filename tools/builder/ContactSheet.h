#pragma once
#include "builder/PictureCache.h"

namespace builder {

// A PNG that shows pictures side by side with their names and sizes, for people to look at.
void WriteContactSheet(const std::vector<const Picture*>& pictures, const PictureCache& drawings, const Path& png);

}  // namespace builder
