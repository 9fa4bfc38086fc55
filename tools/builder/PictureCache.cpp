/*
 * Keeps each drawing in a file named by its DrawingKey, so an unchanged picture is found again by
 * name alone. Draw must have run for a picture before Load reads it.
 */
#include "builder/PictureCache.h"

#include <set>

#include "builder/Parallel.h"
#include "builder/Problem.h"

namespace builder {

// Pictures that differ only in name, border, pivot or page share one file.
Path PictureCache::Place(const Picture& picture) const { return folder / Hex(picture.DrawingKey()); }

void PictureCache::Draw(const std::vector<const Picture*>& pictures) const {
    InParallel(pictures.size(), [&](size_t i) {
        const Picture& picture = *pictures[i];
        Path place = Place(picture);
        if (std::filesystem::exists(place)) return;
        try {
            WriteFile(place, DrawSvg(picture.svg, picture.width, picture.height).Pack());
        } catch (const std::exception& error) {
            // The drawing library names the line inside its message: "... on line 12 column 3 of data: reason".
            std::string what = error.what();
            size_t line = what.find(" line ");
            size_t reason = what.rfind(": ");
            throw Problem(picture.file, line == what.npos ? 0 : atoi(what.c_str() + line + 6),
                          line == what.npos || reason == what.npos ? what : what.substr(reason + 2));
        }
    });
}

Bitmap PictureCache::Load(const Picture& picture) const { return Bitmap::Unpack(ReadFile(Place(picture))); }

// Needs the full list of pictures in use, as every other entry goes. A missing folder or a failed
// removal is passed over.
void PictureCache::RemoveAllBut(const std::vector<const Picture*>& pictures) const {
    std::set<Path> kept;
    for (auto picture : pictures) kept.insert(Place(*picture));
    std::error_code none;
    for (auto& entry : std::filesystem::directory_iterator(folder, none))
        if (!kept.contains(entry.path())) std::filesystem::remove(entry.path(), none);
}

}  // namespace builder
