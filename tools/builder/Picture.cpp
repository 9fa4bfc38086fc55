/*
 * Turns an SVG file into finished SVG texts, one for each palette. The file is parsed to find
 * things, but changes are made in its text, at the offsets that the parser gives. Icons go in
 * first, then filters, then colours, so that colour words inside icons and filters are replaced
 * too. All steps before the colours keep the number of lines, because later mistakes are told by
 * line in the changed text.
 */
#include "builder/Picture.h"

#include <cmath>
#include <cstring>
#include <pugixml.hpp>
#include <sstream>

#include "builder/IconSet.h"
#include "builder/Problem.h"

namespace builder {

constexpr int ICON_SIZE = 192;
constexpr int LARGEST = 4096;

// Covers just what shows in the drawing. Width fills the upper 32 bits of the seed and height the
// lower, so 2 by 3 and 3 by 2 give different seeds.
uint64_t Picture::DrawingKey() const { return Hash(svg, uint64_t(width) << 32 | uint64_t(height)); }

// Adds to the drawing's key what the game must know besides. A new border changes this key but not
// DrawingKey, so the drawing itself can be used again.
uint64_t Picture::Key() const {
    std::ostringstream rest;
    rest << name << ownPage;
    for (float number : border) rest << ' ' << number;
    for (float number : pivot) rest << ' ' << number;
    return Hash(rest.str(), DrawingKey());
}

// The encoding is fixed rather than guessed, so the text isn't converted and the parser's offsets
// count bytes of the same text that LineAt gets.
static pugi::xml_document ParseXml(const std::string& text, const std::string& file) {
    pugi::xml_document document;
    auto result = document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result) throw Problem(file, LineAt(text, size_t(result.offset)), result.description());
    return document;
}

Palettes::Palettes(const Path& path) {
    std::string text = ReadFile(path);
    auto document = ParseXml(text, path.string());
    auto read = [](pugi::xml_node node) {
        Colours colours;
        // "name" names the palette, so it can't be used as a colour word.
        for (auto attribute : node.attributes())
            if (strcmp(attribute.name(), "name") != 0) colours[attribute.name()] = attribute.value();
        return colours;
    };
    for (auto node : document.child("palettes")) {
        std::string kind = node.name();
        if (kind == "common") {
            // merge leaves keys that are there already: if two <common> elements set the same
            // colour, the first one counts.
            common.merge(read(node));
        } else if (kind == "family") {
            // The family's entry arises with its first palette, so a family without palettes is
            // later reported as unknown.
            for (auto palette : node.children("palette"))
                families[node.attribute("name").value()][palette.attribute("name").value()] = read(palette);
        } else if (kind == "filters") {
            for (auto filter : node.children("filter")) {
                std::ostringstream drawn;
                filter.print(drawn, "", pugi::format_raw);
                filters[filter.attribute("id").value()] = drawn.str();
            }
        } else if (node.type() == pugi::node_element) {
            // Loose text between the elements has an empty name and lands here too; it is passed
            // over, and just an unknown element is a mistake.
            throw Problem(path.string(), LineAt(text, size_t(node.offset_debug())),
                          "<" + kind + "> is neither <family>, <common> nor <filters>");
        }
    }
}

namespace {

// One SVG file on its way to pictures; knows the line of everything that can be wrong in it.
class Drawing {
public:
    Drawing(const Path& path) : file(path.string()), text(ReadFile(path)), document(ParseXml(text, file)) {
        root = document.child("svg");
        if (!root) throw Problem(file, 1, "has no <svg> element");
    }

    [[noreturn]] void Fail(size_t offset, const std::string& what) const { throw Problem(file, LineAt(text, offset), what); }

    // Without the attribute the numbers keep their defaults. Otherwise the count must fit exactly:
    // for four numbers, "8 8 8" fails while reading and "8 8 8 8 1" fails because a word is left
    // over.
    template <size_t N>
    void ReadNumbers(const char* name, std::array<float, N>& numbers) const {
        auto attribute = root.attribute(name);
        if (!attribute) return;
        std::istringstream words(attribute.value());
        for (float& number : numbers) words >> number;
        std::string rest;
        if (!words || words >> rest) Fail(Start(root), std::string(name) + " needs " + std::to_string(N) + " numbers");
    }

    int ReadSize(const char* name) const {
        // A missing attribute reads as 0 and so fails the lower limit; 192.5 fails the comparison
        // with floor.
        double size = root.attribute(name).as_double();
        if (size < 1 || size > LARGEST || size != std::floor(size))
            Fail(Start(root), std::string("<svg> needs a whole ") + name + " from 1 to " + std::to_string(LARGEST));
        return int(size);
    }

    // The text with each <icon> element replaced by its picture. Lines keep their numbers.
    std::string WithIcons(const IconSet& icons) const {
        // Copies the text piece by piece: what lies between done and the next icon, then the
        // icon's picture. As done only moves forward, the icons must come in the order of the
        // text.
        std::string drawn;
        size_t done = 0;
        int count = 0;
        for (auto found : document.select_nodes("//icon")) {
            auto icon = found.node();
            std::string name = icon.attribute("name").value();
            size_t start = Start(icon);
            if (!icons.Has(name)) Fail(start, "there is no icon \"" + name + "\"");
            std::string place, around;
            for (auto attribute : icon.attributes()) {
                std::string word = attribute.name();
                if (word == "name") continue;
                // Place and size go to the icon's own picture, everything else to the group around
                // it: x="4" fill="$red" gives an icon at x 4 inside <g fill="$red">.
                bool isPlace = word == "x" || word == "y" || word == "width" || word == "height";
                (isPlace ? place : around) += " " + word + "=\"" + attribute.value() + "\"";
            }
            // The tree doesn't tell how the tag was closed. With a child, or when a ">" comes
            // before the next "/>", it ends at "</icon>", as in <icon name="bed"></icon>; in <icon
            // name="bed"/> the "/>" comes first.
            size_t end = text.find(icon.first_child() || text.find("/>", start) > text.find('>', start) ? "</icon>" : "/>", start);
            end = text.find('>', end) + 1;
            drawn.append(text, done, start - done);
            drawn += "<g" + around + ">";
            for (char letter : icons.Draw(name, place, "i" + std::to_string(count++) + "-")) drawn += letter == '\n' ? ' ' : letter;
            drawn += "</g>" + std::string(size_t(LineAt(text, end) - LineAt(text, start)), '\n');
            done = end;
        }
        return drawn.append(text, done);
    }

    // For an element the parser's offset points at the name, one past the "<".
    static size_t Start(pugi::xml_node node) { return size_t(node.offset_debug()) - 1; }

    // Keep this order: members are initialised as they are declared, and the document is parsed
    // from text, with file named in its errors.
    std::string file, text;
    pugi::xml_document document;
    pugi::xml_node root;
};

// A word runs over letters, digits, "_" and "-", so "$red-dark;" asks for red-dark. The palette's
// own colours go before the common ones. Colours put in aren't searched again, so a colour can't
// refer to another. A "$" with no word after it is a mistake as well.
std::string Coloured(const std::string& text, const std::string& file, const Palettes::Colours& own, const Palettes::Colours& common) {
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

}  // namespace

std::vector<Picture> ReadPictures(const Path& path, const std::string& name, const Palettes& palettes, const IconSet& icons) {
    Drawing drawing(path);
    Picture picture{.name = name, .file = drawing.file};
    picture.width = drawing.ReadSize("width");
    picture.height = drawing.ReadSize("height");
    drawing.ReadNumbers("data-border", picture.border);
    drawing.ReadNumbers("data-pivot", picture.pivot);
    picture.ownPage = strcmp(drawing.root.attribute("data-page").value(), "own") == 0;
    std::string text = drawing.WithIcons(icons);
    // The offset comes from the unchanged text but still fits, because icons are replaced only
    // after the opening <svg> tag.
    size_t inside = text.find('>', Drawing::Start(drawing.root)) + 1;
    // The filters were printed raw, without added line breaks, so they don't shift the lines
    // below.
    for (auto& [id, filter] : palettes.filters)
        if (text.find("url(#" + id + ")") != text.npos) text.insert(inside, filter);

    std::vector<Picture> pictures;
    auto add = [&](const std::string& suffix, const Palettes::Colours& colours) {
        auto& added = pictures.emplace_back(picture);
        added.name += suffix;
        added.svg = Coloured(text, drawing.file, colours, palettes.common);
    };
    // Without the attribute there is one picture under the plain name, with common colours only.
    // With a family, "knight" and the palette "red" give "knight_red".
    std::string family = drawing.root.attribute("data-palettes").value();
    if (family.empty()) {
        add("", {});
    } else {
        auto found = palettes.families.find(family);
        if (found == palettes.families.end())
            drawing.Fail(Drawing::Start(drawing.root), "palettes.xml has no family \"" + family + "\"");
        for (auto& [palette, colours] : found->second) add("_" + palette, colours);
    }
    return pictures;
}

// The name must begin with "icon:", which is cut off unchecked. "icon:bed@400" has its "@" at 8,
// which gives the size 400 and the icon "bed"; without "@" the size is ICON_SIZE. A size that
// isn't a number makes stoi throw.
Picture IconPicture(const std::string& name, const IconSet& icons) {
    Picture picture{.name = name, .file = name};
    size_t at = name.find('@');
    picture.width = picture.height = at == name.npos ? ICON_SIZE : std::stoi(name.substr(at + 1));
    std::string size = std::to_string(picture.width);
    std::string_view icon = std::string_view(name).substr(0, at).substr(strlen("icon:"));
    picture.svg = icons.Draw(std::string(icon), "xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" width=\"" +
                                                    size + "\" height=\"" + size + "\"", "");
    return picture;
}

}  // namespace builder
