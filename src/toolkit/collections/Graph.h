#pragma once
#include <unordered_map>

#include "toolkit/core/List.h"
#include "toolkit/pooling/Pool.h"

namespace toolkit {

enum class GraphConnectionType { Directed, Undirected };

template <class T>
class GraphNode;

// Walks a list or a map of pointers to nodes, and shows the nodes.
template <class Iterator, class Node>
class NodeWalk {
public:
    using value_type = Node;
    using difference_type = std::ptrdiff_t;

    NodeWalk() = default;
    explicit NodeWalk(Iterator at) : at_(at) {}
    const Node& operator*() const {
        if constexpr (requires { at_->second; }) return *at_->second;
        else return **at_;
    }
    NodeWalk& operator++() { return ++at_, *this; }
    NodeWalk operator++(int) { return NodeWalk(at_++); }
    bool operator==(const NodeWalk&) const = default;

private:
    Iterator at_;
};

// A key of a graph, and a collection of the nodes that it has edges to, in the order in which the edges were made.
// Valid while the key is in the graph.
template <class T>
class IGraphNode {
public:
    const T& Key() const { return key; }
    int Count() const { return static_cast<int>(Edges.size()); }
    bool HasEdgeTo(const IGraphNode& node) const { return std::find(Edges.begin(), Edges.end(), &node) != Edges.end(); }
    auto begin() const { return Walk(Edges.begin()); }
    auto end() const { return Walk(Edges.end()); }

protected:
    using Walk = NodeWalk<typename std::vector<GraphNode<T>*>::const_iterator, IGraphNode>;

    T key{};
    std::vector<GraphNode<T>*> Edges;
};

// The same as its graph sees it.
template <class T>
class GraphNode final : public IGraphNode<T>, public IReusable {
public:
    using IGraphNode<T>::key;
    using IGraphNode<T>::Edges;
    GraphNode* Previous = nullptr;  // from where the last search came here; itself at the start, nullptr where it never was

    bool RemoveEdgeTo(const GraphNode* node) {
        auto found = std::find(Edges.begin(), Edges.end(), node);
        if (found == Edges.end()) return false;
        Edges.erase(found);
        return true;
    }
    void Reuse() override {
        key = T();
        Edges.clear();
        Previous = nullptr;
    }
};

// Keys joined by edges, and the ways between them with the fewest edges. A search marks the nodes, so what it calls must
// neither change the graph nor search it.
template <class T>
class Graph {
    using Node = GraphNode<T>;
    using Nodes = std::unordered_map<T, std::unique_ptr<Node>>;
    using Walk = NodeWalk<typename Nodes::const_iterator, IGraphNode<T>>;
    using GraphNodePool = GlobalPool<Node>;

public:
    const GraphConnectionType ConnectionType;

    explicit Graph(GraphConnectionType connectionType = GraphConnectionType::Undirected) : ConnectionType(connectionType) {}
    ~Graph() { Clear(); }
    Graph(const Graph&) = delete;
    Graph& operator=(const Graph&) = delete;

    int Count() const { return static_cast<int>(itemToGraphNodes.size()); }
    const IGraphNode<T>& operator[](const T& key) const {
        if (const Node* node = Find(key)) return *node;
        throw MissingKeyError("The key isn't part of the graph.");
    }
    bool Contains(const T& key) const { return Find(key); }
    bool TryGetNode(const T& key, const IGraphNode<T>*& node) const { return (node = Find(key)); }
    // Its nodes, in no order that means something.
    Walk begin() const { return Walk(itemToGraphNodes.begin()); }
    Walk end() const { return Walk(itemToGraphNodes.end()); }

    void Add(const T& key) {
        if (!TryAdd(key)) throw InvalidOperationError("The key already exists in the graph.");
    }
    bool TryAdd(const T& key) {
        if (Contains(key)) return false;
        GetOrAdd(key);
        return true;
    }
    bool Remove(const T& key) {
        auto found = itemToGraphNodes.find(key);
        if (found == itemToGraphNodes.end()) return false;
        std::unique_ptr<Node> node = std::move(found->second);
        itemToGraphNodes.erase(found);
        if (IsDirected()) {
            for (auto& [other, from] : itemToGraphNodes) from->RemoveEdgeTo(node.get());
        } else {
            for (Node* neighbour : node->Edges)
                if (neighbour != node.get()) neighbour->RemoveEdgeTo(node.get());
        }
        GraphNodePool::Put(std::move(node));
        return true;
    }
    void Clear() {
        for (auto& [key, node] : itemToGraphNodes) GraphNodePool::Put(std::move(node));
        itemToGraphNodes.clear();
    }

    void MakeEdgeAndNodes(const T& from, const T& to) {
        Node& start = GetOrAdd(from);
        Join(start, GetOrAdd(to));
    }
    // False when one of the keys is missing or the edge is there already.
    bool TryMakeEdge(const T& from, const T& to) {
        Node *start = Find(from), *end = Find(to);
        return start && end && Join(*start, *end);
    }
    bool RemoveEdge(const T& from, const T& to) {
        Node *start = Find(from), *end = Find(to);
        if (!start || !end || !start->RemoveEdgeTo(end)) return false;
        if (!IsDirected()) end->RemoveEdgeTo(start);
        return true;
    }
    bool HasEdge(const T& from, const T& to) const {
        const Node *start = Find(from), *end = Find(to);
        return start && end && start->HasEdgeTo(*end);
    }

    // Adds every key to the output that matches and can be reached, the nearest first. The search goes on only through keys
    // that can be used; the start always can.
    template <class Test, class Match>
    void FindConnectedMatches(const T& from, Test canUseNode, Match match, List<T>* output) {
        Node& start = Start(from);
        if (!output) throw NullArgumentError("output", "The output collection must not be null.");
        if (match(from)) output->Add(from);
        Search(start, canUseNode, [&](Node& node) {
            if (match(node.key)) output->Add(node.key);
            return false;
        });
    }

    // Adds the way to the output, from the goal back to the start; false when there is none. All keys between the two must
    // be ones that can be used.
    template <class Test>
    bool FindShortestPath(const T& from, const T& to, Test canUseNode, List<T>* output) {
        Require(output, "output");
        Node& start = Start(from);
        if (from == to) {
            output->Add(from);
            return true;
        }
        return WritePath(Search(start, canUseNode, [&](Node& node) { return node.key == to; }), *output);
    }
    bool FindShortestPath(const T& from, const T& to, List<T>* output) { return FindShortestPath(from, to, ANY, output); }

    // The same to whichever goal is nearest. Adds nothing when the start is a goal.
    bool FindShortestPathToNearest(const T& from, const List<T>* to, List<T>* output) {
        Require(to, "to");
        if (to->Count() == 0) throw ArgumentError("to", "Needs at least one goal key to find the path.");
        Require(output, "output");
        Node& start = Start(from);
        if (to->Contains(from)) return true;
        return WritePath(Search(start, ANY, [&](Node& node) { return to->Contains(node.key); }), *output);
    }

private:
    static constexpr auto ANY = [](const T&) { return true; };

    bool IsDirected() const { return ConnectionType == GraphConnectionType::Directed; }
    Node* Find(const T& key) const {
        auto found = itemToGraphNodes.find(key);
        return found == itemToGraphNodes.end() ? nullptr : found->second.get();
    }
    Node& Start(const T& from) const {
        if (Node* start = Find(from)) return *start;
        throw InvalidOperationError("The from key is not part of the graph.");
    }
    Node& GetOrAdd(const T& key) {
        std::unique_ptr<Node>& node = itemToGraphNodes[key];
        if (!node) {
            node = GraphNodePool::Get();
            node->key = key;
        }
        return *node;
    }
    bool Join(Node& from, Node& to) {
        if (from.HasEdgeTo(to)) return false;
        from.Edges.push_back(&to);
        if (!IsDirected()) to.Edges.push_back(&from);
        return true;
    }

    // Goes through the graph in ever larger circles until the visitor says that this is it. It sees every reached node once.
    template <class Test, class Visitor>
    Node* Search(Node& start, Test& canUseNode, Visitor visit) {
        for (auto& [key, node] : itemToGraphNodes) node->Previous = nullptr;
        start.Previous = &start;
        searchCache.assign(1, &start);
        for (size_t i = 0; i < searchCache.size(); ++i) {
            Node* from = searchCache[i];
            for (Node* node : from->Edges) {
                if (node->Previous) continue;
                node->Previous = from;
                if (visit(*node)) return node;
                if (canUseNode(node->key)) searchCache.push_back(node);
            }
        }
        return nullptr;
    }
    static bool WritePath(const Node* goal, List<T>& output) {
        if (!goal) return false;
        for (; goal->Previous != goal; goal = goal->Previous) output.Add(goal->key);
        output.Add(goal->key);
        return true;
    }

    Nodes itemToGraphNodes;
    std::vector<Node*> searchCache;  // what a search still has to go on from, kept for its room
};

}  // namespace toolkit
