#pragma once
#include <memory>
#include <vector>

#include "engine/draw/Clip.h"
#include "engine/draw/Graphic.h"

class Mask;

// One frame: every visible triangle in canvas units, in drawing order. Neighbours that are painted alike share a run,
// which is one call to the graphics card. Two equal lists give the same picture.
class DrawList {
public:
    enum class Paint { plain, grey, silhouette, fog, apart };
    struct Run {
        std::shared_ptr<Texture> texture;
        uint32_t textureVersion = 0;
        int level = 0;  // how often the texture is halved, so that small pictures don't flicker
        Paint paint = Paint::plain;
        Vec4 values;
        Vec2 size;                // of the node, for a fog
        bool apart = false;       // on a clear picture of its own, which the next run that is painted `apart` copies
        size_t from = 0, to = 0;  // indices

        bool IsPaintedLike(const Run& other) const;
    };

    // Walks the tree once. Textures that aren't loaded yet are asked for, and what they would show is left out.
    void Build(const Node& canvas, float pixelsPerUnit = 1);
    // What the node and all below it show just now, loaded or not, on a mesh in canvas units. Of materials only `fill` and
    // `scroll` are kept, and a fog is left out.
    static Mesh LookOf(const Node& node);
    bool operator==(const DrawList& other) const;
    // Whether no texture was missing.
    bool IsWhole() const { return whole_; }

    const std::vector<Vertex>& Vertices() const { return all_.vertices; }
    const std::vector<uint32_t>& Indices() const { return all_.indices; }
    const std::vector<Run>& Runs() const { return runs_; }

private:
    struct Opening {  // what the masks above leave visible
        std::vector<HalfPlane> sides;
        Rect bounds;
    };
    void AddTree(const Node& node, float opacity, const Opening& opening);
    void AddNode(const Node& node, float opacity, const Opening& opening);
    void AddApart(const Node& node, float opacity, const Opening& opening);
    void AddGraphic(Graphic& graphic, float opacity, const Opening& opening);
    void AddRun(const Run& run);
    bool IsHere(Texture* texture);
    int LevelFor(const Texture& texture, size_t firstIndex) const;
    static Opening Narrowed(const Opening& opening, const Mask& mask);

    Opening canvas_;
    Mesh all_;
    std::vector<Run> runs_;
    float pixelsPerUnit_ = 1;
    bool apart_ = false;       // inside what fades as one
    bool isForLater_ = false;  // it is asked for its textures when it is drawn
    bool whole_ = true;
};
