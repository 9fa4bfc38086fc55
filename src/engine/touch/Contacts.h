#pragma once
#include <vector>

#include "engine/base/Ref.h"

class Collider;

// All working colliders, and who touches whom.
class Contacts : public Object {
public:
    Contacts();
    void Add(Collider& collider) { colliders_.push_back(&collider); }
    void Remove(Collider& collider);
    const std::vector<Collider*>& All() const { return colliders_; }

private:
    struct Pair {
        Collider* listener;  // its node has a CollisionHandler
        Collider* other;
        bool operator==(const Pair&) const = default;
    };
    void Frame();

    std::vector<Collider*> colliders_;
    std::vector<Pair> touching_;
};
