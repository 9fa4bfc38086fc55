/*
 * Loads the garden's tables, sprites, sounds, figures and texts, and hands them out by key.
 * LoadResources queues the requests, each of which fills its own map as it arrives, and the
 * completion call is added after them. The getters never load anything: before that call, or for
 * an unknown key, they give an empty picture, clip or figure.
 */
#include "garden/model/GardenResources.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "framework/assets/AddressablesUtils.h"
#include "garden/model/GardenCommon.h"

namespace garden {

namespace {

constexpr ResourcesType GROUP = ResourcesType::garden;

// What is wrong with the table is told in one line, and ends its reading.
template <class Content>
void LoadJson(const Object* owner, const std::string& address, std::function<void(Content)> take) {
    // A missing file leaves the target as it was, since take isn't run. Guarded also covers take
    // itself, so an exception thrown while rows are stored is handled like one from parsing.
    auto read = [=](const std::shared_ptr<const JsonTable>& file) {
        if (file) Guarded(address, [&] { take(JsonUtils::ToObject<Content>(file->bytes)); });
    };
    AddressablesUtils::LoadAssetAsync<JsonTable>(GROUP, address, {owner, read});
}

// Turns a failed lookup into an empty value, so callers needn't check a pointer.
template <class T>
T OrNothing(const T* found) {
    return found ? *found : T();
}

}  // namespace

// The member pointer names the column that serves as key, so one function reads tables keyed by
// numbers, items, buildings or seasons. The callback keeps a reference to the table, which has to
// be a member of this object, the owner of the request.
template <class Key, class Row>
void GardenResources::LoadTable(const std::string& name, OrderedMap<Key, Row>& table, Key Row::* key) {
    // A table that was filled earlier is kept; reading it again would run into the duplicate check
    // on its first row.
    if (!table.empty()) return;
    LoadJson<std::vector<Row>>(this, "Garden/Config/" + name, [&table, key](std::vector<Row> rows) {
        for (Row& row : rows) {
            // Ends the reading but keeps the earlier rows: with the keys 1, 2, 2, 3 the table
            // holds 1 and 2, and 3 is never reached.
            if (table.contains(row.*key)) throw std::runtime_error("two rows have the key " + JsonUtils::ToJson(row.*key));
            table[row.*key] = row;
        }
    });
}

void GardenResources::LoadResources(Action<> completed) {
    LoadJson<decltype(sprites)>(this, "Garden/Textures/garden_Common", [this](auto read) { sprites = std::move(read); });
    AddressablesUtils::LoadAssetsAsync<Template>(GROUP, "GardenPanelObjs");
    // Clips are found by name through SoundClip::Find, so only the fact that they have arrived is
    // noted here.
    if (!hasClips) AddressablesUtils::LoadAssetsAsync<SoundClip>(GROUP, "GardenAudio", {this, [this] { hasClips = true; }});
    auto keepFigures = [this](const std::vector<SkeletonAsset>& loaded) {
        // Keyed by the last part of the address: "a/b/cat" becomes "cat". Without a slash, rfind
        // gives npos, npos + 1 wraps to 0, and the whole address is the key.
        for (auto& figure : loaded) figures[figure.Address().substr(figure.Address().rfind('/') + 1)] = figure;
    };
    if (figures.empty()) AddressablesUtils::LoadAssetsAsync<SkeletonAsset>(GROUP, "Spine_Visitor_Garden", {this, keepFigures});

    LoadTable("VisitorDisplayData", visitors, &VisitorDisplayData::ID);
    LoadTable("OrderPoolData", orderPools, &OrderPoolData::Value);
    LoadTable("OrderConfigData", orders, &OrderConfigData::Id);
    LoadTable("LandLockData", plotPrices, &LandLockData::Number);
    LoadTable("FeiLiaoData", fertilisers, &FeiLiaoData::ID);
    LoadTable("FlowerData", flowers, &FlowerData::ID);
    LoadTable("FPGameData", boards, &FPGameData::Level);
    LoadTable("ArchitectureData", buildings, &ArchitectureData::ID);
    LoadTable("FPPropData", props, &FPPropData::ID);
    LoadTable("SceneData", scenes, &SceneData::ID);
    LoadTable("DiamondRewardData", cloverTrack, &DiamondRewardData::ID);

    if (!I18n::Instance().HasExt(LANGUAGE_Garden))
        AddressablesUtils::LoadAssetAsync<TextPackage>(GROUP, "Garden/Language/gardenLanguage",
                                                       {this, [](auto& texts) { I18n::Instance().AddExt(LANGUAGE_Garden, texts); }});
    // Added after all requests above, so that it waits for them; a new request belongs before this
    // line.
    AddressablesUtils::AddLoadedCall(completed);
    AddressablesUtils::LoadingInvoke();
}

Picture GardenResources::GetCommonSprite(const std::string& name) const { return OrNothing(sprites.Get(name)); }

Picture GardenResources::FlowerPicture(FPitem kind) const {
    auto* flower = GetFlowerData(kind);
    return flower ? GetCommonSprite(flower->Texture) : Picture();
}

Picture GardenResources::ItemPicture(FPitem item) const {
    // Flowers are tried first and show their seeds, then fertilisers. An item in neither table
    // needs a sprite that bears its enum name.
    if (auto* flower = GetFlowerData(item)) return GetCommonSprite(flower->SeedTexture);
    auto* fertiliser = GetFeiLiaoData(item);
    return GetCommonSprite(fertiliser ? fertiliser->Texture : NameOf(item));
}

// Until the clips have arrived this gives an empty clip and doesn't search.
SoundClip GardenResources::GetAudioClip(const std::string& name) const { return hasClips ? SoundClip::Find(name) : SoundClip(); }

SkeletonAsset GardenResources::GetVisitorSkeletonAsset(int id) const {
    auto* visitor = GetVisitorDisplayData(id);
    return visitor ? GetVisitorSkeletonAsset(visitor->aniName) : SkeletonAsset();
}

SkeletonAsset GardenResources::GetVisitorSkeletonAsset(const std::string& name) const { return OrNothing(figures.Get(name)); }

}  // namespace garden
