/*
 * Compares the registered colliders in pairs each frame and tells CollisionHandler components when
 * an overlap begins, lasts or ends. touching_ holds the pairs known so far, and its difference
 * from the freshly built list picks the call. Remove ends a collider's pairs at once, without
 * waiting for Frame.
 */
#include "engine/touch/Contacts.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/Node.h"
#include "engine/touch/Collider.h"

static void Tell(Collider& listener, void (CollisionHandler::*news)(Collider&), Collider& other) {
    auto components = listener.node->Components();
    for (Component* component : components)
        if (auto* handler = dynamic_cast<CollisionHandler*>(component); handler && component->IsHere())
            Guarded(component->Kind().name, [&] { (handler->*news)(other); });
}

Contacts::Contacts() { Session::Current().Each(Phase::Colliders, {this, &Contacts::Frame}); }

void Contacts::Remove(Collider& collider) {
    std::erase(colliders_, &collider);
    // Collected first and told afterwards: an OnLeave handler may change touching_, which erase_if
    // would still be walking.
    std::vector<Pair> ended;
    std::erase_if(touching_, [&](const Pair& pair) {
        bool ends = pair.listener == &collider || pair.other == &collider;
        if (ends) ended.push_back(pair);
        return ends;
    });
    for (const Pair& pair : ended) Tell(*pair.listener, &CollisionHandler::OnLeave, *pair.other);
}

void Contacts::Frame() {
    std::vector<Pair> now;
    for (Collider* listener : colliders_) {
        if (!listener->node->Get<CollisionHandler>()) continue;
        for (Collider* other : colliders_)
            if (other->node != listener->node && listener->Overlaps(*other)) now.push_back({listener, other});
    }
    // A handler may hide, destroy and add colliders: those of pairs still to come are looked up again.
    auto isHere = [&](const Pair& pair) {
        return std::count(colliders_.begin(), colliders_.end(), pair.listener) &&
               std::count(colliders_.begin(), colliders_.end(), pair.other);
    };
    // Walks a copy for the same reason. If an earlier handler's Remove has already ended the pair,
    // erase returns 0 and the pair's pointers aren't used.
    for (const Pair& pair : std::vector(touching_))
        if (!std::count(now.begin(), now.end(), pair) && std::erase(touching_, pair))
            Tell(*pair.listener, &CollisionHandler::OnLeave, *pair.other);
    for (const Pair& pair : now) {
        if (!isHere(pair)) continue;
        bool known = std::count(touching_.begin(), touching_.end(), pair);
        // Noted before the handler runs, so that a Remove from within OnEnter finds the pair and
        // sends its OnLeave.
        if (!known) touching_.push_back(pair);
        Tell(*pair.listener, known ? &CollisionHandler::OnStay : &CollisionHandler::OnEnter, *pair.other);
    }
}
