#pragma once
#include "toolkit/collections/space/Spatial3DTree.h"
#include "toolkit/core/Mesh.h"

namespace toolkit {

// Puts a mesh of polygons together, piece by piece: vertices, which are one when they lie close together, edges between two
// of them, and faces, which know their neighbours.
//
// Everything is named by its present index: what is removed moves all later ones of its kind down by one. The corners of a
// face run around it in the order of their indices, so add the vertices of a polygon in the order of its outline.
class MeshBuilder {
public:
    explicit MeshBuilder(float maxDistanceForVertexEquality = 1e-6f);
    ~MeshBuilder();
    MeshBuilder(const MeshBuilder&) = delete;
    MeshBuilder& operator=(const MeshBuilder&) = delete;

    // These answer the index of what is there already, or of what was added.
    int AddVertex(Vec3 vertex);
    int AddEdge(int v0, int v1);
    int AddFace(int v0, int v1, int v2);
    int AddFace(int v0, int v1, int v2, int v3);
    int AddFace(std::vector<int>& vertexIndices);  // sorts them, as all that take such an array

    Vec3 GetVertex(int index) const;
    std::pair<int, int> GetEdge(int index) const;
    std::vector<int> GetFace(int index) const;

    // -1 when there is none.
    int GetVertexIndex(Vec3 vertex) const;
    int GetEdgeIndex(int v0, int v1) const;
    int GetFaceIndex(int v0, int v1, int v2) const;
    int GetFaceIndex(int v0, int v1, int v2, int v3) const;
    int GetFaceIndex(std::vector<int>& vertexIndices) const;

    // Every edge has two faces: the mesh is closed.
    bool IsTwoManifold() const;

    // What still belongs to edges or faces stays, and that is an error, unless these are to go as well.
    void RemoveVertex(int index, bool cascade = false);
    void RemoveVertex(Vec3 vertex, bool cascade = false);
    void RemoveEdge(int index, bool cascade);
    void RemoveEdge(int v0, int v1, bool cascade);
    // Its edges and vertices stay.
    void RemoveFace(int index);
    void RemoveFace(int v0, int v1, int v2);
    void RemoveFace(int v0, int v1, int v2, int v3);
    void RemoveFace(std::vector<int>& vertexIndices);

    // Triangles that share no vertices.
    Mesh ToMesh() const;

private:
    struct VertexEntry;
    struct EdgeEntry;
    struct FaceEntry;
    template <class Entry>
    using Entries = std::vector<std::unique_ptr<Entry>>;  // in the order of their ids

    EdgeEntry* FindEdge(const VertexEntry& v0, const VertexEntry& v1) const;
    EdgeEntry& FindOrCreateEdge(VertexEntry& v0, VertexEntry& v1);
    void RemoveFound(int face, const char* otherwise);
    void Remove(FaceEntry& face);
    void Remove(EdgeEntry& edge);

    Entries<VertexEntry> vertices;
    Entries<EdgeEntry> edges;
    Entries<FaceEntry> faces;
    const float maxDistForVertEq;
    Spatial3DTree<VertexEntry*> spatialTree{false};
};

}  // namespace toolkit
