#pragma once
#include <string_view>

class Node;

// What every node's element may say in a template, whatever its components are: name, at, size, anchor ...
struct NodeAttribute {
    std::string_view name;
    bool (*set)(Node& node, std::string_view text);  // false when the text doesn't fit
    std::string_view takes;                          // said to whoever wrote something else; empty where the name says it

    static const NodeAttribute* Find(std::string_view name);
};
