#pragma once
#include "engine/scene/Node.h"

namespace hotel {

// So many of the sea's small things, or fewer on a device that can do less.
int EffectCount(int full);

// All that swims behind one floor: fish near and far, or specks that drift. What leaves at one side comes back as another,
// from either side and at any height.
class Shoal {
public:
    struct Kind {
        int smallestGroup, largestGroup, count;
        float slowest, fastest;
        float margin;                        // how far they swim beyond the room's sides
        std::vector<std::string> near, far;  // the animations of its fish; none for specks
    };

    static const Kind* KindAt(size_t floor);  // none where nothing swims

    Shoal(const Kind& kind, const Node& room, const std::string& name, Node& nearLayer, Node& farLayer);
    void Swim(float seconds);

private:
    struct Swimmer {
        Ref<Node> node;
        float speed;
        Vec2 scaleLimit;
    };

    Node* AddLayer(Node& parent, const Node& room, const std::string& name);
    void AddFish(Node* layer, int count, const Kind& kind, bool shadow);
    Vec2 AnyPlace() const;
    bool OnScreen() const;

    Rect band;  // in its layers' space
    std::vector<Ref<Node>> layers;
    std::vector<Swimmer> swimmers;
};

}  // namespace hotel
