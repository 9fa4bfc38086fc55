/*
 * Gathers what comes, leaves and waits while a drop takes effect. Its lifetime is the frame: the
 * constructor makes it the scene's latest and the destructor brings back the one before, so nested
 * ones must end in reverse order. Meanwhile Nearest finds a thing to go to, and AreSeenAtOnce lets
 * everything go on without waiting.
 */
#include "cases/engine/triggers/Consequences.h"

#include "cases/engine/triggers/Passage.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "engine/scene/Node.h"

namespace cases {

// What is said meanwhile waits as well, also where nothing comes or leaves.
Consequences::Consequences(Consequences*& latest) : latest_(latest), before_(std::exchange(latest, this)) {
    // Paired with MotionEnds in the destructor.
    ReadingTime::I().MotionBegins();
}

Consequences::~Consequences() {
    latest_ = before_;
    ReadingTime::I().MotionEnds();
}

void Consequences::AreSeenAtOnce() {
    // The list is emptied before the loop, so whatever GoesOn sets off can't disturb it, and a
    // second call finds nothing left to do.
    for (auto& passage : std::exchange(passages_, {}))
        if (passage) passage->GoesOn();
    for (Tween& wait : std::exchange(waits_, {})) wait.Complete();
}

std::optional<Vec2> Consequences::Nearest(Vec2 point, const Node& area) const {
    std::optional<Vec2> nearest;
    for (auto& passage : passages_) {
        if (!passage || !passage->node->IsBelow(&area)) continue;
        Measures all = MeasuresOf(*passage->node, false);
        if (all.body.w * all.body.h == 0 || all.body.w * all.body.h > all.view.w * all.view.h / 2) continue;  // unseen, or the whole place
        const Node& thing = *passage->node;
        // The body's centre is an offset in the parent's axes, so it is turned into a world
        // direction before it is added to the position.
        Vec2 middle = thing.Position() + thing.Parent()->World().Direction(all.body.Center());
        if (!nearest || Distance(middle, point) < Distance(*nearest, point)) nearest = middle;
    }
    return nearest;
}

}  // namespace cases
