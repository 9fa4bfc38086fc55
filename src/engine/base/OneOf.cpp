/*
 * Makes, copies and destroys a held record through the functions of its type.
 */
#include "engine/base/OneOf.h"

Kinds& Kinds::Of(std::string_view attribute) {
    static std::map<std::string_view, Kinds> all;
    return all[attribute];
}

AnyKind::AnyKind(const AnyKind& other) {
    if (!other.held_) return;
    Become(*other.type_);
    // Become runs first, so copy gets a constructed record as its target.
    type_->copy(held_, other.held_);
}

void AnyKind::Become(const Type& type) {
    // Goes first: it needs the old type_ to destruct the old record.
    Empty();
    type_ = &type;
    held_ = ::operator new(type.bytes);
    type.construct(held_);
}

void AnyKind::Empty() {
    if (!held_) return;
    type_->destruct(held_);
    ::operator delete(held_);
    held_ = nullptr;
}
