/*
 * Sorts the children of <palettes> by their kind into common colours, families of palettes and
 * filters, and fails at a child of another kind. Each attribute of a palette except its name is a
 * colour word with its colour.
 */
#include "builder/pictures/Palettes.h"

#include <cstring>
#include <sstream>

#include "builder/files/Xml.h"

namespace builder {

Palettes::Palettes(const Path& path) {
    XmlFile file(path.string(), ReadFile(path));
    auto read = [](pugi::xml_node node) {
        Colours colours;
        for (auto attribute : node.attributes())
            if (strcmp(attribute.name(), "name") != 0) colours[attribute.name()] = attribute.value();
        return colours;
    };
    for (auto node : file.document.child("palettes").children()) {
        std::string kind = node.name();
        if (kind == "common") {
            // Merging keeps a word that is already there, so the first <common> to give it wins.
            common.merge(read(node));
        } else if (kind == "family") {
            for (auto palette : node.children("palette"))
                families[node.attribute("name").value()][palette.attribute("name").value()] = read(palette);
        } else if (kind == "filters") {
            for (auto filter : node.children("filter")) {
                std::ostringstream drawn;
                // Raw format adds no line breaks, so a filter put into a picture doesn't shift the
                // lines after it.
                filter.print(drawn, "", pugi::format_raw);
                filters[filter.attribute("id").value()] = drawn.str();
            }
        } else {
            file.Fail(node, "<" + kind + "> is neither <family>, <common> nor <filters>");
        }
    }
}

}  // namespace builder
