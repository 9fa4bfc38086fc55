/*
 * Checks a builder that collects vertices, edges and faces under running indices, merges
 * duplicates and turns the faces into a triangle mesh. Small examples fix numbering, errors and
 * cascading removal, and a large fan removes hundreds of parts at once. The last test applies
 * random changes to the builder and to a plain model made of sets, then compares both after each
 * round. That comparison depends on indices closing up when something is removed, in the builder
 * as in the model.
 */
#include "toolkit/experimental/MeshBuilder.h"

#include <map>
#include <random>
#include <set>

#include "toolkit/Ints.h"
#include "toolkit/Raises.h"
#include "toolkit/core/math/VectorUtil.h"

namespace toolkit {
namespace {

TEST(MeshBuilder, MergesWhatIsTheSame) {
    // A negative tolerance works by its size: with -0.5, a distance of 0.5 still merges and 0.6
    // doesn't. The default lies between 5e-7 and 2e-6.
    MeshBuilder fine, coarse(-0.5f);
    // Both calls must return index 0 for the sum to be 0.
    EXPECT_EQ(fine.AddVertex({0, 0, 0}) + fine.AddVertex({0, 0, 5e-7f}), 0);
    EXPECT_EQ(fine.AddVertex({0, 0, 2e-6f}), 1);
    EXPECT_EQ(coarse.AddVertex({0, 0, 0}) + coarse.AddVertex({0, 0.5f, 0}), 0);
    EXPECT_EQ(coarse.AddVertex({0, 0.6f, 0}), 1);
    EXPECT_EQ(coarse.GetVertexIndex({9, 9, 9}), -1);
    // The refused vertex must not use up an index, so the next one gets 2.
    EXPECT_THROW(fine.AddVertex({NAN, 0, 0}), OutOfRangeError);
    EXPECT_EQ(fine.AddVertex({1, 0, 0}), 2);

    // Corners are sorted before the lookup, so the same three in another order find the same face.
    EXPECT_EQ(fine.AddFace(2, 0, 1), fine.AddFace(0, 1, 2));
    EXPECT_EQ(fine.GetFace(0), (Ints{0, 1, 2}));
    // The edges are numbered around the sorted face: 0-1, 1-2, then the closing 2-0. Direction
    // doesn't matter for the lookup, and GetEdge gives the smaller index first.
    EXPECT_EQ(fine.GetEdgeIndex(2, 0), 2);
    EXPECT_EQ(fine.AddEdge(2, 1), 1);
    EXPECT_EQ(fine.GetEdge(1), std::pair(1, 2));
}

TEST(MeshBuilder, KnowsAClosedMesh) {
    MeshBuilder builder;
    EXPECT_TRUE(builder.IsTwoManifold());
    for (Vec3 corner : {Vec3{0, 0, 0}, Vec3{1, 0, 0}, Vec3{0, 1, 0}, Vec3{0, 0, 1}}) builder.AddVertex(corner);
    // Two triangles share the edge 1-2, but their outer edges have one face. The other two
    // complete the tetrahedron, where each edge has two.
    builder.AddFace(0, 1, 2), builder.AddFace(1, 2, 3);
    EXPECT_FALSE(builder.IsTwoManifold());
    builder.AddFace(0, 1, 3), builder.AddFace(0, 2, 3);
    EXPECT_TRUE(builder.IsTwoManifold());
    EXPECT_EQ(builder.ToMesh().Triangles().Count(), 12);
}

TEST(MeshBuilder, MakesTrianglesOfPolygons) {
    MeshBuilder builder;
    EXPECT_EQ(builder.ToMesh().vertices.Count(), 0);
    for (Vec3 corner : {Vec3{0, 0, 0}, Vec3{1, 0, 0}, Vec3{1, 1, 0}, Vec3{0, 1, 0}}) builder.AddVertex(corner);
    // The corners are sorted to 0, 1, 2, 3, which go around the square here. It is cut into two
    // triangles that share no vertices, so four corners become six.
    builder.AddFace(3, 1, 0, 2);
    Mesh mesh = builder.ToMesh();
    EXPECT_EQ(mesh.vertices.Count(), 6);
    EXPECT_EQ(mesh.subMeshes[0], (List<int>{0, 1, 2, 3, 4, 5}));
    EXPECT_EQ(VectorUtil::Bounds(mesh.vertices), (Box{{0, 0, 0}, {1, 1, 0}}));
}

TEST(MeshBuilder, SaysWhatIsWrong) {
    MeshBuilder builder;
    for (int i = 0; i < 5; ++i) builder.AddVertex({static_cast<float>(i), static_cast<float>(i * i), 0});
    Ints twice{3, 1, 2, 1}, two{1, 2}, square{3, 1, 2, 0};
    ExpectRaises<ArgumentError>([&] { builder.AddFace(twice); }, "", "A face cannot have duplicate vertices.");
    // AddFace sorts the caller's list in place, and this happens even when the face is then
    // refused.
    EXPECT_EQ(twice, (Ints{1, 1, 2, 3}));
    ExpectRaises<ArgumentError>([&] { builder.AddFace(two); }, "", "A face needs at least 3 vertices.");
    EXPECT_THROW(builder.AddFace(0, 1, 5), OutOfRangeError);
    EXPECT_THROW(builder.GetVertex(-1), OutOfRangeError);
    ExpectRaises<ArgumentError>([&] { builder.RemoveEdge(0, 1, true); }, "", "No edge between vertices v0 and v1 exists.");
    ExpectRaises<ArgumentError>([&] { builder.RemoveFace(0, 1, 2); }, "", "No faces between vertices v0, v1 and v2 exists.");
    ExpectRaises<ArgumentError>([&] { builder.RemoveFace(0, 1, 2, 3); }, "", "No faces between vertices v0, v1, v2 and v3 exists.");
    ExpectRaises<ArgumentError>([&] { builder.RemoveFace(square); }, "", "No faces between the given vertices exists.");
    ExpectRaises<ArgumentError>([&] { builder.RemoveVertex(Vec3{9, 9, 9}); }, "vertex",
                                "The mesh doesn't have a vertex that is equal to the provided vertex.");
    builder.AddFace(0, 1, 2);
    // The number here is an edge index, unlike the pair of vertices above. Without the final true,
    // a removal is refused while something depends on the part, and the face is still found
    // afterwards.
    ExpectRaises<InvalidOperationError>([&] { builder.RemoveEdge(0, false); }, "", "Some faces still depend on this edge.");
    ExpectRaises<InvalidOperationError>([&] { builder.RemoveVertex(1); }, "", "The vertex is still part of some edges.");
    EXPECT_EQ(builder.GetFaceIndex(0, 1, 2), 0);
    // Both ends are the same vertex, so the cascade has to cope with one edge that names the
    // vertex twice.
    builder.AddEdge(4, 4);  // from a vertex to itself
    builder.RemoveVertex(4, true);
    EXPECT_EQ(builder.GetEdgeIndex(3, 3), -1);
}

// What finds its pool full is freed at once: nothing may look at it afterwards.
TEST(MeshBuilder, RemovesMoreThanItsPoolsHold) {
    MeshBuilder builder;
    builder.AddVertex({0, 0, 1});
    for (int i = 1; i <= 300; ++i) builder.AddVertex({static_cast<float>(i), 0, 0});
    // A fan around vertex 0: 299 faces, 300 spokes and 299 edges along the rim.
    for (int i = 1; i < 300; ++i) builder.AddFace(0, i, i + 1);
    builder.RemoveVertex(0, true);
    EXPECT_EQ(builder.GetVertexIndex({0, 0, 1}), -1);
    EXPECT_EQ(builder.ToMesh().vertices.Count(), 0);
    // The hub took its faces and spokes along, so 299 rim edges remain, with indices 0 to 298.
    // Vertices moved down by one, so the last edge 299-300 is now 298-299.
    EXPECT_EQ(builder.GetEdge(298), std::pair(298, 299));
    EXPECT_THROW(builder.GetEdge(299), OutOfRangeError);
}

// The same as plain sets of names, where a vertex's name is its x.
struct PlainMesh {
    // The position in this list is the index the builder should use, so the order of insertion
    // must be kept.
    std::vector<int> vertices;
    std::set<std::set<int>> edges, faces;
    // Remembers the order around each face, which a set loses. It is needed to tell sides from
    // diagonals.
    std::map<std::set<int>, Ints> corners;

    void AddFace(Ints names) {
        // Sorts by index and not by name, as the builder does. The two orders differ once vertices
        // are added in random order.
        std::sort(names.begin(), names.end(), [&](int a, int b) { return Index(a) < Index(b); });
        std::set<int> face(names.begin(), names.end());
        if (!faces.insert(face).second) return;
        // Entries of removed faces stay behind, but a face that returns gets its order written
        // anew. That matters because a vertex added again has moved to the end.
        corners[face] = names;
        for (size_t i = 0; i < names.size(); ++i) edges.insert({names[i], names[(i + 1) % names.size()]});
    }
    bool HasEdge(const std::set<int>& face, const std::set<int>& edge) {
        const Ints& names = corners[face];
        // The remainder closes the ring from the last corner to the first. In a face with four
        // corners 0, 1, 2, 3 the pair 0, 2 is no side and isn't found.
        for (size_t i = 0; i < names.size(); ++i)
            if (edge == std::set<int>{names[i], names[(i + 1) % names.size()]}) return true;
        return false;
    }
    void RemoveEdge(const std::set<int>& edge) {
        std::erase_if(faces, [&](auto& face) { return HasEdge(face, edge); });
        edges.erase(edge);
    }
    void RemoveVertex(int name) {
        std::erase_if(faces, [&](auto& face) { return face.contains(name); });
        std::erase_if(edges, [&](auto& edge) { return edge.contains(name); });
        std::erase(vertices, name);
    }
    int Index(int name) const { return static_cast<int>(std::find(vertices.begin(), vertices.end(), name) - vertices.begin()); }
};

TEST(MeshBuilder, AgreesWithPlainSets) {
    std::mt19937 random(41);
    MeshBuilder builder;
    PlainMesh plain;
    auto at = [](int name) { return Vec3{static_cast<float>(name), 0, 0}; };
    for (int round = 0; round < 1500; ++round) {
        Ints names = plain.vertices;
        std::shuffle(names.begin(), names.end(), random);
        // Takes 3 to 6 different vertices, or fewer while the mesh is small; with fewer than 3 the
        // round adds a vertex instead.
        names.resize(std::min<size_t>(names.size(), 3 + random() % 4));
        Ints indices;
        for (int name : names) indices.push_back(plain.Index(name));
        int kind = static_cast<int>(random() % 12), name = static_cast<int>(random() % 30);
        if (kind < 3 || names.size() < 3) {
            // The model is updated first, so that Index is the expected answer for a new name as
            // well as for a known one.
            if (std::find(plain.vertices.begin(), plain.vertices.end(), name) == plain.vertices.end()) plain.vertices.push_back(name);
            ASSERT_EQ(builder.AddVertex(at(name)), plain.Index(name));
        } else if (kind < 9) {
            plain.AddFace(names);
            // AddFace sorts indices in place, so the stored face is compared with the sorted list.
            ASSERT_EQ(builder.GetFace(builder.AddFace(indices)), indices);
        } else if (kind == 9) {
            // Removing an edge that doesn't exist is an error, so it is added first when needed.
            // The model does the same with its insert.
            if (builder.GetEdgeIndex(indices[0], indices[1]) < 0) builder.AddEdge(indices[0], indices[1]);
            builder.RemoveEdge(indices[0], indices[1], true);
            plain.edges.insert({names[0], names[1]});
            plain.RemoveEdge({names[0], names[1]});
        } else if (kind == 10) {
            bool there = plain.faces.erase(std::set<int>(names.begin(), names.end())) > 0;
            ASSERT_EQ(builder.GetFaceIndex(indices) >= 0, there);
            if (there) builder.RemoveFace(indices);
        } else {
            builder.RemoveVertex(indices[0], true);
            plain.RemoveVertex(names[0]);
        }

        auto named = [&](const auto& corners) {
            std::set<int> face;
            // The x of a vertex is its name, which stays the same while indices shift, so both
            // sides can be compared by name.
            for (int index : corners) face.insert(static_cast<int>(builder.GetVertex(index).x));
            return face;
        };
        std::set<std::set<int>> edges, faces;
        // Reads as many entries as the model has. The throws checked below make sure the builder
        // holds no further ones.
        for (int i = 0; i < static_cast<int>(plain.edges.size()); ++i) {
            auto [a, b] = builder.GetEdge(i);
            ASSERT_LT(a, b);
            edges.insert(named(Ints{a, b}));
        }
        for (int i = 0; i < static_cast<int>(plain.faces.size()); ++i) faces.insert(named(builder.GetFace(i)));
        ASSERT_EQ(edges, plain.edges) << round;
        ASSERT_EQ(faces, plain.faces) << round;
        ASSERT_THROW(builder.GetEdge(static_cast<int>(edges.size())), OutOfRangeError);
        ASSERT_THROW(builder.GetFace(static_cast<int>(faces.size())), OutOfRangeError);
    }
}

}  // namespace
}  // namespace toolkit
