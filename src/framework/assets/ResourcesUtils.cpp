/*
 * Keeps assets in memory by holding a shared pointer per group until they are unloaded.
 */
#include "framework/assets/ResourcesUtils.h"

#include <set>

namespace {
struct Resources {
    // As a set, it holds an asset once per group however often it is loaded; UnloadAsset drops it
    // from all groups.
    std::set<std::pair<ResourcesType, std::shared_ptr<const void>>> held;
};

template <class Which>
void Unload(Which which) {
    // Freeing is skipped when nothing was let go.
    if (std::erase_if(Session::Get<Resources>().held, which) > 0) Session::Get<Assets>().freeUnused();
}
}  // namespace

void ResourcesUtils::Hold(ResourcesType type, std::shared_ptr<const void> asset) {
    Session::Get<Resources>().held.emplace(type, std::move(asset));
}

void ResourcesUtils::UnloadAll(ResourcesType type) {
    Unload([type](auto& held) { return held.first == type; });
}

void ResourcesUtils::UnloadAsset(const void* asset) {
    Unload([asset](auto& held) { return held.second.get() == asset; });
}
