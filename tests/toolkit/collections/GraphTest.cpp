/*
 * Checks the graph's edges, its searches and its errors. Ways builds graphs from two-letter
 * strings and gives the paths it finds as strings too, which keeps the expected results readable.
 * The small tests fix the order of results, the closed keys and the edge cases by hand. The last
 * test makes and removes random edges in a graph and in a set of pairs, then compares each path
 * found with distances computed from that set.
 */
#include "toolkit/collections/Graph.h"

#include <random>
#include <set>
#include <string>

#include "toolkit/Raises.h"

namespace toolkit {
namespace {

using Texts = List<std::string>;
constexpr auto ANY = [](auto&) { return true; };

struct Ways {
    Graph<std::string> graph;
    Ways(GraphConnectionType type, std::initializer_list<std::string> edges) : graph(type) {
        // The first letter is one end and the rest the other: "ab" leads from a to b.
        for (const std::string& edge : edges) graph.MakeEdgeAndNodes(edge.substr(0, 1), edge.substr(1));
    }
    // "none", or the keys from the goal back to the start.
    std::string Path(const std::string& from, const std::string& to, const std::string& closed = "") {
        Texts path;
        // closed lists the forbidden keys letter by letter; when it is empty, every key may be
        // used.
        bool found = graph.FindShortestPath(from, to, [&](const std::string& key) { return closed.find(key) == closed.npos; }, &path);
        return found ? Text(path) : "none";
    }
    std::string Nearest(const std::string& from, Texts goals) {
        Texts path;
        // An empty text means found with nothing to walk, which is not the same as "none".
        return graph.FindShortestPathToNearest(from, &goals, &path) ? Text(path) : "none";
    }
    static std::string Text(const Texts& keys) {
        std::string text;
        for (const std::string& key : keys) text += key;
        return text;
    }
};

TEST(Graph, FindsTheShortestWay) {
    Ways both(GraphConnectionType::Undirected, {"ab", "bc", "ax", "xy", "yc", "cd", "yz"});
    EXPECT_EQ(both.Path("a", "c"), "cba");
    EXPECT_EQ(both.Path("c", "a"), "abc");
    EXPECT_EQ(both.Path("a", "a"), "a");
    // With b closed the way a, b, c is gone and the longer one over x and y is left.
    EXPECT_EQ(both.Path("a", "c", "b"), "cyxa");
    EXPECT_EQ(both.Path("a", "c", "bx"), "none");
    EXPECT_EQ(both.Path("a", "b", "b"), "ba");             // the goal itself may be closed
    EXPECT_EQ(both.Nearest("a", {"z", "y", "c"}), "cba");  // as near as y, but b's side comes first
    // The start is itself a goal, which gives an empty path, whereas Path("a", "a") gives the
    // start.
    EXPECT_EQ(both.Nearest("a", {"x", "a"}), "");
    // A goal that isn't in the graph is merely not found; it raises nothing.
    EXPECT_EQ(both.Nearest("a", {"?"}), "none");

    Ways oneWay(GraphConnectionType::Directed, {"ab", "bc"});
    EXPECT_EQ(oneWay.Path("a", "c"), "cba");
    EXPECT_EQ(oneWay.Path("c", "a"), "none");
    // b has no edge to a, yet removing it must also take away the edge that leads from a to b.
    EXPECT_TRUE(oneWay.graph.Remove("b"));
    EXPECT_EQ(oneWay.graph["a"].Count(), 0);
}

TEST(Graph, FindsWhatIsConnected) {
    Ways ways(GraphConnectionType::Undirected, {"ab", "ac", "bd", "ce", "ef"});
    // Part of the graph but without edges, so no search from a may report it.
    ways.graph.Add("lonely");
    auto matches = [&](auto canUse, auto match) {
        // Starts with an entry, to show that the results are appended and the list isn't cleared.
        Texts found{"+"};
        ways.graph.FindConnectedMatches("a", canUse, match, &found);
        return Ways::Text(found);
    };
    // Level by level: a, then b and c, then d and e, then f. Depth first, d would come before c.
    EXPECT_EQ(matches(ANY, ANY), "+abcdef");
    // Without c there is no way to e and f.
    EXPECT_EQ(matches([](auto& key) { return key != "c"; }, ANY), "+abcd");
    // The start needs no leave from canUse; it is only asked whether it matches.
    EXPECT_EQ(matches([](auto&) { return false; }, [](auto& key) { return key == "a"; }), "+a");
}

TEST(Graph, KeepsItsEdgesInOrder) {
    Graph<std::string> graph;
    graph.MakeEdgeAndNodes("a", "b");
    // Making the same edge again is no error and doesn't double it.
    graph.MakeEdgeAndNodes("a", "b");
    EXPECT_FALSE(graph.TryMakeEdge("a", "b") || graph.TryMakeEdge("a", "?") || graph.TryAdd("a"));
    // A graph made without a type runs both ways, so the edge from a to b counts from b as well.
    EXPECT_TRUE(graph.HasEdge("b", "a") && !graph.HasEdge("a", "?"));
    EXPECT_EQ(graph["a"].Count(), 1);
    for (const auto& node : graph["a"]) EXPECT_EQ(node.Key(), "b");
    graph.MakeEdgeAndNodes("a", "a");
    // One entry for b and two for the edge from a to itself, one for each of its ends.
    EXPECT_EQ(graph["a"].Count(), 3);
    EXPECT_TRUE(graph.Remove("a") && !graph.Remove("a"));
    EXPECT_EQ(graph["b"].Count(), 0);
    EXPECT_FALSE(graph.RemoveEdge("a", "b"));
    const IGraphNode<std::string>* node = nullptr;
    // The pointer leads to the node in the graph, the same that a walk meets, and not to a copy.
    EXPECT_TRUE(graph.TryGetNode("b", node) && node == &*graph.begin() && std::ranges::distance(graph) == 1);
    // A miss also resets the pointer, which still held b's node.
    EXPECT_TRUE(!graph.TryGetNode("a", node) && !node);
}

TEST(Graph, SaysWhatIsWrong) {
    Graph<std::string> graph;
    Texts output, none, goals{"b"};
    graph.Add("a");
    const char* notThere = "The from key is not part of the graph.";
    ExpectRaises<InvalidOperationError>([&] { graph.Add("a"); }, "", "The key already exists in the graph.");
    ExpectRaises<MissingKeyError>([&] { graph["?"]; }, "");
    // Here the start is checked before the output; FindShortestPath below does it the other way
    // round.
    ExpectRaises<InvalidOperationError>([&] { graph.FindConnectedMatches("?", ANY, ANY, nullptr); }, "", notThere);
    ExpectRaises<NullArgumentError>([&] { graph.FindConnectedMatches("a", ANY, ANY, nullptr); }, "output",
                                    "The output collection must not be null.");
    ExpectRaises<NullArgumentError>([&] { graph.FindShortestPath("?", "a", nullptr); }, "output");
    ExpectRaises<InvalidOperationError>([&] { graph.FindShortestPath("?", "?", &output); }, "", notThere);
    // Several arguments are wrong in each of these calls. Together they fix the order of the
    // checks: null goals, no goals, output, start.
    ExpectRaises<NullArgumentError>([&] { graph.FindShortestPathToNearest("?", nullptr, nullptr); }, "to");
    ExpectRaises<ArgumentError>([&] { graph.FindShortestPathToNearest("?", &none, nullptr); }, "to",
                                "Needs at least one goal key to find the path.");
    ExpectRaises<NullArgumentError>([&] { graph.FindShortestPathToNearest("?", &goals, nullptr); }, "output");
    ExpectRaises<InvalidOperationError>([&] { graph.FindShortestPathToNearest("?", &goals, &output); }, "", notThere);
    // None of the failed searches has written to the output.
    EXPECT_EQ(output.Count(), 0);
}

// Against a table of edges, whose distances are found by trying every intermediate key.
TEST(Graph, AgreesWithATableOfEdges) {
    constexpr int KEYS = 9;
    std::mt19937 random(17);
    for (int round = 0; round < 10000; ++round) {
        // Even rounds test undirected graphs, odd ones directed graphs.
        bool directed = round % 2;
        Graph<int> graph(directed ? GraphConnectionType::Directed : GraphConnectionType::Undirected);
        std::set<std::pair<int, int>> edges;
        for (int key = 0; key < KEYS; ++key) graph.Add(key);
        auto key = [&] { return static_cast<int>(random() % KEYS); };
        for (int i = 0; i < 25; ++i) {
            int from = key(), to = key();
            bool there = edges.contains({from, to});
            // Two steps in three make an edge, the third removes one; both may meet an edge that
            // is there or not.
            if (random() % 3) {
                ASSERT_EQ(graph.TryMakeEdge(from, to), !there);
                edges.insert({from, to});
                // The set knows directed pairs only, so an undirected edge is kept as two.
                if (!directed) edges.insert({to, from});
            } else {
                ASSERT_EQ(graph.RemoveEdge(from, to), there);
                edges.erase({from, to});
                if (!directed) edges.erase({to, from});
            }
        }
        int gone = key();
        graph.Remove(gone);
        std::erase_if(edges, [&](auto edge) { return edge.first == gone || edge.second == gone; });

        // 1000 stands for no way. Real distances are at most 7, since eight keys are left, and the
        // sum of two unreachable ones still fits an int.
        int distance[KEYS][KEYS];
        for (int a = 0; a < KEYS; ++a)
            for (int b = 0; b < KEYS; ++b) distance[a][b] = a == b ? 0 : edges.contains({a, b}) ? 1 : 1000;
        // via has to be the outermost loop: the distances over the earlier keys must be complete
        // before the next one is tried.
        for (int via = 0; via < KEYS; ++via)
            for (int a = 0; a < KEYS; ++a)
                for (int b = 0; b < KEYS; ++b) distance[a][b] = std::min(distance[a][b], distance[a][via] + distance[via][b]);
        for (int from = 0; from < KEYS; ++from) {
            // The removed key is no valid start and would raise an error.
            if (from == gone) continue;
            // May be the removed key, which then has to count as unreachable.
            int to = key();
            List<int> path;
            bool found = graph.FindShortestPath(from, to, &path);
            ASSERT_EQ(found, distance[from][to] < 1000);
            if (!found) continue;
            // A path of n steps names n + 1 keys, so from a key to itself it holds one.
            ASSERT_EQ(path.Count(), distance[from][to] + 1);
            ASSERT_TRUE(path[0] == to && path[path.Count() - 1] == from);
            // The path begins at the goal, so each edge leads from a later entry to the one before
            // it. In directed graphs this matters.
            for (int i = 1; i < path.Count(); ++i) ASSERT_TRUE(edges.contains({path[i], path[i - 1]}));
        }
    }
}

}  // namespace
}  // namespace toolkit
