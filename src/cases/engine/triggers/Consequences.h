#pragma once
#include <optional>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Ref.h"
#include "engine/motion/Tween.h"

class Node;

namespace cases {

class Passage;

// While a dropped item takes effect: what comes, leaves and moves in the scene as long as this lives is seen to do so once the
// item has gone on to its place.
class Consequences {
public:
    explicit Consequences(Consequences*& latest);  // as the scene knows it: one drop may end the errand of another
    ~Consequences();
    Consequences(const Consequences&) = delete;

    void AreSeenAtOnce();  // nothing goes there
    // The middle of that which comes or leaves nearest to a point, below that node.
    std::optional<Vec2> Nearest(Vec2 point, const Node& area) const;

private:
    friend class Passage;
    Consequences*& latest_;
    Consequences* before_;
    std::vector<Ref<Passage>> passages_;
    std::vector<Tween> waits_;
};

}  // namespace cases
