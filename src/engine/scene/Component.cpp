/*
 * Keeps the register of component classes and leads a component through its life. Registering
 * fills two maps of names, which Find searches in turn. Wake opens the life, SetWorking tells the
 * scene and calls Enabled or Disabled at a change, and Destroy switches off, runs the last hook
 * and gives up the memory.
 */
#include "engine/scene/Component.h"

#include <cxxabi.h>

#include <cstdlib>
#include <map>

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"

namespace {
// Filled before main() by the COMPONENT lines, only read from then on.
struct KnownTypes {
    std::map<std::string, const ComponentType*, std::less<>> full, brief;  // with and without their namespace
    static KnownTypes& Get() {
        // Made at first use, so classes can register from any source file, whatever order their
        // statics are set up in.
        static KnownTypes types;
        return types;
    }
};
}  // namespace

bool ComponentType::Register(const ComponentType& type) {
    // The demangled text comes from malloc, hence free as the deleter.
    std::unique_ptr<char, decltype(&std::free)> text(abi::__cxa_demangle(type.type->name(), nullptr, nullptr, nullptr), &std::free);
    std::string name = text.get();
    auto& [full, brief] = KnownTypes::Get();
    full[name] = &type;
    size_t colons = name.rfind("::");
    auto [place, isNew] = brief.emplace(colons == std::string::npos ? name : name.substr(colons + 2), &type);
    // The null stays as a mark: Find then returns null for the brief name, and the full names
    // still work.
    if (!isNew) place->second = nullptr;  // several namespaces have one
    return true;
}

const ComponentType* ComponentType::Find(std::string_view name) {
    for (auto* types : {&KnownTypes::Get().full, &KnownTypes::Get().brief})
        if (auto found = types->find(name); found != types->end()) return found->second;
    return nullptr;
}

std::vector<const ComponentType*> ComponentType::All() {
    std::vector<const ComponentType*> all;
    for (auto& [name, type] : KnownTypes::Get().full) all.push_back(type);
    std::sort(all.begin(), all.end(), [](auto* a, auto* b) { return a->name < b->name; });
    return all;
}

std::vector<Field> FieldsWithRefs(const Type& type, bool with) {
    std::vector<Field> fields = type.AllFields();
    std::erase_if(fields, [&](const Field& field) { return field.type().HoldsRefs() != with; });
    return fields;
}

void Component::SetEnabled(bool enabled) {
    if (!IsHere()) return;
    enabled_ = enabled;
    SetWorking(enabled_ && node->IsActiveInTree());
}

void Component::SetWorking(bool working) {
    // Before Wake a change of the switch is just stored; Wake acts on it afterwards.
    if (working_ == working || !woken_) return;
    // Set before the hook runs, so a hook that asks for the same state again ends at the test
    // above.
    working_ = working;
    Scene& scene = *node->scene_;
    if (working) {
        scene.Working(*this);
        Guarded(type_->name, [&] { Enabled(); });
    } else {
        scene.Resting(*this);
        Guarded(type_->name, [&] { Disabled(); });
    }
}

void Component::Wake() {
    woken_ = true;
    Guarded(type_->name, [&] { Woken(); });
    // Woken may have destroyed the component.
    if (IsHere()) SetWorking(enabled_ && node->activeInTree_);
}

void Component::RunDestroyed() {
    // The flag falls before the hook, so a Destroy from inside Destroyed doesn't run it twice.
    if (std::exchange(woken_, false)) Guarded(type_->name, [&] { Destroyed(); });
}

void Component::Destroy() {
    if (!IsHere()) return;
    SetWorking(false);
    RunDestroyed();
    if (!IsHere()) return;  // a hook has done the rest
    MarkGone();
    std::erase(node->components_, this);
    if (node->scene_) node->scene_->endedComponents_.push_back(this);
    else delete this;
}
