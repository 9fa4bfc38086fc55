#pragma once
#include "engine/draw/Graphic.h"
#include "engine/motion/Tween.h"

// Dims everything but a hole, round or square, that can move and grow. Touches reach what lies below only inside the target
// rectangles, wherever the hole is.
class HollowOutImage : public Graphic {
public:
    Picture picture;  // stretched over all of it; none: a plain colour
    Optional<Node> targetRect;
    std::vector<Ref<Node>> RaycastFilterTargets;  // when there is no targetRect
    bool HollowCircle = true;
    bool Reverse = false;  // draws the shape in place of what surrounds it
    Vec2 origin;           // the hole's centre, from the pivot
    float radius = 300;    // of its corners
    Vec2 cornerSize;       // half of the straight part between the corners
    int precision = 25;    // points in a corner
    Vec2 size;             // half the square hole

    void SetTarget(Node* target) { targetRect = target; }
    void SetTargets(std::vector<Ref<Node>> targets) { RaycastFilterTargets = std::move(targets); }
    void SetTarget(Vec2 origin, float radius, int precision);
    void SetTarget(Vec2 size);

    // A hole that grows or shrinks to its place.
    void SetTarget(Vec2 origin, float startRadius, float endRadius, float seconds, Node* target, Action<> completed = {});
    void SetTarget(Vec2 origin, float startRadius, float endRadius, Vec2 startCorner, Vec2 endCorner, float seconds, Node* target,
                   Action<> completed = {});
    void SetTarget(Vec2 origin, Vec2 startSize, Vec2 endSize, float seconds, Node* target, Action<> completed = {});

    // From the hole's centre as far as from one point to the other, turned clockwise.
    Vec2 CalculatePoint(Vec2 originPoint, Vec2 topPoint, float degreeAngle) const;

    bool TakesTouchAt(Vec2 world) const override;

    FIELDS(HollowOutImage, picture, targetRect, RaycastFilterTargets, HollowCircle, Reverse, origin, radius, cornerSize, precision, size)

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    std::vector<Vec2> Outline() const;  // clockwise from the top left
};
