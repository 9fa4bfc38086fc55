#pragma once
#include <vector>

#include "framework/base/ObjPool.h"

// The copies of one view on a screen: those in use, and those that are parked until they are wanted again. They are parked beside
// their original, so that belongs below an inactive node.
template <class T>
class ViewPool {
public:
    void Copies(Node* original) {
        parking_ = original->Parent();
        idle_ = {original, parking_.Get()};
    }

    T& Take(Node* parent) {
        T* view = idle_.PopOne();
        view->node->SetParent(parent, Node::Keep::LocalValues);
        used_.push_back(view);
        return *view;
    }
    void Return(T& view) {
        std::erase(used_, Ref<T>(&view));
        view.node->SetParent(parking_.Get(), Node::Keep::LocalValues);
        idle_.PushOne(&view);
    }
    void ReturnAll() {
        while (!used_.empty()) Return(*used_.front());
    }
    void DestroyAll() {
        ReturnAll();
        while (idle_.Count() > 0) idle_.PopOne()->node->Destroy();
    }
    const std::vector<Ref<T>>& Used() const { return used_; }

private:
    Ref<Node> parking_;
    ObjPool<T> idle_{nullptr, nullptr};
    std::vector<Ref<T>> used_;
};
