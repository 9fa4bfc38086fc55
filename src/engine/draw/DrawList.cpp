/*
 * Turns a tree of nodes into one list of triangles and the runs that paint them. AddTree and
 * AddNode go down the tree, handing on the opacity and the opening that masks leave; AddGraphic
 * copies a mesh into canvas units and cuts it, and AddRun joins the new indices to the last run or
 * starts another. Indices are appended first and their run is added afterwards, because a run
 * covers all that came since the one before it.
 */
#include "engine/draw/DrawList.h"

#include <algorithm>
#include <cstring>

#include "engine/draw/FadesAsOne.h"
#include "engine/draw/Mask.h"
#include "engine/draw/Texture.h"

bool DrawList::Run::IsPaintedLike(const Run& other) const {
    return texture == other.texture && textureVersion == other.textureVersion && level == other.level && paint == other.paint &&
           values == other.values && size == other.size && apart == other.apart;
}

bool DrawList::operator==(const DrawList& other) const {
    auto same = [](auto& a, auto& b) {
        // Compares bytes, not numbers, so 0.0 and -0.0 count as different.
        return a.size() == b.size() && (a.empty() || std::memcmp(a.data(), b.data(), a.size() * sizeof(a[0])) == 0);
    };
    // `from` needs no comparing: each run begins where the one before it ends.
    auto sameRun = [](const Run& a, const Run& b) { return a.IsPaintedLike(b) && a.to == b.to; };
    return std::equal(runs_.begin(), runs_.end(), other.runs_.begin(), other.runs_.end(), sameRun) && same(Indices(), other.Indices()) &&
           same(Vertices(), other.Vertices());
}

void DrawList::Build(const Node& canvas, float pixelsPerUnit) {
    pixelsPerUnit_ = pixelsPerUnit;
    all_.Clear();
    runs_.clear();
    whole_ = true;
    // The canvas has bounds but no sides: what lies wholly beyond it is dropped, what reaches over
    // its edge isn't cut.
    canvas_.bounds = canvas.WorldRect();
    AddTree(canvas, 1, canvas_);
}

Mesh DrawList::LookOf(const Node& node) {
    constexpr float FAR = 1e5f;
    DrawList list;
    // So wide that a node outside the canvas isn't dropped either.
    list.canvas_.bounds = {-FAR, -FAR, 2 * FAR, 2 * FAR};
    list.apart_ = true;  // nothing in it is faded by itself
    list.isForLater_ = true;
    list.AddTree(node, 1, list.canvas_);
    Mesh look = std::move(list.all_);
    for (const Run& run : list.runs_) {
        if (run.paint == Paint::silhouette) look.silhouettes.push_back({run.from, run.to});
        // The indices stay in place, as the ranges of the other runs count on their positions.
        if (run.paint == Paint::fog) std::fill_n(&look.indices[run.from], run.to - run.from, 0);  // shrinks to nothing
        // The last run is listed too, so the mesh's own texture is left with no triangles.
        look.earlier.push_back({run.texture, run.to});
    }
    return look;
}

void DrawList::AddTree(const Node& node, float opacity, const Opening& opening) {
    opacity *= node.Opacity();
    if (!node.IsActiveInTree() || opacity <= 0) return;
    // At full strength nothing could shine through, so the extra picture is spared.
    if (opacity < 1 && !apart_ && node.Get<FadesAsOne>()) AddApart(node, opacity, opening);
    else AddNode(node, opacity, opening);
}

// Draws the node's graphics in the order of its components and then its children on top. A mask
// narrows the opening for the children alone, not for graphics on its own node; of several working
// masks the first counts.
void DrawList::AddNode(const Node& node, float opacity, const Opening& opening) {
    const Mask* mask = nullptr;
    for (Component* component : node.Components()) {
        if (!component->IsWorking()) continue;
        auto* graphic = component->Kind().isGraphic ? static_cast<Graphic*>(component) : nullptr;
        if (graphic) AddGraphic(*graphic, opacity, graphic->maskable ? opening : canvas_);
        else if (!mask) mask = dynamic_cast<Mask*>(component);
    }
    if (node.Children().empty()) return;
    if (!mask) {
        for (Node* child : node.Children()) AddTree(*child, opacity, opening);
    } else if (Opening inner = Narrowed(opening, *mask); inner.bounds.w > 0 && inner.bounds.h > 0) {
        for (Node* child : node.Children()) AddTree(*child, opacity, inner);
    }
}

// The node at its full strength, and then a see-through copy of that.
void DrawList::AddApart(const Node& node, float opacity, const Opening& opening) {
    // AddGraphic marks its runs with this, and AddTree starts no second picture inside this one.
    // The node is drawn at opacity 1, as its real opacity belongs to the copy; children still
    // bring their own.
    apart_ = true;
    AddNode(node, 1, opening);
    apart_ = false;
    // Nothing was drawn, for instance because textures are missing, so there is nothing to copy.
    if (runs_.empty() || !runs_.back().apart) return;
    constexpr Rect UPSIDE_DOWN{0, 1, 1, -1};  // as the card has what it has drawn
    all_.AddQuad(canvas_.bounds, UPSIDE_DOWN, Packed({1, 1, 1, opacity}));
    Run copy;
    copy.paint = Paint::apart;
    // The copy isn't `apart` itself, which keeps the runs of two fading nodes in a row from being
    // joined.
    AddRun(copy);
}

// Anticlockwise from the lower left unless the node is mirrored; Narrowed relies on this order.
static void Corners(const Node& node, Rect rect, Vec2 (&corners)[4]) {
    const Affine& world = node.World();
    corners[0] = world.Point(rect.Min());
    corners[1] = world.Point({rect.x + rect.w, rect.y});
    corners[2] = world.Point(rect.Max());
    corners[3] = world.Point({rect.x, rect.y + rect.h});
}

static Rect Around(const Vec2 (&points)[4]) {
    auto [left, right] = std::minmax({points[0].x, points[1].x, points[2].x, points[3].x});
    auto [bottom, top] = std::minmax({points[0].y, points[1].y, points[2].y, points[3].y});
    return {left, bottom, right - left, top - bottom};
}

DrawList::Opening DrawList::Narrowed(const Opening& opening, const Mask& mask) {
    Vec2 corners[4];
    Corners(*mask.node, mask.Opening(), corners);
    // On a turned mask the bounds are wider than the opening. They serve for quick rejection; the
    // sides do the exact cut.
    Opening inner{opening.sides, opening.bounds.Common(Around(corners))};
    // Mirroring makes the corners run clockwise. Without swapping the ends, each side would keep
    // what lies outside the mask.
    bool mirrored = mask.node->World().Determinant() < 0;
    for (int i = 0; i < 4; ++i) {
        Vec2 from = corners[i], to = corners[(i + 1) % 4];
        inner.sides.push_back(mirrored ? HalfPlane::LeftOf(to, from) : HalfPlane::LeftOf(from, to));
    }
    return inner;
}

// Asks for it when it isn't.
bool DrawList::IsHere(Texture* texture) {
    if (!texture || isForLater_) return true;
    // Set for loaded textures too, before the question whether it is here.
    texture->wasDrawn = true;
    if (texture->IsHere()) return true;
    texture->Wanted();
    whole_ = false;
    return false;
}

// From how many of its pixels fall on one of the screen's in the triangle that begins there.
int DrawList::LevelFor(const Texture& texture, size_t firstIndex) const {
    const Vertex* corners[3];
    for (size_t i = 0; i < 3; ++i) corners[i] = &all_.vertices[all_.indices[firstIndex + i]];
    auto [a, b, c] = corners;
    // Both areas are twice the triangle's, which cancels out. A texture of 200 by 200 pixels shown
    // on 100 by 100 has four times as many, so it is halved once. The second limit is four times
    // the first, because each halving leaves a quarter of the pixels.
    float there = std::abs(Cross(b->uv - a->uv, c->uv - a->uv)) * float(texture.Width()) * float(texture.Height());
    float here = std::abs(Cross(b->at - a->at, c->at - a->at)) * pixelsPerUnit_ * pixelsPerUnit_;
    return there < here * 2.3f ? 0 : there < here * 9.2f ? 1 : 2;
}

void DrawList::AddGraphic(Graphic& graphic, float opacity, const Opening& opening) {
    // Comes before the mesh is fetched, since it may call Redraw, as Image does when its soft edge
    // changes.
    graphic.BeforeDrawing(pixelsPerUnit_);
    const Mesh& mesh = graphic.CurrentMesh();
    if (mesh.indices.empty()) return;
    Vec2 corners[4];
    Corners(*graphic.node, graphic.MeshBounds(), corners);
    if (!Around(corners).Overlaps(opening.bounds)) return;
    bool cut = false;
    for (const HalfPlane& side : opening.sides) {
        // All four corners beyond one side means that nothing can show. If no corner is outside
        // any side, the costly cut is skipped.
        long outside = std::count_if(corners, corners + 4, [&](Vec2 corner) { return side.Inside(corner) < 0; });
        if (outside == 4) return;
        cut |= outside > 0;
    }

    bool loaded = IsHere(mesh.texture.get());
    // `&=` doesn't stop at the first missing texture, so all of them are asked for at once. The
    // graphic appears only when it is complete.
    for (const Mesh::Stretch& stretch : mesh.earlier) loaded &= IsHere(stretch.texture.get());
    if (!loaded) return;

    const Material& material = graphic.material;
    bool filled = material.kind == MaterialKind::fill;
    Vec2 moved = material.kind == MaterialKind::scroll ? Vec2{material.values.x, material.values.y} : Vec2{};
    uint32_t fill = filled ? Packed({material.values.x, material.values.y, material.values.z, 0}) : 0;
    // From 0 to 256, so full opacity keeps alpha exact: (255 * 256 + 128) >> 8 is 255, and half of
    // it gives 128.
    uint32_t share = uint32_t(std::min(opacity, 1.0f) * 256);
    const Affine& world = graphic.node->World();
    size_t firstVertex = all_.vertices.size();
    bool visible = false;
    all_.vertices.resize(firstVertex + mesh.vertices.size());
    Vertex* to = &all_.vertices[firstVertex];
    for (const Vertex& vertex : mesh.vertices) {
        uint32_t alpha = ((vertex.color >> 24) * share + 128) >> 8;
        visible |= alpha > 0;
        *to++ = {world.Point(vertex.at), vertex.uv + moved, ((filled ? fill : vertex.color) & 0xFFFFFF) | alpha << 24};
    }
    // No index points to these vertices yet, so they can simply be taken back.
    if (!visible) return all_.vertices.resize(firstVertex);

    Run plain, silhouette;
    if (material.kind == MaterialKind::grey) plain.paint = Paint::grey, plain.values.x = material.values.x;
    if (material.kind == MaterialKind::fog) plain.paint = Paint::fog, plain.values = material.values, plain.size = graphic.node->Size();
    if (filled) plain.paint = Paint::silhouette;
    silhouette.paint = Paint::silhouette;

    // Adds the indices from `from` up to `end` over a single texture, moved to where this mesh's
    // vertices begin in the list.
    auto addOver = [&](const std::shared_ptr<Texture>& texture, size_t from, size_t end, Run run) {
        if (from >= end) return;
        size_t firstIndex = all_.indices.size();
        all_.indices.resize(firstIndex + end - from);
        uint32_t* index = &all_.indices[firstIndex];
        for (size_t i = from; i < end; ++i) *index++ = mesh.indices[i] + uint32_t(firstVertex);
        // Must come before the cut, which may shrink or remove the triangle that is measured.
        if (texture) run.level = LevelFor(*texture, firstIndex);
        if (cut) KeepInside(all_, firstIndex, opening.sides);
        run.texture = texture;
        run.apart = apart_;
        run.textureVersion = texture ? texture->version_ : 0;
        // Without a texture both paints look the same, and as plain it can share a run with its
        // neighbours.
        if (!texture && run.paint == Paint::silhouette) run.paint = Paint::plain;
        AddRun(run);
    };
    // Splits a range where the texture changes. With an earlier stretch up to 6, the range 3 to 12
    // becomes 3 to 6 over that texture and 6 to 12 over the mesh's own. Stretches already passed
    // give empty ranges, which addOver skips.
    auto add = [&](size_t from, size_t end, const Run& run) {
        for (const Mesh::Stretch& stretch : mesh.earlier) {
            addOver(stretch.texture, from, std::min(end, stretch.to), run);
            from = std::max(from, stretch.to);
        }
        addOver(mesh.texture, from, end, run);
    };
    // Silhouettes must be in rising order without overlap, or triangles would be drawn twice or
    // out of turn.
    size_t done = 0;
    for (const Mesh::Range& range : mesh.silhouettes) {
        add(done, range.from, plain);
        add(range.from, range.to, silhouette);
        done = range.to;
    }
    add(done, mesh.indices.size(), plain);
}

void DrawList::AddRun(const Run& run) {
    size_t from = runs_.empty() ? 0 : runs_.back().to, to = all_.indices.size();
    // Everything may have been cut away; an empty run would be a wasted call.
    if (from == to) return;
    if (!runs_.empty() && runs_.back().IsPaintedLike(run)) {
        runs_.back().to = to;
    } else {
        runs_.push_back(run);
        runs_.back().from = from;
        runs_.back().to = to;
    }
}
