#pragma once
#include <vector>

#include "engine/scene/Component.h"

class Collider;

// A component on the same node that wants to know what touches the collider.
struct CollisionHandler {
    virtual ~CollisionHandler() = default;
    virtual void OnEnter(Collider& other) {}
    virtual void OnStay(Collider& other) {}   // each further frame
    virtual void OnLeave(Collider& other) {}  // also when one of them is hidden or destroyed
};

// A shape that follows its node within the same frame and tells what it overlaps. Nothing is pushed.
class Collider : public Component {
public:
    Vec2 offset;  // from the node's pivot, in its units

    bool Contains(Vec2 world) const;
    bool Overlaps(const Collider& other) const;
    // Every working collider that the ray meets, nearest first, the one it starts in included.
    static std::vector<Collider*> Ray(Vec2 from, Vec2 direction, float length);

    void Enabled() override;
    void Disabled() override;
    FIELDS(Collider, offset)

protected:
    // Its corners in the node's units, without the offset.
    virtual std::vector<Vec2> Shape() const = 0;

private:
    std::vector<Vec2> Outline() const;  // on the canvas
};

class BoxCollider : public Collider {
public:
    Vec2 size;  // zero: the node's rectangle
    FIELDS(BoxCollider, size)

protected:
    std::vector<Vec2> Shape() const override;
};

class CircleCollider : public Collider {
public:
    float radius = 50;
    FIELDS(CircleCollider, radius)

protected:
    std::vector<Vec2> Shape() const override;
};

class PolygonCollider : public Collider {
public:
    std::vector<Vec2> points;  // in order, either way round; may be hollow
    FIELDS(PolygonCollider, points)

protected:
    std::vector<Vec2> Shape() const override { return points; }
};
