#pragma once
#include <vector>

#include "framework/base/ObjPool.h"

namespace cases {

// The views of one kind in a list: those in use, and those that are parked beside their original until they are wanted again.
template <class T>
class ViewPool {
public:
    explicit ViewPool(Node* original) : parking_(original->Parent()), idle_(original, original->Parent()) {}

    T& Take(Node* parent) {
        T* view = idle_.PopOne();
        view->node->SetParent(parent, Node::Keep::LocalValues);
        used_.push_back(view);
        return *view;
    }
    void ReturnAll() {
        for (auto& view : std::exchange(used_, {})) {
            view->node->SetParent(parking_.Get(), Node::Keep::LocalValues);
            idle_.PushOne(view.Get());
        }
    }
    const std::vector<Ref<T>>& Used() const { return used_; }

private:
    Ref<Node> parking_;
    ObjPool<T> idle_;
    std::vector<Ref<T>> used_;
};

}  // namespace cases
