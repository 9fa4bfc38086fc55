/*
 * Copies a tree of nodes in two passes. The first makes the nodes and components, copies their
 * fields and notes on each original which copy is its twin. The second walks the fields that hold
 * references and swaps a target for its twin where it has one. So a reference inside the tree
 * moves to the copy, and one that leads out of it stays. The notes are cleared at the end.
 */
#include "engine/scene/Cloner.h"

#include "engine/base/OneOf.h"

Node* Cloner::Copy(const Node& original, Node* parent, Scene* scene) {
    Node* copy = CopyTree(original, parent, scene);
    // Waits until the whole tree is made: a first child may refer to its last sibling, which has
    // no twin before that.
    for (Component* component : withRefs_)
        for (const Field& field : component->type_->refFields) Repoint(field.In(component), field.type());
    // A twin left behind would draw references of a later copying to this copy.
    for (SceneObject* object : paired_) object->twin_ = nullptr;
    return copy;
}

void Cloner::Pair(const SceneObject& original, SceneObject* copy) {
    auto& object = const_cast<SceneObject&>(original);  // its twin is this copying's own note on it
    object.twin_ = copy;
    paired_.push_back(&object);
}

Node* Cloner::CopyTree(const Node& original, Node* parent, Scene* scene) {
    Node* copy = new Node(scene);
    Pair(original, copy);
    copy->name_ = original.name_;
    copy->tag_ = original.tag_;
    copy->anchorMin_ = original.anchorMin_;
    copy->anchorMax_ = original.anchorMax_;
    copy->pivot_ = original.pivot_;
    copy->anchored_ = original.anchored_;
    copy->sizeDelta_ = original.sizeDelta_;
    copy->scale_ = original.scale_;
    copy->angles_ = original.angles_;
    copy->opacity_ = original.opacity_;
    copy->active_ = original.active_;
    copy->touchable_ = original.touchable_;
    copy->ignoresLayout_ = original.ignoresLayout_;
    copy->parent_ = parent;

    copy->components_.reserve(original.components_.size());
    for (Component* from : original.components_) {
        Component* to = from->type_->create();
        to->type_ = from->type_;
        to->node = copy;
        // The switch is copied, but not whether the original was woken, started or working: the
        // copy begins its own life.
        to->enabled_ = from->enabled_;
        for (const Field& field : from->type_->plainFields) field.type().copy(field.In(to), field.In(from));
        if (!from->type_->refFields.empty()) {
            // These still point at the originals until Repoint has gone over them.
            for (const Field& field : from->type_->refFields) field.type().copy(field.In(to), field.In(from));
            withRefs_.push_back(to);
        }
        copy->components_.push_back(to);
        Pair(*from, to);
    }
    copy->children_.reserve(original.children_.size());
    for (Node* child : original.children_) copy->children_.push_back(CopyTree(*child, copy, scene));
    return copy;
}

void Cloner::Repoint(void* value, const Type& type) const {
    switch (type.kind) {
        case Kind::Ref:
            // The cast gives null for an empty reference and for a target that isn't part of a
            // tree; both stay as they are.
            if (auto* object = dynamic_cast<SceneObject*>(type.target(value)); object && object->twin_) type.assign(value, object->twin_);
            break;
        case Kind::Record:
            // What it holds is known only at run time, so the walk goes on with the held type
            // instead of the fields.
            if (type.base == &TypeOf<AnyKind>) {
                auto* one = static_cast<AnyKind*>(value);
                return Repoint(one->Held(), one->HeldType());
            }
            for (const Field& field : type.AllFields())
                if (field.type().HoldsRefs()) Repoint(field.In(value), field.type());
            break;
        case Kind::List:
        case Kind::Array:
        case Kind::Map:
            for (size_t i = 0, count = type.count(value); i < count; ++i) Repoint(type.at(value, i), type.element());
            break;
        case Kind::Nullable:
            // Comes before the held value is fetched, or the change could reach a value that the
            // original still shares.
            if (type.unshare) type.unshare(value);
            if (void* held = type.held(value)) Repoint(held, type.element());
            break;
        default: break;
    }
}
