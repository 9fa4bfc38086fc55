#pragma once
#include <deque>

#include "engine/scene/Node.h"
#include "engine/scene/Template.h"

// Keeps idle copies of one template: the first to come back is the first to go out. It neither hides nor places them, nor
// does it own what it holds: those that were destroyed meanwhile are passed over.
template <class T>
class ObjPool {
public:
    // The copies are made below `parent`, where their taker finds them.
    ObjPool(const Node* original, Node* parent) : original_(original), parent_(parent) {}

    T* PopOne() {
        while (!idle_.empty()) {
            Ref<T> oldest = std::move(idle_.front());
            idle_.pop_front();
            if (oldest) return oldest.Get();
        }
        return original_->Clone(parent_.Get())->template Get<T>();
    }
    void PushOne(T* idle) { idle_.push_back(idle); }
    void Dispose() { idle_.clear(); }
    int Count() const { return static_cast<int>(idle_.size()); }

private:
    Ref<const Node> original_;
    Ref<Node> parent_;
    std::deque<Ref<T>> idle_;
};
