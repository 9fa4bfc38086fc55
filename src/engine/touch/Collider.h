#pragma once
#include <vector>

#include "engine/scene/Component.h"

class Collider;

// A component on the same node that wants to know what touches the collider.
struct CollisionHandler {
    virtual ~CollisionHandler() = default;
    virtual void OnEnter(Collider& other) {}
    virtual void OnStay(Collider& other) {}
    virtual void OnLeave(Collider& other) {}
};

// A shape that follows its node within the same frame and tells what it overlaps. Nothing is pushed.
class Collider : public Component {
public:
    Vec2 offset;
    virtual bool Contains(Vec2 world) const = 0;
    bool Overlaps(const Collider& other) const;

    // Every working collider that the ray meets, nearest first, the one it starts in included.
    static std::vector<Collider*> Ray(Vec2 from, Vec2 direction, float length);

    void Enabled() override;
    void Disabled() override;
    FIELDS(Collider, offset)

protected:
    friend class Colliders;
    virtual std::vector<Vec2> Outline() const = 0;  // convex or not, on the canvas, anticlockwise
};

class BoxCollider : public Collider {
public:
    Vec2 size;  // zero: the node's
    bool Contains(Vec2 world) const override;
    FIELDS(BoxCollider, size)

protected:
    std::vector<Vec2> Outline() const override;
};
class CircleCollider : public Collider {
public:
    float radius = 50;
    bool Contains(Vec2 world) const override;
    FIELDS(CircleCollider, radius)

protected:
    std::vector<Vec2> Outline() const override;
};
class PolygonCollider : public Collider {
public:
    std::vector<Vec2> points;
    bool Contains(Vec2 world) const override;
    FIELDS(PolygonCollider, points)

protected:
    std::vector<Vec2> Outline() const override;
};
