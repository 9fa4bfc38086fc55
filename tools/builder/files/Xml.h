#pragma once
#include <pugixml.hpp>
#include <string>

namespace builder {

// An XML text that knows the line of everything in it.
struct XmlFile {
    // Raises Problem when the text isn't well-formed.
    XmlFile(const std::string& name, std::string text);

    [[noreturn]] void Fail(pugi::xml_node node, const std::string& what) const;

    // Where the element's "<" stands.
    static size_t Start(pugi::xml_node node) { return size_t(node.offset_debug()) - 1; }

    // Behind the ">" of its first tag.
    size_t TagEnd(pugi::xml_node node) const;

    std::string name, text;
    pugi::xml_document document;
};

}  // namespace builder
