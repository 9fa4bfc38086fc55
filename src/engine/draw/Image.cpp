/*
 * Draws a picture, or a plain rectangle without one, in the node's rectangle: stretched, with
 * fixed borders, tiled or partly filled. BuildMesh chooses the texture, AddPicture lays the
 * triangles, SoftenEdges adds a fading rim to slanted images and CutToFill removes what isn't
 * filled. BeforeDrawing sets the width of that rim and has the mesh rebuilt when it changes
 * noticeably. TakesTouchAt goes the other way, from a point on the canvas through the finished
 * mesh back to a pixel.
 */
#include "engine/draw/Image.h"

#include "engine/assets/Pixels.h"
#include "engine/base/Session.h"
#include "engine/draw/Clip.h"
#include "engine/draw/PictureTextures.h"
#include "engine/draw/Texture.h"

COMPONENT(Image)

void Image::SetPicture(Picture value) {
    if (picture == value) return;
    picture = value;
    // They belong to the old picture; TakesTouchAt reads the new ones when it needs them.
    pixels_ = nullptr;
    Redraw();
    node->SizeWanted();
}

void Image::SetFill(float value) {
    if (fill == value) return;
    fill = value;
    Redraw();
}

void Image::SetNativeSize() { node->SetSize(WantedSize(0)); }

// A tree is put where its foot is, a lamp where it hangs: the picture says so.
void Image::Unsized() {
    // A pivot that was moved from the middle is kept.
    if (picture && node->Pivot() == Vec2{0.5f, 0.5f}) node->SetPivot(picture->pivot);
    SetNativeSize();
}

// A width of 0 asks for the picture's own size. With keepAspect, a picture of 200 by 100 at width
// 50 wants 50 by 25.
Vec2 Image::WantedSize(float width) const {
    if (!picture || picture->size.x <= 0) return node->Size();
    return keepAspect && width > 0 ? Vec2{width, width * picture->size.y / picture->size.x} : picture->size;
}

// ---- the mesh ----

// Whether the triangles count in shares of the whole picture, which may go beyond its edges.
bool Image::HasOwnTexture() const {
    return picture && (kind == ImageKind::tiled || material.kind == MaterialKind::scroll || material.kind == MaterialKind::fog);
}

void Image::BuildMesh(Mesh& mesh) {
    Rect rect = node->LocalRect();
    if (picture) {
        auto& textures = Session::Get<PictureTextures>();
        mesh.texture = HasOwnTexture() ? textures.OwnTextureOf(picture) : textures.PageOf(picture);
        // The mesh stays empty, so nothing is drawn.
        if (!mesh.texture) return;
        if (keepAspect) {
            // The smaller factor fits the whole picture in: a square of 100 in a rectangle of 200
            // by 100 keeps its size and is centred.
            Vec2 size = picture->size * std::min(rect.w / picture->size.x, rect.h / picture->size.y);
            rect = {rect.Center().x - size.x / 2, rect.Center().y - size.y / 2, size.x, size.y};
        }
    }
    AddPicture(mesh, rect);
    // Must follow AddPicture directly, as it counts on exactly 4 or 16 vertices; the cut adds
    // more. The edge made by the cut therefore stays sharp.
    if (softEdge_ > 0) SoftenEdges(mesh, rect);
    if (kind == ImageKind::filled && fill < 1) CutToFill(mesh, rect);
}

void Image::AddPicture(Mesh& mesh, Rect rect) const {
    uint32_t packed = Packed(color);
    if (!picture || HasOwnTexture()) {
        bool tiled = picture && kind == ImageKind::tiled;
        // Tiles start at the lower left: a rectangle 300 wide over a picture 100 wide gets shares
        // up to 3, so three copies.
        return mesh.AddQuad(rect, {0, 0, tiled ? rect.w / picture->size.x : 1, tiled ? rect.h / picture->size.y : 1}, packed);
    }
    const Vec4& border = picture->border;
    Vec2 borders{border.x + border.z, border.y + border.w};
    if (kind == ImageKind::simple || borders == Vec2{}) {
        Vec2 scale{rect.w / picture->size.x, rect.h / picture->size.y};
        const Rect& part = picture->onPage;
        // The page holds only a part of the picture, so the quad is inset to keep that part in
        // place. With a width of 100, a rim of 10 and a part of 60, a rectangle 200 wide gets a
        // quad that starts at 20 and is 120 wide.
        Rect kept{rect.x + picture->rim.x * scale.x, rect.y + picture->rim.y * scale.y, part.w * scale.x, part.h * scale.y};
        return mesh.AddQuad(kept, mesh.texture->Share(part), packed);
    }

    // Four by four points. Where there isn't room for the borders, all of them shrink alike, so round corners stay round.
    float scale = std::min({1.0f, borders.x > 0 ? rect.w / borders.x : 1, borders.y > 0 ? rect.h / borders.y : 1});
    // Two borders of 30 in a width of 40 give a scale of 2 / 3: each takes 20 and the middle
    // column has no width left.
    float x[] = {rect.x, rect.x + border.x * scale, rect.x + rect.w - border.z * scale, rect.x + rect.w};
    float y[] = {rect.y, rect.y + border.y * scale, rect.y + rect.h - border.w * scale, rect.y + rect.h};
    Rect uv = mesh.texture->Share(picture->onPage);
    Vec2 pixel{uv.w / picture->onPage.w, uv.h / picture->onPage.h};
    // The borders aren't scaled here: a shrunken border still shows its whole share of the
    // texture.
    float u[] = {uv.x, uv.x + border.x * pixel.x, uv.x + uv.w - border.z * pixel.x, uv.x + uv.w};
    float v[] = {uv.y, uv.y + border.y * pixel.y, uv.y + uv.h - border.w * pixel.y, uv.y + uv.h};
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 4; ++column) mesh.vertices.push_back({{x[column], y[row]}, {u[column], v[row]}, packed});
    for (uint32_t row = 0; row < 3; ++row)
        for (uint32_t column = 0; column < 3; ++column) {
            // Leaves out cells without an area. Their vertices stay, so the grid always has its 16
            // points.
            if (x[column] >= x[column + 1] || y[row] >= y[row + 1]) continue;
            uint32_t corner = row * 4 + column;
            for (uint32_t step : {0, 1, 5, 0, 5, 4}) mesh.indices.push_back(corner + step);
        }
}

void Image::BeforeDrawing(float pixelsPerUnit) {
    const Affine& world = node->World();
    // Turned by a multiple of 90 degrees, one factor of each product is 0 and the edges need no
    // softening.
    bool slants = world.xx * world.xy != 0 || world.yx * world.yy != 0;
    // The size of a screen pixel in the node's own units: 0.5 at two pixels to a unit and no
    // scaling. The lower limit keeps it finite when the node is scaled to nothing.
    float pixel = slants ? 1 / std::max(pixelsPerUnit * std::sqrt(std::abs(world.Determinant())), 0.01f) : 0;
    // Changes of up to a tenth are ignored, so a picture that slowly grows isn't rebuilt each
    // frame. Going to or from 0 always gets through.
    if (std::abs(pixel - softEdge_) <= 0.1f * softEdge_) return;
    softEdge_ = pixel;
    Redraw();
}

void Image::SoftenEdges(Mesh& mesh, Rect rect) const {
    // The outer points in order around the shape; GRID leaves out the four inner ones, 5, 6, 9 and
    // 10.
    static constexpr uint32_t QUAD[] = {0, 1, 2, 3}, GRID[] = {0, 1, 2, 3, 7, 11, 15, 14, 13, 12, 8, 4};
    std::span<const uint32_t> around = mesh.vertices.size() == 4 ? std::span<const uint32_t>(QUAD) : GRID;
    uint32_t first = uint32_t(mesh.vertices.size()), count = uint32_t(around.size());
    Vec2 center = rect.Center();
    for (uint32_t corner : around) {
        // A copy, since push_back may move the vertices.
        Vertex outside = mesh.vertices[corner];
        // Only points on the rectangle's edge move outward, with a little tolerance for rounding.
        // Those in the middle of a side move along one axis, corners along both.
        if (std::abs(outside.at.x - center.x) > rect.w * 0.499f) outside.at.x += outside.at.x > center.x ? softEdge_ : -softEdge_;
        if (std::abs(outside.at.y - center.y) > rect.h * 0.499f) outside.at.y += outside.at.y > center.y ? softEdge_ : -softEdge_;
        // Opacity 0 outside and the full colour inside make the strip between them fade.
        outside.color &= 0xFFFFFF;
        mesh.vertices.push_back(outside);
    }
    for (uint32_t i = 0; i < count; ++i) {
        uint32_t next = (i + 1) % count;
        for (uint32_t corner : {first + i, first + next, around[next], first + i, around[next], around[i]}) mesh.indices.push_back(corner);
    }
}

void Image::CutToFill(Mesh& mesh, Rect rect) const {
    float share = std::max(fill, 0.0f);
    if (fillMethod == FillMethod::horizontal) {
        // Keeping x <= limit is written as -x >= -limit. For a rectangle from 0 to 200 and a share
        // of 0.25 the edge is -50, so x = 40 lies inside by 10.
        HalfPlane side = fillFromEnd ? HalfPlane{{1, 0}, rect.x + rect.w * (1 - share)} : HalfPlane{{-1, 0}, -(rect.x + rect.w * share)};
        return KeepInside(mesh, 0, {&side, 1});
    }
    if (fillMethod == FillMethod::vertical) {
        HalfPlane side = fillFromEnd ? HalfPlane{{0, 1}, rect.y + rect.h * (1 - share)} : HalfPlane{{0, -1}, -(rect.y + rect.h * share)};
        return KeepInside(mesh, 0, {&side, 1});
    }

    // Like a clock's hand from the top. Each half of the circle is cut by itself, since what is left must be convex.
    float turn = fillFromEnd ? -1 : 1, angle = share * 2 * PI;
    // At a share of 0.25 the hand is (1, 0), to the right, and `behind` points up: together with
    // the first half, the upper right quarter is left. With fillFromEnd all of it is mirrored.
    Vec2 center = rect.Center(), hand{std::sin(angle) * turn, std::cos(angle)};
    HalfPlane firstHalf{{turn, 0}, turn * center.x}, secondHalf{{-turn, 0}, -turn * center.x};
    Vec2 behind = Vec2{-hand.y, hand.x} * turn;  // the side that the hand has passed
    HalfPlane passed{behind, Dot(behind, center)};
    // The second half starts from the uncut triangles. Their indices stay valid because KeepInside
    // only appends vertices.
    std::vector<uint32_t> whole = mesh.indices;
    HalfPlane first[] = {firstHalf, passed}, second[] = {secondHalf, passed};
    // From a half on, the hand has passed the whole first half, so only the middle line cuts it.
    KeepInside(mesh, 0, {first, share < 0.5f ? 2u : 1u});
    if (share <= 0.5f) return;
    size_t half = mesh.indices.size();
    mesh.indices.insert(mesh.indices.end(), whole.begin(), whole.end());
    // Starting at `half` leaves the finished first half alone. At 0.75 this adds the lower left
    // quarter.
    KeepInside(mesh, half, second);
}

// ---- touches ----

bool Image::TakesTouchAt(Vec2 world) const {
    if (touchAlpha <= 0 || !picture) return true;
    const Mesh& mesh = CurrentMesh();
    if (!mesh.texture) return true;
    if (!pixels_) pixels_ = picture.Read();
    // The texture point under the finger, whatever the picture was stretched, cut and mirrored to.
    Vec2 point = node->FromWorld(world);
    for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
        const Vertex &a = mesh.vertices[mesh.indices[i]], &b = mesh.vertices[mesh.indices[i + 1]], &c = mesh.vertices[mesh.indices[i + 2]];
        Vec2 ab = b.at - a.at, ac = c.at - a.at, ap = point - a.at;
        float area = Cross(ab, ac);
        if (area == 0) continue;
        // The point as shares of the ways from a to b and from a to c; it is in the triangle if
        // neither is negative and their sum is at most 1. The same shares then give the texture
        // point.
        float toB = Cross(ap, ac) / area, toC = Cross(ab, ap) / area;
        if (toB < 0 || toC < 0 || toB + toC > 1) continue;
        Vec2 uv = a.uv + (b.uv - a.uv) * toB + (c.uv - a.uv) * toC;
        Vec2 pixel;
        if (HasOwnTexture()) {
            // Takes the place within one repetition. Texture shares count from the bottom, rows of
            // pixels from the top, hence 1 minus.
            pixel = Vec2{uv.x - std::floor(uv.x), 1 - (uv.y - std::floor(uv.y))} * picture->size;
        } else {
            const Rect& part = picture->onPage;
            // Back from the page to the whole picture. With a height of 100, a rim of 10 below and
            // a part of 60, the part's top row is the picture's row 30.
            pixel = {uv.x * float(mesh.texture->Width()) - part.x + picture->rim.x,
                     (1 - uv.y) * float(mesh.texture->Height()) - part.y + picture->size.y - picture->rim.y - part.h};
        }
        int x = std::clamp(int(pixel.x), 0, pixels_->width - 1), y = std::clamp(int(pixel.y), 0, pixels_->height - 1);
        // The first triangle under the point decides. A touchAlpha of 0.5 asks for an opacity of
        // at least 128 of 255.
        return pixels_->OpacityAt(x, y) >= touchAlpha * 255;
    }
    // Beside all triangles, for instance where the fill has cut them away.
    return false;
}
