#pragma once
#include "cases/engine/walk/QuadTree.h"
#include "engine/base/Ref.h"

class Node;

namespace cases {

class JqTrigger;

// Who is drawn before or behind what in a room: a figure vanishes behind a thing while its feet are behind the floor that the
// thing blocks, and covers it otherwise.
class DrawingOrder {
public:
    void Begin(Node& scene);  // a room in which nothing stands yet
    void Add(JqTrigger& roadBlock);
    void Update(Node& figure) const;  // once it stands elsewhere

private:
    Ref<Node> scene_;
    QuadTree<Ref<JqTrigger>> blocks_{8, 4, {}};
};

}  // namespace cases
