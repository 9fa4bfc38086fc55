/*
 * Parses a text and keeps it, so that node offsets can be turned into lines and tag ends later.
 */
#include "builder/files/Xml.h"

#include "builder/files/Problem.h"

namespace builder {

XmlFile::XmlFile(const std::string& name, std::string content) : name(name), text(std::move(content)) {
    // load_buffer parses a copy, so `text` stays as it was and offsets still fit it.
    auto result = document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result) throw Problem(name, LineAt(text, size_t(result.offset)), result.description());
}

void XmlFile::Fail(pugi::xml_node node, const std::string& what) const { throw Problem(name, LineAt(text, Start(node)), what); }

size_t XmlFile::TagEnd(pugi::xml_node node) const {
    // Holds the open quote, if any: a '>' inside an attribute's value doesn't end the tag.
    char quote = 0;
    for (size_t i = Start(node); i < text.size(); ++i) {
        if (quote ? text[i] == quote : text[i] == '"' || text[i] == '\'') quote = quote ? 0 : text[i];
        else if (!quote && text[i] == '>') return i + 1;
    }
    return text.size();
}

}  // namespace builder
