/*
 * Calls each step's ProcessNextItem in turn, round after round, until the time is up or a whole
 * round finds no item.
 */
#include "toolkit/pipeline/PipelineGraph.h"

#include "toolkit/core/Stopwatch.h"

namespace toolkit {

void PipelineGraph::AddNode(Node node) {
    if (node && std::find(nodes.begin(), nodes.end(), node) == nodes.end()) nodes.push_back(std::move(node));
}

void PipelineGraph::RemoveNode(const Node& node) {
    auto found = std::find(nodes.begin(), nodes.end(), node);
    if (found == nodes.end()) return;
    std::swap(*found, nodes.back());
    nodes.pop_back();
}

void PipelineGraph::Initialize() {
    for (const Node& node : nodes) node->Initialize();
}

bool PipelineGraph::DoWork(float maxMilliseconds) {
    Stopwatch stopwatch;
    stopwatch.Restart();
    while (stopwatch.Milliseconds() < maxMilliseconds) {
        bool any = false;
        // The copied pointer keeps a step alive that removes itself while it works, and |= gives
        // the later steps their turn even after one had an item.
        for (size_t i = 0; i < nodes.size(); ++i) any |= Node(nodes[i])->ProcessNextItem();  // which may add and remove steps
        if (!any) return false;
    }
    return true;
}

}  // namespace toolkit
