#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "builder/files/Files.h"

namespace builder {

// The vector pictures of the icon package. Its one file has a hundred megabytes, so only the places of the icons are
// noted when it is opened, and an icon is read when it is drawn.
class IconSet {
public:
    explicit IconSet(const Path& file);
    ~IconSet();
    IconSet(const IconSet&) = delete;

    bool Has(std::string_view name) const;
    // The names that contain the word.
    std::vector<std::string> Find(std::string_view word) const;

    // One line with an <svg> element of that place and size. Its inner ids begin with `prefix`, so that several icons share a drawing.
    std::string Draw(const std::string& name, const std::string& placeAndSize, const std::string& prefix) const;

private:
    void NoteIcons();

    Path path;
    std::string_view text;
    std::map<std::string_view, std::string_view> icons;
};

}  // namespace builder
