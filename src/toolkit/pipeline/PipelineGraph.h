#pragma once
#include "toolkit/pipeline/PipelineNodes.h"

namespace toolkit {

// Drives the steps of a pipeline, a few milliseconds at a time, so that long work can be spread over many frames:
//
//     graph.Initialize();
//     while (graph.DoWork(3)) co_await NextFrame();
//
// A step works only if it was added here; following another one isn't enough.
class PipelineGraph {
public:
    using Node = std::shared_ptr<IPipelineNode>;

    void AddNode(Node node);
    void RemoveNode(const Node& node);  // the last one takes its place
    void Initialize();

    // False when nothing is left to do, true when the time is up. It is tested after each round, in which every step may
    // handle one item.
    bool DoWork(float maxMilliseconds);

private:
    std::vector<Node> nodes;
};

}  // namespace toolkit
