/*
 * Builds and keeps the meshes of graphics, and holds the basic operations on meshes and materials.
 * Setters only mark the mesh as outdated through Redraw; CurrentMesh builds it when it is next
 * asked for, lets the effects on the node change it in component order and measures its bounds.
 */
#include "engine/draw/Graphic.h"

#include <fmt/format.h>

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/base/Words.h"
#include "engine/draw/Texture.h"

uint32_t Packed(Color color) {
    // Adding a half rounds to the nearest: 0.5 becomes 128.
    auto byte = [](float channel) { return uint32_t(std::clamp(channel, 0.0f, 1.0f) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

void Mesh::Clear() {
    vertices.clear();
    indices.clear();
    silhouettes.clear();
    earlier.clear();
    texture = nullptr;
}

// The corners go anticlockwise from the lower left; Image::SoftenEdges walks them in this order as
// an outline.
void Mesh::AddQuad(Rect at, Rect uv, uint32_t color) {
    uint32_t first = uint32_t(vertices.size());
    vertices.push_back({at.Min(), uv.Min(), color});
    vertices.push_back({{at.x + at.w, at.y}, {uv.x + uv.w, uv.y}, color});
    vertices.push_back({at.Max(), uv.Max(), color});
    vertices.push_back({{at.x, at.y + at.h}, {uv.x, uv.y + uv.h}, color});
    for (uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
}

// The other mesh must not be this one, as a vector can't insert a range of itself.
void Mesh::Append(const Mesh& other) {
    uint32_t firstVertex = uint32_t(vertices.size());
    size_t firstIndex = indices.size();
    vertices.insert(vertices.end(), other.vertices.begin(), other.vertices.end());
    for (uint32_t index : other.indices) indices.push_back(firstVertex + index);
    for (const Range& range : other.silhouettes) silhouettes.push_back({firstIndex + range.from, firstIndex + range.to});
    // What was there becomes a stretch before `texture` is replaced: six indices over A, followed
    // by a mesh over B, give the stretch {A, 6} and B for the rest.
    if (firstIndex > 0) earlier.push_back({texture, firstIndex});
    for (const Stretch& stretch : other.earlier) earlier.push_back({stretch.texture, firstIndex + stretch.to});
    texture = other.texture;
}

// ---- materials ----

std::string Material::ToText() const { return fmt::format("{} {} {} {} {}", NameOf(kind), values.x, values.y, values.z, values.w); }

bool Material::FromText(std::string_view text) {
    // Read into a copy, so an unknown kind or a bad number leaves the material as it was. Values
    // left out keep their defaults.
    Material read;
    int64_t number = 0;
    if (!TypeOf<MaterialKind>().EnumValueOf(NextWord(text), number)) return false;
    read.kind = MaterialKind(number);
    for (float* value : {&read.values.x, &read.values.y, &read.values.z, &read.values.w})
        if (std::string_view word = NextWord(text); !word.empty() && !ReadNumber(word, *value)) return false;
    *this = read;
    return NextWord(text).empty();
}

// ---- graphics ----

void Graphic::Woken() {
    if (fitWidth || fitHeight) MustArrange();
}

void MeshEffect::Redraw() {
    for (Component* component : node->Components())
        if (component->Kind().isGraphic) static_cast<Graphic*>(component)->Redraw();
}

void Graphic::SetColor(Color value) {
    if (color == value) return;
    color = value;
    Redraw();
}

// The mesh may depend on the material: Image chooses its texture by it.
void Graphic::SetMaterial(Material value) {
    if (material == value) return;
    material = value;
    Redraw();
}

const Mesh& Graphic::CurrentMesh() const {
    Rect rect = node->LocalRect();
    if (meshKnown_ && rect == builtFor_) return mesh_;
    // Set before building, so that a Redraw during the build still counts, and a build that fails
    // isn't tried again on each call.
    meshKnown_ = true;
    builtFor_ = rect;
    mesh_.Clear();
    bool built = Guarded(Kind().name, [&] {
        const_cast<Graphic*>(this)->BuildMesh(mesh_);
        for (Component* component : node->Components())
            if (auto* effect = dynamic_cast<MeshEffect*>(component); effect && effect->IsWorking()) effect->Change(mesh_);
    });
    // An error may have left half a mesh, so nothing is shown instead.
    if (!built) mesh_.Clear();

    Vec2 min{INFINITY, INFINITY}, max{-INFINITY, -INFINITY};
    for (const Vertex& vertex : mesh_.vertices) {
        min = {std::min(min.x, vertex.at.x), std::min(min.y, vertex.at.y)};
        max = {std::max(max.x, vertex.at.x), std::max(max.y, vertex.at.y)};
    }
    bounds_ = mesh_.vertices.empty() ? Rect{} : Rect::Between(min, max);
    return mesh_;
}

Rect Graphic::MeshBounds() const {
    // Brings bounds_ up to date first.
    CurrentMesh();
    return bounds_;
}
