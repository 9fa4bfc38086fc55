#pragma once
#include "engine/assets/Assets.h"
#include "engine/base/Session.h"
#include "framework/assets/ResourcesType.h"

// Loads at once what came with the game and is small, and keeps it in memory until its feature ends. What somebody still
// holds then stays for as long as they do.
class ResourcesUtils {
public:
    // An empty value, and a line in the log, when there is none.
    template <class T>
    static typename AssetKind<T>::Value Load(ResourcesType type, const std::string& address) {
        auto asset = Session::Get<Assets>().Get<T>(address);
        Keep(type, asset);
        return asset;
    }
    template <class T>
    static std::vector<typename AssetKind<T>::Value> LoadAll(ResourcesType type, const std::string& folder) {
        auto assets = Session::Get<Assets>().GetAll<T>(folder);
        for (auto& asset : assets) Keep(type, asset);
        return assets;
    }

    static void UnloadAll(ResourcesType type);
    static void UnloadAsset(const void* asset);

private:
    // Pictures and sounds aren't held: they are in memory while they are seen or heard.
    template <class Value>
    static void Keep(ResourcesType type, const Value& asset) {
        if constexpr (std::is_convertible_v<Value, std::shared_ptr<const void>>) Hold(type, asset);
    }
    static void Hold(ResourcesType type, std::shared_ptr<const void> asset);
};
