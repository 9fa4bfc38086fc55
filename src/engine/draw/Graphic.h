#pragma once
#include <string>
#include <vector>

#include "engine/assets/Picture.h"
#include "engine/scene/Component.h"
#include "engine/scene/Measured.h"
#include "engine/scene/Node.h"

class Texture;

struct Vertex {
    Vec2 at;   // around the node's pivot
    Vec2 uv;   // on the texture, 0 to 1
    uint32_t color = 0xFFFFFFFF;  // R, G, B, A from the lowest byte; straight
};

// What a graphic draws: triangles over one texture.
struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;
    const Texture* texture = nullptr;  // nullptr: plain white

    void Clear();
    void AddQuad(Rect at, Rect uv, uint32_t color);
};

// How the triangles are painted. Values are the material's own: a texture offset, the two points of a fog.
enum class MaterialKind { plain, grey, fill, scroll, fog };
ENUM_NAMES(MaterialKind, plain, grey, fill, scroll, fog)
struct Material {
    MaterialKind kind = MaterialKind::plain;
    Vec4 values;
    bool operator==(const Material&) const = default;
    FIELDS(Material, kind, values)
};

// Changes the mesh of the graphic on the same node after it was built: flips, gradients, outlines, letters that appear.
class MeshEffect : public Component {
public:
    virtual void Change(Mesh& mesh) = 0;
    void Enabled() override;
    void Disabled() override;
    FIELDS(MeshEffect)

protected:
    void Redraw();
};

// Anything that is drawn: image, text, skeleton. Its mesh is kept until Redraw.
class Graphic : public Component, public Measured {
public:
    static constexpr bool IS_GRAPHIC = true;

    Color color;
    bool takesTouches = true;
    Material material;

    void SetColor(Color value);
    void SetAlpha(float alpha) { SetColor(color.WithAlpha(alpha)); }
    void SetMaterial(Material value);

    // The mesh must be built anew before it is drawn next.
    void Redraw() { meshKnown_ = false; }
    const Mesh& CurrentMesh();

    // Whether a point on the canvas that lies in the rectangle belongs to this graphic.
    virtual bool TakesTouchAt(Vec2 world) const { return true; }

    Vec2 WantedSize(float width) const override { return node->Size(); }

    FIELDS(Graphic, color, takesTouches, material, fitWidth, fitHeight)

protected:
    virtual void BuildMesh(Mesh& mesh) = 0;
    Node* MeasuredNode() const override { return node; }

private:
    Mesh mesh_;
    bool meshKnown_ = false;
    uint32_t builtFor_ = 0;  // the node's place when it was built
};
