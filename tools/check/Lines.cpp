/*
 * Finds the line of the XML text from which a node, or a quoted word, comes. The NodeLines
 * constructor parses the text once, and Read() walks the XML elements, the template's tree and the
 * copy in step, filling lines_ under the nodes of the copy. Of() answers from that map alone,
 * which stays empty when the text can't be parsed; LineOf() searches the bare text instead.
 */
#include "check/Lines.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/scene/Component.h"
#include "engine/scene/Node.h"
#include "engine/scene/Template.h"

namespace {

int LineAt(const std::string& text, size_t offset) { return 1 + int(std::count(text.begin(), text.begin() + long(offset), '\n')); }

// Read() pairs elements with children by counting, so this must say yes for exactly the elements
// that add a child.
bool MakesANode(const pugi::xml_node& element) {
    std::string_view kind = element.name();
    const ComponentType* type = ComponentType::Find(kind);
    return kind == "Node" || kind == "Use" || (type && (type->isGraphic || element.attribute("name")));
}

}  // namespace

int LineOf(const std::string& text, const std::string& word) {
    size_t at = text.find('"' + word + '"');
    return at == text.npos ? 0 : LineAt(text, at);
}

NodeLines::NodeLines(const std::string& xml, const Template& made, const Node& copy) {
    pugi::xml_document document;
    if (document.load_buffer(xml.data(), xml.size())) Read(xml, document.document_element(), made.Tree(), copy);
}

// What a used template brings along comes first among the children, and what the copy has added since comes last.
void NodeLines::Read(const std::string& xml, const pugi::xml_node& element, const Node& made, const Node& copy) {
    lines_[&copy] = LineAt(xml, size_t(element.offset_debug()));
    // With 5 children in the template and 2 elements that make nodes, the first 3 were brought
    // along, and the pairing starts at child 3.
    size_t own = size_t(std::count_if(element.begin(), element.end(), MakesANode)), next = made.ChildCount() - own;
    for (const pugi::xml_node& inner : element.children()) {
        if (!MakesANode(inner)) continue;
        Read(xml, inner, *made.Child(next), *copy.Child(next));
        ++next;
    }
}

int NodeLines::Of(const Node* node) const {
    for (; node; node = node->Parent())
        if (auto line = lines_.find(node); line != lines_.end()) return line->second;
    return 0;
}
