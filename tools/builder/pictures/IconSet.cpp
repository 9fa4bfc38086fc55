/*
 * Maps the icon file into memory, notes where each icon's JSON object lies, and turns one of them
 * into an <svg> element on demand. The constructor runs the scan once. Names and objects in the
 * map are views into the mapped bytes, so they hold only until the destructor ends the mapping.
 * Draw parses just the object it needs, and the parent's if the object names one.
 */
#include "builder/pictures/IconSet.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <nlohmann/json.hpp>

#include "builder/files/Problem.h"

namespace builder {

// What the icons' own drawings say, and what looks right.
constexpr std::pair<std::string_view, std::string_view> MENDED[] = {
    {" 127 0\"", " 1 0\""},  // inner shadows that make every edge jagged
    {"skewY(-90)", ""},      // the umbrellas' gradient, squeezed to nothing: it can't be drawn
};

IconSet::IconSet(const Path& file) : path(file) {
    int descriptor = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat status{};
    // A mapping can't have length zero, so an empty file is refused here together with a missing
    // one.
    if (descriptor < 0 || fstat(descriptor, &status) != 0 || status.st_size == 0) {
        if (descriptor >= 0) close(descriptor);
        throw Problem(path.string(), 0, "the icon pictures are missing; tools/setup fetches them");
    }
    void* bytes = mmap(nullptr, size_t(status.st_size), PROT_READ, MAP_PRIVATE | MAP_POPULATE, descriptor, 0);
    // The mapping stays when the descriptor is closed, so this can come before the result is
    // tested.
    close(descriptor);
    if (bytes == MAP_FAILED) throw Problem(path.string(), 0, "can't be read");
    text = {static_cast<const char*>(bytes), size_t(status.st_size)};
    NoteIcons();
}

IconSet::~IconSet() { munmap(const_cast<char*>(text.data()), text.size()); }

// {"icons": {"bed": {...}, ...}, "aliases": {...}}: every object at the third level is an icon, under the string before it.
void IconSet::NoteIcons() {
    // Strings are skipped whole, so a brace inside a drawing doesn't change the depth.
    int depth = 0;
    std::string_view word, name;
    size_t start = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '"') {
            size_t end = i;
            bool escaped;
            do {
                end = text.find('"', end + 1);
                if (end == text.npos) return;
                size_t slash = end;
                while (text[slash - 1] == '\\') --slash;
                // An odd number of backslashes before a quote means that the quote is escaped: \"
                // goes on, \\" ends the string.
                escaped = (end - slash) % 2 == 1;
            } while (escaped);
            word = text.substr(i + 1, end - i - 1);
            i = end;
        } else if (text[i] == '{' && ++depth == 3) {
            name = word;
            start = i;
        } else if (text[i] == '}' && depth-- == 3) {
            icons.emplace(name, text.substr(start, i + 1 - start));
        }
    }
}

bool IconSet::Has(std::string_view name) const { return icons.contains(name); }

std::vector<std::string> IconSet::Find(std::string_view word) const {
    std::vector<std::string> found;
    for (auto& [name, icon] : icons)
        if (name.find(word) != name.npos) found.emplace_back(name);
    return found;
}

std::string IconSet::Draw(const std::string& name, const std::string& placeAndSize, const std::string& prefix) const {
    auto icon = nlohmann::json::parse(icons.at(name));
    // Must be read before `icon` becomes the parent's object, or the flip of the alias itself
    // would be lost.
    bool flipped = icon.value("hFlip", false);
    if (icon.contains("parent")) icon = nlohmann::json::parse(icons.at(icon["parent"].get<std::string>()));
    int width = icon.value("width", 32), height = icon.value("height", 32);

    std::string body = icon.at("body"), unique;
    for (auto& [wrong, right] : MENDED)
        for (size_t at = 0; (at = body.find(wrong, at)) != body.npos;) body.replace(at, wrong.size(), right);
    // With the prefix "i0-", id="a" becomes id="i0-a" and url(#a) becomes url(#i0-a), so
    // references still meet their targets. Line breaks become spaces, which keeps the result on
    // one line.
    for (size_t i = 0; i < body.size();) {
        size_t length = 0;
        for (std::string_view mark : {" id=\"", "url(#", "href=\"#"})
            if (body.compare(i, mark.size(), mark) == 0) length = mark.size();
        if (length) unique.append(body, i, length).append(prefix);
        else unique += body[i] == '\n' ? ' ' : body[i];
        i += std::max<size_t>(length, 1);
    }
    // The scaling mirrors x to the left of zero and the shift brings it back: at width 128, x = 10
    // lands at 118.
    if (flipped) unique = "<g transform=\"translate(" + std::to_string(width) + ") scale(-1 1)\">" + unique + "</g>";
    return "<svg " + placeAndSize + " viewBox=\"0 0 " + std::to_string(width) + " " + std::to_string(height) + "\">" + unique + "</svg>";
}

}  // namespace builder
