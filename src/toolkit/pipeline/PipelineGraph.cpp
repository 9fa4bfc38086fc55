#include "toolkit/pipeline/PipelineGraph.h"

#include "toolkit/scene/Stopwatch.h"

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
        for (const Node& node : nodes) any |= node->ProcessNextItem();
        if (!any) return false;
    }
    return true;
}

}  // namespace toolkit
