/*
 * Looks up chat nodes and checks the graph they form. Both checks use the same lookup that decides
 * between nodes with one id, so they judge the chat by the nodes that it can really reach.
 */
#include "cases/chat/TAVGData.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

namespace cases {

namespace {

// That node, and all to which it leads.
std::set<const TAVGNode*> ReachedFrom(const TAVGData& chat, int id) {
    std::set<const TAVGNode*> reached;
    for (std::vector<int> open{id}; !open.empty();) {
        const TAVGNode* node = chat.Find(open.back());
        open.pop_back();
        // A node's links are followed only the first time it is met, so chats that run in circles
        // still come to an end here. Ids without a node are skipped.
        if (node && reached.insert(node).second && !node->IsEnd()) open.insert(open.end(), node->nextID.begin(), node->nextID.end());
    }
    return reached;
}

}  // namespace

const TAVGNode* TAVGData::Find(int id) const {
    // Searches from the back, which lets the later of two equal ids win.
    auto found = std::ranges::find(nodes.rbegin(), nodes.rend(), id, &TAVGNode::ID);
    return found == nodes.rend() ? nullptr : &*found;
}

std::vector<std::string> TAVGData::BrokenLinks() const {
    std::vector<std::string> mistakes;
    if (!Find(TAVGNode::START)) mistakes.push_back("There is no node 1 to begin with");
    for (const TAVGNode& node : nodes) {
        // Passes over ends, which need no next node, and nodes that a later one with the same id
        // replaces.
        if (node.IsEnd() || Find(node.ID) != &node) continue;
        if (node.nextID.empty() || node.nextID.size() > 2) mistakes.push_back(fmt::format("Node {} needs one or two next nodes", node.ID));
        for (int next : node.nextID)
            if (!Find(next)) mistakes.push_back(fmt::format("Node {} leads to {}, which isn't there", node.ID, next));
    }
    return mistakes;
}

std::vector<std::string> TAVGData::StrayNodes() const {
    std::vector<std::string> mistakes;
    auto played = ReachedFrom(*this, TAVGNode::START);
    for (const TAVGNode& node : nodes) {
        // A replaced node is reported here, as no link can find it. Nodes 1 and 2 that lead just
        // to each other are both reached, but lead to no end.
        if (!played.contains(&node)) mistakes.push_back(fmt::format("Node {} can't be reached", node.ID));
        else if (std::ranges::none_of(ReachedFrom(*this, node.ID), &TAVGNode::IsEnd))
            mistakes.push_back(fmt::format("Node {} leads to no end", node.ID));
    }
    if (std::ranges::none_of(played, [](const TAVGNode* node) { return node->IsEnd() && node->IsSuccess(); }))
        mistakes.push_back("The chat can't be won");
    return mistakes;
}

}  // namespace cases
