#pragma once
#include <string>
#include <vector>

#include "builder/pictures/Bitmap.h"
#include "builder/pictures/Picture.h"

namespace builder {

constexpr int LARGEST_PAGE = 1024;

// Where a picture came to lie.
struct Placed {
    const Picture* picture;
    int page = 0;
    Rect place;    // in the page, from its top left
    int left = 0;  // what was cut off because it is transparent
    int bottom = 0;
};

struct Atlas {
    // One line a picture: name, page, and its numbers as the catalogue has them.
    std::string Describe() const;

    std::vector<Bitmap> pages;
    std::vector<Placed> pictures;
};

// Lays the pictures of a sheet out on as few and small pages as it can; `bitmaps` are their drawings, in the same order.
Atlas LayOut(const std::vector<Picture>& pictures, const std::vector<Bitmap>& bitmaps);

}  // namespace builder
