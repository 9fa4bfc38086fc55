/*
 * Draws a plane with a hole, or with Reverse the shape of the hole alone, and decides which
 * touches it takes. The SetTarget overloads change the shape, at once or through tweens that
 * redraw with each value. BuildMesh gets the edge from Outline and joins it to the corners of the
 * image. Touches depend on the target nodes and not on the drawn hole, so both have to be set to
 * match.
 */
#include "framework/widgets/HollowOutImage.h"

#include "engine/base/Session.h"
#include "engine/draw/PictureTextures.h"

COMPONENT(HollowOutImage)

void HollowOutImage::SetTarget(Vec2 newOrigin, float newRadius, int newPrecision) {
    origin = newOrigin;
    radius = newRadius;
    precision = newPrecision;
    Redraw();
}

void HollowOutImage::SetTarget(Vec2 newSize) {
    size = newSize;
    Redraw();
}

void HollowOutImage::SetTarget(Vec2 newOrigin, float startRadius, float endRadius, float seconds, Node* target, Action<> completed) {
    SetTarget(newOrigin, startRadius, endRadius, {}, {}, seconds, target, std::move(completed));
}

void HollowOutImage::SetTarget(Vec2 newOrigin, float startRadius, float endRadius, Vec2 startCorner, Vec2 endCorner, float seconds,
                               Node* target, Action<> completed) {
    origin = newOrigin;
    targetRect = target;
    HollowCircle = true;
    // The corners and the radius change side by side over the same time; completed hangs on the
    // radius alone.
    Tween::Value(startCorner, endCorner, seconds, {this, [this](Vec2 value) { cornerSize = value, Redraw(); }});
    Tween::Value(startRadius, endRadius, seconds, {this, [this](float value) {
        radius = value, Redraw();
    }}).OnComplete(std::move(completed));
}

void HollowOutImage::SetTarget(Vec2 newOrigin, Vec2 startSize, Vec2 endSize, float seconds, Node* target, Action<> completed) {
    origin = newOrigin;
    targetRect = target;
    HollowCircle = false;
    Tween::Value(startSize, endSize, seconds, {this, [this](Vec2 value) { SetTarget(value); }}).OnComplete(std::move(completed));
}

bool HollowOutImage::TakesTouchAt(Vec2 world) const {
    // A targetRect overrules the list. With neither a targetRect nor a live node in the list,
    // touches are taken everywhere.
    if (targetRect) return !targetRect->ContainsPoint(world);
    return std::none_of(RaycastFilterTargets.begin(), RaycastFilterTargets.end(),
                        [&](auto& target) { return target && target->ContainsPoint(world); });
}

Vec2 HollowOutImage::CalculatePoint(Vec2 originPoint, Vec2 topPoint, float degreeAngle) const {
    Vec2 way = topPoint - originPoint;
    float cos = std::cos(Radians(degreeAngle)), sin = std::sin(Radians(degreeAngle));
    // The result starts from the member origin, not from originPoint. From {0, 0} to {0, 300}
    // turned by 90 degrees gives origin + {300, 0}.
    return origin + Vec2{way.x * cos + way.y * sin, way.y * cos - way.x * sin};
}

std::vector<Vec2> HollowOutImage::Outline() const {
    if (!HollowCircle) {
        // The hole keeps its size on the screen when the image is scaled.
        Vec2 scale = node->Scale(), half{size.x / scale.x, size.y / scale.y};
        return {origin + Vec2{-half.x, half.y}, origin + half, origin + Vec2{half.x, -half.y}, origin - half};
    }
    // A negative corner size, which a tween may pass through, counts as zero.
    Vec2 corner{std::max(cornerSize.x, 0.0f), std::max(cornerSize.y, 0.0f)};
    static constexpr Vec2 QUARTERS[] = {{1, 1}, {1, -1}, {-1, -1}, {-1, 1}};
    std::vector<Vec2> outline;
    for (int quarter = 0; quarter < 4; ++quarter)
        for (int step = 0; step <= precision + 1; ++step) {
            // Both ends of a quarter are included: a precision of 25 gives 27 points in each and
            // 108 in all. Angle 0 points straight up.
            float angle = 90.0f * quarter + 90.0f * step / static_cast<float>(precision + 1);
            outline.push_back(CalculatePoint({}, {0, radius}, angle) + corner * QUARTERS[quarter]);
        }
    return outline;
}

void HollowOutImage::BuildMesh(Mesh& mesh) {
    uint32_t packed = Packed(color);
    auto outline = Outline();
    Rect whole = node->LocalRect();
    if (picture) mesh.texture = Session::Get<PictureTextures>().OwnTextureOf(picture);
    auto add = [&](Vec2 at) {
        // The share of the way across the image, from 0 to 1, so that the picture is stretched
        // over the whole of it.
        Vec2 onPicture = picture ? Vec2{(at.x - whole.x) / whole.w, (at.y - whole.y) / whole.h} : Vec2{};
        mesh.vertices.push_back({at, onPicture, packed});
    };
    // Taken before further vertices are added: index count is then the centre of the reversed
    // shape, or the first of the four corners.
    auto count = static_cast<uint32_t>(outline.size());
    for (Vec2 point : outline) add(point);

    if (Reverse) {
        add(origin);
        // A fan around the centre; the remainder joins the last point to the first.
        for (uint32_t i = 0; i < count; ++i) mesh.indices.insert(mesh.indices.end(), {count, i, (i + 1) % count});
        return;
    }
    // Each point of the hole's edge is joined to the corner of its own quarter of the image.
    for (Vec2 corner :
         {Vec2{whole.x + whole.w, whole.y + whole.h}, Vec2{whole.x + whole.w, whole.y}, whole.Min(), Vec2{whole.x, whole.y + whole.h}})
        add(corner);
    // With 108 points, point 27 is the first of the second quarter and goes to corner 109, the
    // lower right. The square outline starts at the top left but the corners at the top right,
    // hence the shift by three.
    auto cornerOf = [&](uint32_t i) { return count + (HollowCircle ? i / (count / 4) : (i + 3) % 4); };
    for (uint32_t i = 0; i < count; ++i) {
        uint32_t next = (i + 1) % count;
        mesh.indices.insert(mesh.indices.end(), {i, cornerOf(i), next});
        // Where the next point belongs to another corner, a second triangle fills the gap along
        // that side of the image.
        if (cornerOf(i) != cornerOf(next)) mesh.indices.insert(mesh.indices.end(), {next, cornerOf(i), cornerOf(next)});
    }
}
