#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Picture.h"
#include "engine/scene/Component.h"
#include "engine/scene/Measured.h"
#include "engine/scene/Node.h"

class Texture;

struct Vertex {
    Vec2 at;                      // from the node's pivot
    Vec2 uv;                      // in shares of the texture; (0, 0) is its lower left corner
    uint32_t color = 0xFFFFFFFF;  // see Packed
};

// As vertices have it: red, green, blue, opacity from the lowest byte, not multiplied.
uint32_t Packed(Color color);

// What a graphic draws: triangles over one texture.
struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::shared_ptr<Texture> texture;  // none: plain white
    // A mesh over several textures: these come first, each up to its index; `texture` is for the rest.
    struct Stretch {
        std::shared_ptr<Texture> texture;
        size_t to;
    };
    std::vector<Stretch> earlier;

    // Indices whose triangles show the vertices' own colour wherever the texture isn't transparent: outlines, a shine.
    struct Range {
        size_t from, to;
    };
    std::vector<Range> silhouettes;

    void Clear();
    void AddQuad(Rect at, Rect uv, uint32_t color);
    // Draws another mesh on top.
    void Append(const Mesh& other);
};

// How the triangles are painted. A template writes the kind and its values: "grey", "fog 0.2 0.3 0.8 0.3".
enum class MaterialKind {
    plain,
    grey,    // x: the share of its colours that is left
    fill,    // x, y, z: red, green and blue, in place of the picture's own
    scroll,  // x, y: how far the picture is moved, in its widths and heights; it repeats
    fog,     // x, y and z, w: two points of the node's rectangle, in shares of it, around which there is no fog
};
ENUM_NAMES(MaterialKind, plain, grey, fill, scroll, fog)
struct Material {
    MaterialKind kind = MaterialKind::plain;
    Vec4 values;
    bool operator==(const Material&) const = default;
    std::string ToText() const;
    bool FromText(std::string_view text);
};

// Changes the mesh of the graphic on the same node after it was built: flips, gradients, outlines, letters that appear.
class MeshEffect : public Component {
public:
    virtual void Change(Mesh& mesh) = 0;
    void Enabled() override { Redraw(); }
    void Disabled() override { Redraw(); }
    FIELDS(MeshEffect)

protected:
    void Redraw();
};

// Anything that is drawn: image, text, skeleton. Its mesh is kept until Redraw, or until its rectangle changes.
class Graphic : public Component, public Measured {
public:
    static constexpr bool IS_GRAPHIC = true;

    Color color;
    bool takesTouches = true;
    bool maskable = true;  // off: masks above neither cut it nor keep touches from it
    Material material;

    void SetColor(Color value);
    void SetAlpha(float alpha) { SetColor(color.WithAlpha(alpha)); }
    void SetMaterial(Material value);

    // The mesh must be built anew before it is drawn next.
    void Redraw() { meshKnown_ = false; }
    const Mesh& CurrentMesh() const;
    // What the mesh covers, around the node's pivot: may be more or less than the node's rectangle.
    Rect MeshBounds() const;

    // It is about to be shown, with that many pixels to a canvas unit.
    virtual void BeforeDrawing(float pixelsPerUnit) {}

    // Whether a point on the canvas that lies in the rectangle belongs to this graphic.
    virtual bool TakesTouchAt(Vec2 world) const { return true; }

    Vec2 WantedSize(float width) const override { return node->Size(); }
    void Woken() override;

    FIELDS(Graphic, color, takesTouches, maskable, material, fitWidth, fitHeight)

protected:
    // The mesh comes empty. Its colours are final: the graphic's own colour belongs in them.
    virtual void BuildMesh(Mesh& mesh) = 0;
    Node* MeasuredNode() const override { return node; }

private:
    mutable Mesh mesh_;
    mutable Rect bounds_;
    mutable Rect builtFor_;  // the node's rectangle at that time
    mutable bool meshKnown_ = false;
};
