/*
 * Turns the text of an SVG file into finished pictures: it checks the text, puts icons, shared
 * filters and colours in place, and makes a picture for each palette wanted. Single icons and
 * enlarged copies become the same kind of Picture, so DrawPicture handles them alike. The steps
 * that change the text take care to keep its line numbers, because DrawPicture reports the line
 * that the drawing library names as a line of the source file.
 */
#include "builder/pictures/Picture.h"

#include <cmath>
#include <cstring>
#include <map>
#include <set>
#include <sstream>

#include "builder/files/Problem.h"
#include "builder/files/Xml.h"
#include "builder/pictures/Bitmap.h"
#include "builder/pictures/IconSet.h"
#include "builder/pictures/Palettes.h"

namespace builder {

constexpr int ICON_SIZE = 192, LARGEST_ICON = 2048;
constexpr int LARGEST = 4096;

// Covers only what the drawing depends on, so pictures that differ just in name or border have the
// same key. Width and height take one half of the number each, so 100 by 200 differs from 200 by
// 100.
uint64_t Picture::DrawingKey() const { return Hash(svg, uint64_t(width) << 32 | uint64_t(height)); }

// Adds what else goes into an atlas. The sound stays out: BuildSheet takes it from the picture and
// not from the stored description, so a new sound doesn't change the key.
uint64_t Picture::Key() const {
    std::ostringstream rest;
    rest << name << ownPage;
    for (float number : border) rest << ' ' << number;
    for (float number : pivot) rest << ' ' << number;
    return Hash(rest.str(), DrawingKey());
}

// Without the attribute the numbers keep their defaults. With it there must be exactly N: for two
// numbers, "0.5" fails at the reading and "0.5 0.5 1" at the word left over.
template <size_t N>
static void ReadNumbers(const XmlFile& file, const char* name, std::array<float, N>& numbers) {
    auto root = file.document.child("svg");
    auto attribute = root.attribute(name);
    if (!attribute) return;
    std::istringstream words(attribute.value());
    for (float& number : numbers) words >> number;
    std::string rest;
    if (!words || words >> rest) file.Fail(root, std::string(name) + " needs " + std::to_string(N) + " numbers");
}

static int ReadSize(const XmlFile& file, const char* name) {
    auto root = file.document.child("svg");
    double size = root.attribute(name).as_double();
    // Put as a negation so that NaN, which fails each comparison, is refused too. A missing
    // attribute reads as 0 and is refused as well.
    if (!(size >= 1 && size <= LARGEST && size == std::floor(size)))
        file.Fail(root, std::string("<svg> needs a whole ") + name + " from 1 to " + std::to_string(LARGEST));
    return int(size);
}

// The text with each <icon> element replaced by its picture. Lines keep their numbers.
static std::string WithIcons(const XmlFile& file, const IconSet& icons) {
    const std::string& text = file.text;
    std::string drawn;
    size_t done = 0;
    int count = 0;
    // `done` is the end of the source text that has been copied or replaced, so the icons have to
    // come in the order of the text.
    for (auto found : file.document.select_nodes("//icon")) {
        auto icon = found.node();
        std::string name = icon.attribute("name").value();
        if (!icons.Has(name)) file.Fail(icon, "there is no icon \"" + name + "\"");
        std::string place, around;
        for (auto attribute : icon.attributes()) {
            std::string word = attribute.name();
            if (word == "name") continue;
            // Place and size go to the icon's inner <svg>. Other attributes, such as a transform,
            // go to a group around it.
            bool isPlace = word == "x" || word == "y" || word == "width" || word == "height";
            (isPlace ? place : around) += " " + word + "=\"" + attribute.value() + "\"";
        }
        size_t start = XmlFile::Start(icon), end = file.TagEnd(icon);
        if (text[end - 2] != '/') file.Fail(icon, "an <icon> ends with \"/>\"");
        drawn.append(text, done, start - done);
        // The count gives each icon its own prefix, "i0-", "i1-" and so on, so the same icon can
        // be used twice without its ids clashing.
        drawn += "<g" + around + ">" + icons.Draw(name, place, "i" + std::to_string(count++) + "-") + "</g>";
        // The picture of the icon is one line, so the line breaks inside the tag are put back
        // after it: a tag over three lines gets two.
        drawn.append(size_t(LineAt(text, end) - LineAt(text, start)), '\n');
        done = end;
    }
    return drawn.append(text, done);
}

// The drawing library leaves out what names something that isn't there, without a word.
static void CheckReferences(const XmlFile& file, const Palettes& palettes) {
    std::set<std::string, std::less<>> ids;
    for (auto named : file.document.select_nodes("//@id")) ids.insert(named.attribute().value());
    for (size_t at = 0; (at = file.text.find("url(#", at)) != file.text.npos;) {
        size_t start = at + strlen("url(#"), end = std::min(file.text.find(')', start), file.text.size());
        std::string id = file.text.substr(start, end - start);
        // Shared filters count as present, since ReadPictures puts them in only after this check.
        if (!ids.contains(id) && !palettes.filters.contains(id))
            throw Problem(file.name, LineAt(file.text, at), "nothing has the id \"" + id + "\"");
        at = end;
    }
}

// It also drops the rest of a path at its first mistake.
static void CheckPaths(const XmlFile& file) {
    // How many numbers one use of a command takes, by its small letter. Capitals are looked up as
    // small letters, since both forms take the same count.
    static const std::map<char, int> NUMBERS{{'m', 2}, {'l', 2}, {'h', 1}, {'v', 1}, {'c', 6},
                                             {'s', 4}, {'q', 4}, {'t', 2}, {'a', 7}, {'z', 0}};
    for (auto found : file.document.select_nodes("//path[@d]")) {
        const char* at = found.node().attribute("d").value();
        // Moves `at` past blanks and commas, then tells whether anything is left.
        auto more = [&] { return *(at += strspn(at, " ,\t\r\n")) != 0; };
        while (more()) {
            const char* start = at;
            auto command = NUMBERS.find(char(tolower((unsigned char)*at++)));
            bool known = command != NUMBERS.end();
            int count = 0;
            for (char* end; known && more() && !isalpha((unsigned char)*at); ++count, at = end) {
                // In "a5 5 0 0110 10" the flags are 0 and 1, and the end point is 10 10. strtod
                // would take "0110" as one number, so for a flag the end is set to one character
                // after its start.
                bool isFlag = command->first == 'a' && (count % 7 == 3 || count % 7 == 4);  // one digit, even without a gap
                strtod(at, &end);
                known = end != at;
                if (isFlag) end = const_cast<char*>(at) + 1;
            }
            // Numbers may repeat a command in whole sets: "l 1 2 3 4" is two lines, while "l 1 2
            // 3" fails, as does a number after z. `known` has to be tested first, because an
            // unknown letter leaves `command` at the end of the map.
            if (!known || (command->second ? count == 0 || count % command->second : count))
                file.Fail(found.node(), "this piece of the path can't be drawn: \"" + std::string(start, at) + "\"");
        }
    }
}

// Replaces each $word by its colour, looked up in the palette first and then in the common
// colours, so a palette can override a common word. A word runs over letters, digits, "_" and "-",
// so "$wood-dark" is one word and not "$wood" with something after it. The colour that is put in
// isn't searched again.
static std::string WithColours(const std::string& text, const std::string& file, const Palettes::Colours& own,
                               const Palettes::Colours& common) {
    std::string coloured;
    size_t done = 0;
    for (size_t mark; (mark = text.find('$', done)) != text.npos;) {
        size_t end = mark + 1;
        while (end < text.size() && (isalnum((unsigned char)text[end]) || text[end] == '_' || text[end] == '-')) ++end;
        std::string word = text.substr(mark + 1, end - mark - 1);
        auto colour = own.find(word);
        if (colour == own.end() && (colour = common.find(word)) == common.end())
            throw Problem(file, LineAt(text, mark), "no palette has the colour $" + word);
        coloured.append(text, done, mark - done).append(colour->second);
        done = end;
    }
    return coloured.append(text, done);
}

std::vector<Picture> ReadPictures(const std::string& path, const std::string& source, const std::string& name, const Palettes& palettes,
                                  const IconSet& icons) {
    XmlFile file(path, source);
    auto root = file.document.child("svg");
    if (!root) throw Problem(path, 1, "has no <svg> element");
    Picture picture{.name = name, .file = path};
    picture.width = ReadSize(file, "width");
    picture.height = ReadSize(file, "height");
    ReadNumbers(file, "data-border", picture.border);
    ReadNumbers(file, "data-pivot", picture.pivot);
    picture.ownPage = strcmp(root.attribute("data-page").value(), "own") == 0;
    picture.sound = root.attribute("data-sound").value();

    // Both checks read the file's own text, so what they report has the author's line numbers and
    // the insides of icons aren't looked at.
    CheckReferences(file, palettes);
    CheckPaths(file);

    std::string text = WithIcons(file, icons);
    // This place is counted in the file's text but used in the text with icons. It fits both,
    // because icons lie inside the root and so change only what comes after its tag.
    size_t inside = file.TagEnd(root);
    for (auto& [id, filter] : palettes.filters)
        if (text.find("url(#" + id + ")") != text.npos) text.insert(inside, filter);

    std::vector<Picture> pictures;
    // Copies what the palettes share, then sets name, palette and coloured text: "room/door" with
    // the palette "oak" becomes "room/door_oak".
    auto add = [&](const std::string& palette, const Palettes::Colours& colours) {
        auto& added = pictures.emplace_back(picture);
        if (!palette.empty()) added.name += "_" + palette;
        added.palette = palette;
        added.svg = WithColours(text, path, colours, palettes.common);
    };
    // The first word is the family, the others are palettes of it. "wood oak pine" makes two
    // pictures and "wood" one for each palette of the family. Without words there is one picture,
    // which can use only the common colours.
    std::istringstream words(root.attribute("data-palettes").value());
    std::string family;
    if (!(words >> family)) {
        add("", {});
    } else {
        auto found = palettes.families.find(family);
        if (found == palettes.families.end()) file.Fail(root, "palettes.xml has no family \"" + family + "\"");
        auto& all = found->second;
        for (std::string palette; words >> palette;) {
            if (!all.contains(palette)) file.Fail(root, "family \"" + family + "\" has no palette \"" + palette + "\"");
            add(palette, all.at(palette));
        }
        if (pictures.empty())
            for (auto& [palette, colours] : all) add(palette, colours);
    }
    return pictures;
}

Picture IconPicture(const std::string& name, const IconSet& icons) {
    // The name has to begin with "icon:". In "icon:bed@400" the icon starts at 5 and the "@" is at
    // 8, which leaves "bed". Without "@" the icon reaches to the end.
    size_t start = strlen("icon:"), at = std::min(name.find('@'), name.size());
    std::string icon = name.substr(start, at - start);
    if (!icons.Has(icon)) throw std::runtime_error("there is no icon \"" + icon + "\"");

    Picture picture{.name = name, .file = name};
    // atoi gives 0 when no number follows the "@", and the test of the range then refuses it.
    picture.width = picture.height = at < name.size() ? atoi(name.c_str() + at + 1) : ICON_SIZE;
    if (picture.width < 8 || picture.width > LARGEST_ICON)
        throw std::runtime_error("an icon can be 8 to " + std::to_string(LARGEST_ICON) + " wide");
    std::string size = std::to_string(picture.width);
    // The icon is the whole drawing here, so its ids need no prefix.
    picture.svg = icons.Draw(
        icon,
        "xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" width=\"" + size + "\" height=\"" + size + "\"",
        "");
    return picture;
}

Picture Enlarged(const Picture& picture, int width) {
    float times = float(width) / float(picture.width);
    Picture large = picture;
    large.name += "@" + std::to_string(width);
    large.width = width;
    // A picture of 300 by 101 at width 100 would be 33.67 high and becomes 34.
    large.height = int(std::lround(float(picture.height) * times));
    if (std::min(large.width, large.height) < 1 || std::max(large.width, large.height) > LARGEST)
        throw std::runtime_error("a picture can be 1 to " + std::to_string(LARGEST) + " wide and high");
    for (float& side : large.border) side *= times;

    // The old drawing becomes an inner <svg> in a frame whose viewBox has the old size, so its own
    // coordinates stay as they are. The height was rounded, so the proportions may differ
    // slightly; "none" stretches the drawing to fill the frame instead of leaving a gap. The frame
    // has no line break, which keeps the line numbers.
    std::ostringstream frame;
    frame << R"(<svg xmlns="http://www.w3.org/2000/svg" preserveAspectRatio="none" width=")" << large.width << R"(" height=")"
          << large.height << R"(" viewBox="0 0 )" << picture.width << ' ' << picture.height << R"("><svg overflow="visible")";
    large.svg.replace(large.svg.find("<svg"), strlen("<svg"), frame.str()).append("</svg>");
    return large;
}

Bitmap DrawPicture(const Picture& picture) {
    try {
        return DrawSvg(picture.svg, picture.width, picture.height);
    } catch (const std::exception& error) {
        // The drawing library names the line inside its message: "... on line 12 column 3 of data: reason".
        std::string what = error.what();
        size_t line = what.find(" line "), reason = what.rfind(": ");
        if (line == what.npos || reason == what.npos) throw Problem(picture.file, 0, what);
        throw Problem(picture.file, atoi(what.c_str() + line + 6), what.substr(reason + 2));
    }
}

}  // namespace builder
