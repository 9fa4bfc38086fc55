#pragma once
#include "builder/Bitmap.h"
#include "builder/Files.h"
#include "builder/Picture.h"

namespace builder {

// Drawings of earlier builds, under the hash of what they show.
class PictureCache {
public:
    explicit PictureCache(const Path& folder) : folder(folder) {}

    // Draws what isn't there yet.
    void Draw(const std::vector<const Picture*>& pictures) const;

    Bitmap Load(const Picture& picture) const;

    void RemoveAllBut(const std::vector<const Picture*>& pictures) const;

private:
    Path Place(const Picture& picture) const;

    Path folder;
};

}  // namespace builder
