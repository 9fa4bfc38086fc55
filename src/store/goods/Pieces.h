#pragma once
#include <optional>
#include <vector>

#include "framework/base/ObjPool.h"

namespace store {

// The copies of one cell, row or icon that a screen shows. What it gives back waits beside the original, whose parent is
// hidden, for the next time.
template <class T>
class Pieces {
public:
    T& Take(const Ref<T>& original, Node* parent) {
        if (!pool) pool.emplace(original->node, (idle = original->node->Parent()).Get());
        T* piece = pool->PopOne();
        piece->node->SetParent(parent, Node::Keep::LocalValues);
        live.push_back(piece);
        return *piece;
    }
    void Return(Ref<T> piece) {
        piece->OnHide();
        piece->node->SetParent(idle.Get(), Node::Keep::LocalValues);
        pool->PushOne(piece.Get());
        std::erase(live, piece);
    }
    template <class Test>
    void ReturnIf(Test test) {
        for (auto& piece : std::vector(live))
            if (test(*piece)) Return(piece);
    }
    void ReturnAll() {
        while (!live.empty()) Return(live.front());
    }

    const std::vector<Ref<T>>& Live() const { return live; }

private:
    std::optional<ObjPool<T>> pool;
    Ref<Node> idle;
    std::vector<Ref<T>> live;
};

}  // namespace store
