/*
 * Keeps vertices, edges and faces as entries that point at each other, so that neighbours are
 * found without searching the lists. Callers deal in indices, which At turns into entries and
 * IndexOf back into indices. AddVertex asks the spatial tree for a near vertex first; AddFace
 * finds or makes the edges between its corners and links both directions. Removal takes faces
 * before edges before vertices, because each Remove unlinks an entry only from what it is made of.
 * ToMesh reads the faces alone, so loose edges and vertices don't show in the result.
 */
#include "toolkit/experimental/MeshBuilder.h"

#include "toolkit/core/CommonUtil.h"
#include "toolkit/core/geometry/PolygonUtil.h"
#include "toolkit/pooling/ListPool.h"

namespace toolkit {

// The ids of a kind grow along its list, so that an entry's index is found by its id. 0: idle in the pool.
struct MeshBuilder::VertexEntry final : IReusable {
    uint32_t Id = 0;
    Vec3 Vertex;
    std::vector<EdgeEntry*> Edges;
    std::vector<FaceEntry*> Faces;
    void Reuse() override { Id = 0, Vertex = {}, Edges.clear(), Faces.clear(); }
};
struct MeshBuilder::EdgeEntry final : IReusable {
    uint32_t Id = 0;
    VertexEntry *V0 = nullptr, *V1 = nullptr;  // the lower index first
    std::vector<FaceEntry*> Faces;
    void Reuse() override { Id = 0, V0 = V1 = nullptr, Faces.clear(); }
};
struct MeshBuilder::FaceEntry final : IReusable {
    uint32_t Id = 0;
    std::vector<VertexEntry*> Vertices;  // the lowest index first
    std::vector<EdgeEntry*> Edges;
    void Reuse() override { Id = 0, Vertices.clear(), Edges.clear(); }
};

namespace {

// The entries sit behind pointers, so the reference outlives growth of the list and the removal of
// others.
template <class Entry>
Entry& At(const std::vector<std::unique_ptr<Entry>>& entries, int index) {
    if (index < 0 || index >= static_cast<int>(entries.size())) throw OutOfRangeError("index");
    return *entries[index];
}
// Binary search by id, for an entry that is in the list: with the ids 1, 2, 5, the entry 5 has
// index 2.
template <class Entry>
int IndexOf(const std::vector<std::unique_ptr<Entry>>& entries, const Entry& entry) {
    auto found = std::lower_bound(entries.begin(), entries.end(), entry.Id, [](auto& other, uint32_t id) { return other->Id < id; });
    return static_cast<int>(found - entries.begin());
}
template <class Entry>
int Last(const std::vector<std::unique_ptr<Entry>>& entries) {
    return static_cast<int>(entries.size()) - 1;
}
template <class Entry>
Entry& Create(std::vector<std::unique_ptr<Entry>>& entries) {
    // One above the last id keeps the list sorted without renumbering: after 1, 2, 5 comes 6.
    uint32_t id = entries.empty() ? 1 : entries.back()->Id + 1;
    entries.push_back(GlobalPool<Entry>::Get());
    entries.back()->Id = id;
    return *entries.back();
}
template <class Entry>
void Release(std::vector<std::unique_ptr<Entry>>& entries, const Entry& entry) {
    // The lookup needs the id, so it comes before the entry goes back to the pool. By now nothing
    // may point at the entry any more.
    auto at = entries.begin() + IndexOf(entries, entry);
    std::unique_ptr<Entry> gone = std::move(*at);
    entries.erase(at);
    GlobalPool<Entry>::Put(std::move(gone));
}

}  // namespace

MeshBuilder::MeshBuilder(float maxDistanceForVertexEquality) : maxDistForVertEq(std::abs(maxDistanceForVertexEquality)) {}
// Defined here, where the entry types are complete, as the lists of unique pointers need that to
// destroy them.
MeshBuilder::~MeshBuilder() = default;

// ---- vertices ----

int MeshBuilder::AddVertex(Vec3 vertex) {
    int index = GetVertexIndex(vertex);
    if (index >= 0) return index;
    // Comes before Create, so that a vertex it refuses leaves no entry behind.
    spatialTree.RequireReach(vertex);
    VertexEntry& entry = Create(vertices);
    entry.Vertex = vertex;
    spatialTree.Add(&entry, vertex);
    return Last(vertices);
}

Vec3 MeshBuilder::GetVertex(int index) const { return At(vertices, index).Vertex; }

int MeshBuilder::GetVertexIndex(Vec3 vertex) const {
    // The first hit decides, which need not be the nearest: with a distance of 1, vertices at x =
    // 0 and x = 1.5 are both in reach of x = 0.75.
    for (VertexEntry* near : spatialTree.ShapeCast(Sphere(vertex, maxDistForVertEq))) return IndexOf(vertices, *near);
    return -1;
}

void MeshBuilder::RemoveVertex(Vec3 vertex, bool cascade) {
    int index = GetVertexIndex(vertex);
    if (index < 0) throw ArgumentError("vertex", "The mesh doesn't have a vertex that is equal to the provided vertex.");
    RemoveVertex(index, cascade);
}

// The checks come first, so a refused removal changes nothing. With cascade, faces go before
// edges, as a face would otherwise keep pointing at a released edge. Each Remove shortens the list
// that its loop tests; the vertices at the other ends stay.
void MeshBuilder::RemoveVertex(int index, bool cascade) {
    VertexEntry& vertex = At(vertices, index);
    if (!cascade && !vertex.Edges.empty()) throw InvalidOperationError("The vertex is still part of some edges.");
    if (!cascade && !vertex.Faces.empty()) throw InvalidOperationError("The vertex is still part of some faces.");
    while (!vertex.Faces.empty()) Remove(*vertex.Faces.back());
    while (!vertex.Edges.empty()) Remove(*vertex.Edges.back());
    spatialTree.Remove(&vertex, vertex.Vertex);
    Release(vertices, vertex);
}

// ---- edges ----

MeshBuilder::EdgeEntry* MeshBuilder::FindEdge(const VertexEntry& v0, const VertexEntry& v1) const {
    // The list also has edges in which v0 is the upper end, so both ends are compared. The vertex
    // with the lower index must come first, or an existing edge isn't found.
    for (EdgeEntry* edge : v0.Edges)
        if (edge->V0 == &v0 && edge->V1 == &v1) return edge;
    return nullptr;
}

MeshBuilder::EdgeEntry& MeshBuilder::FindOrCreateEdge(VertexEntry& v0, VertexEntry& v1) {
    if (EdgeEntry* edge = FindEdge(v0, v1)) return *edge;
    EdgeEntry& edge = Create(edges);
    edge.V0 = &v0, edge.V1 = &v1;
    v0.Edges.push_back(&edge);
    if (&v0 != &v1) v1.Edges.push_back(&edge);
    return edge;
}

int MeshBuilder::AddEdge(int v0, int v1) {
    CommonUtil::Sort(v0, v1);
    VertexEntry &first = At(vertices, v0), &second = At(vertices, v1);
    return IndexOf(edges, FindOrCreateEdge(first, second));
}

std::pair<int, int> MeshBuilder::GetEdge(int index) const {
    const EdgeEntry& edge = At(edges, index);
    return {IndexOf(vertices, *edge.V0), IndexOf(vertices, *edge.V1)};
}

int MeshBuilder::GetEdgeIndex(int v0, int v1) const {
    CommonUtil::Sort(v0, v1);
    const EdgeEntry* edge = FindEdge(At(vertices, v0), At(vertices, v1));
    return edge ? IndexOf(edges, *edge) : -1;
}

void MeshBuilder::RemoveEdge(int v0, int v1, bool cascade) {
    int index = GetEdgeIndex(v0, v1);
    if (index < 0) throw ArgumentError("", "No edge between vertices v0 and v1 exists.");
    RemoveEdge(index, cascade);
}

void MeshBuilder::RemoveEdge(int index, bool cascade) {
    EdgeEntry& edge = At(edges, index);
    if (!cascade && !edge.Faces.empty()) throw InvalidOperationError("Some faces still depend on this edge.");
    while (!edge.Faces.empty()) Remove(*edge.Faces.back());
    Remove(edge);
}

// Expects that no face uses the edge any more, since it is unlinked from its vertices alone.
void MeshBuilder::Remove(EdgeEntry& edge) {
    std::erase(edge.V0->Edges, &edge);
    std::erase(edge.V1->Edges, &edge);
    Release(edges, edge);
}

// ---- faces ----

int MeshBuilder::AddFace(int v0, int v1, int v2) {
    std::vector<int> corners{v0, v1, v2};
    return AddFace(corners);
}
int MeshBuilder::AddFace(int v0, int v1, int v2, int v3) {
    std::vector<int> corners{v0, v1, v2, v3};
    return AddFace(corners);
}
int MeshBuilder::AddFace(std::vector<int>& vertexIndices) {
    // Also checks and sorts the indices before anything is created; the loop below can therefore
    // use them unchecked.
    int index = GetFaceIndex(vertexIndices);
    if (index >= 0) return index;
    FaceEntry& face = Create(faces);
    for (int corner : vertexIndices) {
        face.Vertices.push_back(vertices[corner].get());
        face.Vertices.back()->Faces.push_back(&face);
    }
    auto addEdge = [&](VertexEntry* from, VertexEntry* to) {
        EdgeEntry& edge = FindOrCreateEdge(*from, *to);
        face.Edges.push_back(&edge);
        edge.Faces.push_back(&face);
    };
    for (size_t i = 0; i + 1 < face.Vertices.size(); ++i) addEdge(face.Vertices[i], face.Vertices[i + 1]);
    // The closing edge runs from front to back to keep the lower index first: corners 0, 1, 2, 3
    // give the edges 0-1, 1-2, 2-3 and 0-3.
    addEdge(face.Vertices.front(), face.Vertices.back());
    return Last(faces);
}

std::vector<int> MeshBuilder::GetFace(int index) const {
    std::vector<int> corners;
    for (const VertexEntry* vertex : At(faces, index).Vertices) corners.push_back(IndexOf(vertices, *vertex));
    return corners;
}

int MeshBuilder::GetFaceIndex(int v0, int v1, int v2) const {
    std::vector<int> corners{v0, v1, v2};
    return GetFaceIndex(corners);
}
int MeshBuilder::GetFaceIndex(int v0, int v1, int v2, int v3) const {
    std::vector<int> corners{v0, v1, v2, v3};
    return GetFaceIndex(corners);
}
int MeshBuilder::GetFaceIndex(std::vector<int>& vertexIndices) const {
    if (vertexIndices.size() < 3) throw ArgumentError("", "A face needs at least 3 vertices.");
    // Brings equal indices together for the test on duplicates and makes the order of the input
    // irrelevant: 3, 1, 2 finds the face 1, 2, 3.
    std::sort(vertexIndices.begin(), vertexIndices.end());
    if (std::adjacent_find(vertexIndices.begin(), vertexIndices.end()) != vertexIndices.end())
        throw ArgumentError("", "A face cannot have duplicate vertices.");
    std::vector<VertexEntry*> corners;
    for (int index : vertexIndices) corners.push_back(&At(vertices, index));
    // A face with these corners is listed at each of them, so searching the first one's list is
    // enough.
    for (const FaceEntry* face : corners[0]->Faces)
        if (face->Vertices == corners) return IndexOf(faces, *face);
    return -1;
}

// An edge with 0, 1 or 3 faces makes it false; a mesh without edges gives true.
bool MeshBuilder::IsTwoManifold() const {
    return std::all_of(edges.begin(), edges.end(), [](auto& edge) { return edge->Faces.size() == 2; });
}

void MeshBuilder::RemoveFace(int v0, int v1, int v2) {
    RemoveFound(GetFaceIndex(v0, v1, v2), "No faces between vertices v0, v1 and v2 exists.");
}
void MeshBuilder::RemoveFace(int v0, int v1, int v2, int v3) {
    RemoveFound(GetFaceIndex(v0, v1, v2, v3), "No faces between vertices v0, v1, v2 and v3 exists.");
}
void MeshBuilder::RemoveFace(std::vector<int>& vertexIndices) {
    RemoveFound(GetFaceIndex(vertexIndices), "No faces between the given vertices exists.");
}
void MeshBuilder::RemoveFound(int face, const char* otherwise) {
    if (face < 0) throw ArgumentError("", otherwise);
    RemoveFace(face);
}
void MeshBuilder::RemoveFace(int index) { Remove(At(faces, index)); }

// Release comes last, as the loops read the lists of the face. Edges left without a face remain.
void MeshBuilder::Remove(FaceEntry& face) {
    for (VertexEntry* vertex : face.Vertices) std::erase(vertex->Faces, &face);
    for (EdgeEntry* edge : face.Edges) std::erase(edge->Faces, &face);
    Release(faces, face);
}

// ---- the result ----

Mesh MeshBuilder::ToMesh() const {
    Mesh mesh;
    BorrowedList<Vec3> polygon;
    BorrowedList<int> corners;
    for (const auto& face : faces) {
        polygon->Clear(), corners->Clear();
        for (const VertexEntry* vertex : face->Vertices) polygon->Add(vertex->Vertex);
        PolygonUtil::TriangulateWithCuttingEars(*polygon, *corners);
        for (int corner : *corners) {
            // The count before Add is the index of the vertex added next. A square gives two
            // triangles and so six vertices.
            mesh.subMeshes[0].Add(mesh.vertices.Count());
            mesh.vertices.Add((*polygon)[corner]);
        }
    }
    return mesh;
}

}  // namespace toolkit
