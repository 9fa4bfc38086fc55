#pragma once
#include <string_view>
#include <type_traits>
#include <typeinfo>

#include "engine/base/Fields.h"

class Node;

// A part of the tree: a node or a component.
class SceneObject : public Object {
private:
    friend class Cloner;
    SceneObject* twin_ = nullptr;  // its copy, while a tree is being copied
};

// Behaviour that sits on a node. Derive, override the hooks that matter, list the authored fields with FIELDS, and
// write COMPONENT(ClassName) once in the .cpp: from then on templates can name it.
// Only the hooks that a class overrides are called. They are public.
class Component : public SceneObject {
public:
    Node* node = nullptr;  // where it sits, from before Woken until after Destroyed

    virtual void Woken() {}      // made, with its authored fields set; inside the call that adds it
    virtual void Started() {}    // once, before its first frame
    virtual void EachFrame() {}  // while it is enabled and its node is active in the tree
    virtual void LateFrame() {}  // the same, after everything has moved
    virtual void Enabled() {}    // it becomes enabled and active in the tree
    virtual void Disabled() {}   // it stops being so; also before Destroyed
    virtual void Destroyed() {}  // still readable; gone right after

    // Its template gives its node no size: what has a natural size takes that.
    virtual void Unsized() {}

    // Its own switch; it works only while the node is active in the tree as well.
    bool IsEnabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    bool IsWorking() const { return working_; }

    const struct ComponentType& Kind() const { return *type_; }

    // Takes it off its node, inside this call. The memory goes at the end of the frame.
    void Destroy();

    FIELDS(Component)

private:
    friend class Node;
    friend class Scene;
    friend class Cloner;
    void Wake();
    void RunDestroyed();  // once, whatever its hooks do
    void SetWorking(bool working);

    const struct ComponentType* type_ = nullptr;
    bool enabled_ = true;
    bool working_ = false;
    bool woken_ = false;  // until it is destroyed
    bool started_ = false;
    bool queued_ = false;  // waits to be started
};

// What the scene knows about a class of components.
struct ComponentType {
    enum Hooks : unsigned { STARTED = 1, EACH_FRAME = 2, LATE_FRAME = 4 };

    std::string_view name;
    const std::type_info* type;
    const Type* fields;
    Component* (*create)();
    unsigned hooks;
    bool isGraphic;                  // its element in a template is a node of its own
    std::vector<Field> plainFields;  // copied as they are
    std::vector<Field> refFields;    // hold references, which may have to point inside a copy

    // "hotel::RewardPanel"; or just "RewardPanel" when no other namespace has one.
    static const ComponentType* Find(std::string_view name);
    static std::vector<const ComponentType*> All();
    static bool Register(const ComponentType& type);
};

std::vector<Field> FieldsWithRefs(const Type& type, bool with);

template <class T>
const ComponentType& ComponentTypeOf() {
    // An overridden hook is a member of the overriding class, not of Component.
    static const ComponentType type{PlainTypeName<T>(), &typeid(T), &TypeOf<T>(), []() -> Component* { return new T(); },
                                    (std::is_same_v<decltype(&T::Started), void (Component::*)()> ? 0u : ComponentType::STARTED) |
                                        (std::is_same_v<decltype(&T::EachFrame), void (Component::*)()> ? 0u : ComponentType::EACH_FRAME) |
                                        (std::is_same_v<decltype(&T::LateFrame), void (Component::*)()> ? 0u : ComponentType::LATE_FRAME),
                                    requires {T::IS_GRAPHIC;
}
, FieldsWithRefs(TypeOf<T>(), false), FieldsWithRefs(TypeOf<T>(), true),
}
;
return type;
}

// Once in the class's .cpp, inside its namespace.
#define COMPONENT(Class) [[maybe_unused]] static const bool Class##IsKnown_ = ComponentType::Register(ComponentTypeOf<Class>());
