#pragma once
#include <string>
#include <unordered_map>

class Node;
class Template;
namespace pugi {
class xml_node;
}

// The first line, counted from 1, in which the word stands in quotes; 0: none.
int LineOf(const std::string& text, const std::string& word);

// In which lines of its file the nodes of a template are written.
class NodeLines {
public:
    // `copy` was just made of it.
    NodeLines(const std::string& xml, const Template& made, const Node& copy);

    // Of the node, or of the one above it that brought it along; 0: unknown.
    int Of(const Node* node) const;

private:
    void Read(const std::string& xml, const pugi::xml_node& element, const Node& made, const Node& copy);

    std::unordered_map<const Node*, int> lines_;
};
