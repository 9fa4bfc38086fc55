#pragma once
#include <utility>

#include "engine/base/Fields.h"

// A text, list or map that the save holds as null while it is empty.
template <class Container>
struct NullIfEmpty : Container {
    using Container::Container;
    using Container::operator=;
    NullIfEmpty() = default;
    NullIfEmpty(Container value) : Container(std::move(value)) {}
};

template <class Container>
struct describe::Shape<NullIfEmpty<Container>> {
    static constexpr Kind KIND = Kind::Nullable;
    static void Fill(Type& type) {
        type.element = &TypeOf<Container>;
        type.held = [](void* container) { return static_cast<Container*>(container)->empty() ? nullptr : container; };
        type.renew = [](void* container) { return container; };
        type.reset = [](void* container) { static_cast<Container*>(container)->clear(); };
    }
};
