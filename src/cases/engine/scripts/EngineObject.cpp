/*
 * Reads an asset from its short text form, and resolves a scene reference to its node for the
 * typed access in the header.
 */
#include "cases/engine/scripts/EngineObject.h"

#include <fmt/format.h>

namespace cases {

bool EngineObject::FromShort(std::string_view text) {
    // Only the first colon splits: "picture:icon:key" gives the kind "picture" and the address
    // "icon:key".
    size_t colon = text.find(':');
    if (colon == text.npos) return false;
    std::string_view kind = text.substr(0, colon), address = text.substr(colon + 1);
    if (kind == "picture") return picture.FromText(address);
    if (kind == "sound") return sound.FromText(address);
    return kind == "figure" && figure.FromText(address);
}

std::string EngineObject::Name() const { return inScene ? AsNode()->Name() : picture.ToText() + sound.ToText() + figure.ToText(); }

Node* EngineObject::AsNode() const {
    // Refuse throws, so below this line there is a scene object or nothing at all.
    if (picture || sound || figure) Refuse("node");
    auto* component = dynamic_cast<Component*>(inScene.Get());  // when it was named by an id
    // What isn't a component is taken for a Node without a check; null passes through as null.
    return component ? component->node : static_cast<Node*>(inScene.Get());
}

void EngineObject::Refuse(std::string_view wanted) const {
    throw std::logic_error(fmt::format("The case's script takes \"{}\" for a {}", Name(), wanted));
}

}  // namespace cases
