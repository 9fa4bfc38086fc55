#include "engine/scene/Component.h"

#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"

namespace {
// Filled before main() by the COMPONENT lines, only read from then on.
std::unordered_map<std::string_view, const ComponentType*>& KnownTypes() {
    static std::unordered_map<std::string_view, const ComponentType*> types;
    return types;
}
}  // namespace

bool ComponentType::Register(const ComponentType& type) {
    KnownTypes()[type.name] = &type;
    return true;
}

const ComponentType* ComponentType::Find(std::string_view name) {
    auto found = KnownTypes().find(name);
    return found == KnownTypes().end() ? nullptr : found->second;
}

std::vector<const ComponentType*> ComponentType::All() {
    std::vector<const ComponentType*> all;
    for (auto& [name, type] : KnownTypes()) all.push_back(type);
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
    if (working_ == working || !woken_) return;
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

void Component::Destroy() {
    if (!IsHere()) return;
    SetWorking(false);
    if (woken_) Guarded(type_->name, [&] { Destroyed(); });
    MarkGone();
    std::erase(node->components_, this);
    if (node->scene_) node->scene_->endedComponents_.push_back(this);
    else delete this;
}
