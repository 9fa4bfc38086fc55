/*
 * Tests shapes against points, rays and each other by treating them all as closed polygons.
 * Shape() gives the corners in the node's units, and Outline() brings them into the world afresh
 * for each question, so a moved node needs no notice. Only Ray() depends on the colliders
 * registered with Contacts.
 */
#include "engine/touch/Collider.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Session.h"
#include "engine/scene/Node.h"
#include "engine/touch/Contacts.h"

COMPONENT(BoxCollider)
COMPONENT(CircleCollider)
COMPONENT(PolygonCollider)

namespace {
constexpr int CIRCLE_CORNERS = 32;

// Calls with both ends of each side until one answers true.
template <class F>
bool AnySide(const std::vector<Vec2>& outline, F&& side) {
    // `last` trails `i` by one and starts at the final corner, which closes the outline. An empty
    // outline has no sides.
    for (size_t i = 0, last = outline.size() - 1; i < outline.size(); last = i++)
        if (side(outline[last], outline[i])) return true;
    return false;
}

bool IsInside(Vec2 point, const std::vector<Vec2>& outline) {
    bool inside = false;
    AnySide(outline, [&](Vec2 a, Vec2 b) {
        // Counts the sides to the right of the point; an odd number means inside. In a square from
        // 0 to 10, the point (5, 5) meets only the side at x = 10. Level sides fail the first
        // test, so the division is never by zero.
        if ((a.y > point.y) != (b.y > point.y) && point.x < a.x + (b.x - a.x) * (point.y - a.y) / (b.y - a.y)) inside = !inside;
        return false;
    });
    return inside;
}

// Where on the way from `from` the side is crossed, as a share of the way; negative: nowhere.
float Crossing(Vec2 from, Vec2 way, Vec2 a, Vec2 b) {
    Vec2 side = b - a;
    float area = Cross(way, side);
    // Parallel lines have no single crossing, even where they cover each other.
    if (area == 0) return -1;
    // A way from (0, 0) by (10, 0) meets the side from (5, -5) to (5, 5) at 0.5 of both.
    float share = Cross(a - from, side) / area, along = Cross(a - from, way) / area;
    return share >= 0 && share <= 1 && along >= 0 && along <= 1 ? share : -1;
}

}  // namespace

std::vector<Vec2> BoxCollider::Shape() const {
    // A size of its own is centred on the pivot.
    Rect rect = size == Vec2{} ? node->LocalRect() : Rect{-size.x / 2, -size.y / 2, size.x, size.y};
    return {rect.Min(), {rect.x + rect.w, rect.y}, rect.Max(), {rect.x, rect.y + rect.h}};
}

std::vector<Vec2> CircleCollider::Shape() const {
    std::vector<Vec2> corners;
    for (int i = 0; i < CIRCLE_CORNERS; ++i) {
        float angle = 2 * PI * float(i) / CIRCLE_CORNERS;
        corners.push_back(Vec2{std::cos(angle), std::sin(angle)} * radius);
    }
    return corners;
}

std::vector<Vec2> Collider::Outline() const {
    std::vector<Vec2> outline = Shape();
    // The offset is added before the node's transform, so it turns and scales along.
    for (Vec2& corner : outline) corner = node->ToWorld(corner + offset);
    return outline;
}

bool Collider::Contains(Vec2 world) const { return IsInside(world, Outline()); }

bool Collider::Overlaps(const Collider& other) const {
    std::vector<Vec2> mine = Outline(), theirs = other.Outline();
    if (mine.empty() || theirs.empty()) return false;
    bool crossed =
        AnySide(mine, [&](Vec2 a, Vec2 b) { return AnySide(theirs, [&](Vec2 c, Vec2 d) { return Crossing(a, b - a, c, d) >= 0; }); });
    // Where no sides cross, one shape can still lie wholly within the other, and then any one
    // corner tells.
    return crossed || IsInside(mine[0], theirs) || IsInside(theirs[0], mine);
}

std::vector<Collider*> Collider::Ray(Vec2 from, Vec2 direction, float length) {
    Vec2 way = direction.Normalized() * length;
    std::vector<std::pair<float, Collider*>> met;
    for (Collider* collider : Session::Get<Contacts>().All()) {
        std::vector<Vec2> outline = collider->Outline();
        // Starting inside counts as distance 0; infinity marks a collider that isn't met.
        float nearest = IsInside(from, outline) ? 0 : INFINITY;
        AnySide(outline, [&](Vec2 a, Vec2 b) {
            float share = Crossing(from, way, a, b);
            if (share >= 0) nearest = std::min(nearest, share);
            return false;
        });
        if (nearest <= 1) met.emplace_back(nearest, collider);
    }
    // Colliders at equal distance keep the order in which Contacts lists them.
    std::stable_sort(met.begin(), met.end(), [](auto& a, auto& b) { return a.first < b.first; });
    std::vector<Collider*> colliders;
    for (auto& [distance, collider] : met) colliders.push_back(collider);
    return colliders;
}

void Collider::Enabled() { Session::Get<Contacts>().Add(*this); }
void Collider::Disabled() {
    if (auto* contacts = Session::Peek<Contacts>()) contacts->Remove(*this);  // gone before the scene is, at the end
}
