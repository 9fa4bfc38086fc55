/*
 * Loads the wardrobe's assets and serves its tables, prefabs and pictures. LoadResources starts
 * the loads, and CheckCompleted, their completion call, marks the tables ready and tells the
 * modules. A table is turned into objects when it is first asked for and then kept in the
 * session's Tables until ReleaseAll. The catalogue depends on switches in SkinStoreManager, so
 * these have to be set before the first lookup of an item.
 */
#include "dressup/outfit/SkinStoreResources.h"

#include "doors/Main.h"
#include "dressup/outfit/SkinStoreManager.h"
#include "engine/base/Log.h"
#include "engine/skeleton/SkeletonData.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/modules/ModuleManager.h"

namespace dressup {
namespace {

// Three parts of the woman's VIP suit, which are sold one by one where that suit isn't shown.
constexpr std::string_view PartsToSuit[] = {"shangyi_06", "xiabanshen_06", "xiezi_06"};

using Layouts = OrderedMap<std::string, SkinImageInfo>;

// One gender's tables. An unset optional is a table not read yet, which differs from one that was
// read and came out empty.
struct Wardrobe {
    std::optional<SkinStoreResources::Catalogue> items;
    std::optional<OrderedMap<std::string, PartModel>> units;
    std::optional<Layouts> front, back, travel;
};

struct Tables : Object {
    Wardrobe man, woman;
    std::optional<std::vector<SkinUnitIndexModel>> drawOrders;
    std::optional<std::vector<SkinData>> oldSkins;
    bool ready = false;
};

Tables& Held() { return Session::Get<Tables>(); }
// Anyone but the man gets the woman's tables, Gender::none included. TableOf follows the same
// rule, so store and file name match.
Wardrobe& WardrobeOf(Gender gender) { return gender == Gender::man ? Held().man : Held().woman; }
std::string TableOf(Gender gender, const std::string& name) { return (gender == Gender::man ? "Man" : "Woman") + name; }

std::string AddressOf(const std::string& table) { return "SkinResources/Config/" + table; }

// One that is missing or damaged is logged, and empty.
template <class T>
T ReadTable(const std::string& name) {
    T table;
    if (auto file = Session::Get<Assets>().Get<JsonTable>(AddressOf(name)))
        Guarded(file->address, [&] { table = JsonUtils::ToObject<T>(file->bytes); });
    return table;
}

template <class T>
const T& Once(std::optional<T>& table, const std::string& name) {
    // An empty result is kept as well, so a missing table isn't looked for again before
    // ReleaseAll.
    if (!table) table = ReadTable<T>(name);
    return *table;
}

const OrderedMap<std::string, PartModel>& UnitsOf(Gender gender) {
    auto& units = WardrobeOf(gender).units;
    if (!units) {
        units.emplace();
        // Keyed by id for the lookups of GetPartModel; a repeated id keeps the later row.
        for (PartModel& unit : ReadTable<std::vector<PartModel>>(TableOf(gender, "AllSkinPartsConfig"))) (*units)[unit.id] = unit;
    }
    return *units;
}

void CheckCompleted() {
    // Ready is set before the notification, so that whoever answers it already finds Ready() true.
    // A second call ends here.
    if (std::exchange(Held().ready, true)) return;
    if (Gender gender = SkinStoreManager::I().Record().gender; gender != Gender::none) UnitsOf(gender);
    ModuleManager::I().Notification(MSG_Main_Skin_Change);
}

}  // namespace

void SkinStoreResources::LoadResources() {
    if (Ready()) return;
    AddressablesUtils::LoadAssetsAsync<Template>(ResourcesType::skin_Common, "SkinPanelObjs");
    AddressablesUtils::LoadAssetsAsync<Template>(ResourcesType::skin_Common, "SkinPrefabs");
    AddressablesUtils::LoadAssetsAsync<SkeletonAsset>(ResourcesType::skin_Common, "Spine_Detective_Level");
    AddressablesUtils::AddLoadedCall(&CheckCompleted);
}

bool SkinStoreResources::Ready() { return Held().ready; }

void SkinStoreResources::ReleaseAll() {
    AddressablesUtils::ReleaseAll(ResourcesType::skin_Common);
    Tables& held = Held();
    // This destroys the catalogues, so pointers and references from GetCloakData, GetCloakDataDic
    // and the item lists must not be used afterwards.
    held.man = held.woman = {};
    held.drawOrders.reset();
    held.oldSkins.reset();
    held.ready = false;
}

const Template* SkinStoreResources::GetUIPanelObj(const std::string& name) {
    auto& templates = Session::Get<Templates>();
    std::string address = "SkinResources/Panels/" + name;
    // Asks first, so that a panel without a template gives nullptr.
    return templates.Has(address) ? &templates.Get(address) : nullptr;
}

const Template& SkinStoreResources::GetPrefabByName(const std::string& name) {
    return Session::Get<Templates>().Get("SkinResources/Prefabs/" + name);
}

// ---- items ----

const SkinStoreResources::Catalogue& SkinStoreResources::GetCloakDataDic(Gender gender) {
    if (!WardrobeOf(gender).items) {
        // PassVersion counts at this moment only; a later change has no effect on a catalogue that
        // is already held.
        const char* table = SkinStoreManager::I().PassVersion ? "CloakDataPass" : "CloakData";
        SetCloakDatas(gender, ReadTable<std::vector<CloakData>>(TableOf(gender, table)));
    }
    return *WardrobeOf(gender).items;
}

void SkinStoreResources::SetCloakDatas(Gender gender, std::vector<CloakData> items) {
    bool splitsVipSuit = gender != Gender::man && !SkinStoreManager::I().ShowPayPackageSkin;
    Catalogue& catalogue = WardrobeOf(gender).items.emplace();
    for (CloakData& item : items) {
        // Without both marks the three parts are listed and can be bought singly, as
        // GetAllCloakDatas hides members of suits. The marks change before the copy into the
        // catalogue, where a repeated name keeps the later row.
        if (splitsVipSuit && std::ranges::count(PartsToSuit, item.skinName)) item.isPayPackage = item.isSuit = false;
        catalogue[item.skinName] = item;
    }
}

const CloakData* SkinStoreResources::GetCloakData(Gender gender, const std::string& name) { return GetCloakDataDic(gender).Get(name); }
const std::vector<SkinData>& SkinStoreResources::OldSkinDataList() { return Once(Held().oldSkins, "SkinData"); }

// ---- how they are shown ----

const PartModel* SkinStoreResources::GetPartModel(Gender gender, const std::string& id) { return UnitsOf(gender).Get(id); }

// Gives nullptr when the table has no entry for the view, as when the table is missing.
const SkinImageInfo* SkinStoreResources::GetSkinImageZMInfo(Gender gender) {
    return Once(WardrobeOf(gender).front, TableOf(gender, "ImagezmConfig")).Get("zm");
}
const SkinImageInfo* SkinStoreResources::GetSkinImageBCInfo(Gender gender) {
    return Once(WardrobeOf(gender).back, TableOf(gender, "ImagebcConfig")).Get("bc");
}
const SkinImageInfo* SkinStoreResources::GetSkinImageTravelInfo(Gender gender, const std::string& postureKey) {
    return Once(WardrobeOf(gender).travel, TableOf(gender, "ImageTravelConfig")).Get(postureKey);
}

const SkinUnitIndexModel* SkinStoreResources::GetSkinUnitDic(const std::string& postureKey) {
    const SkinUnitIndexModel* last = nullptr;
    // The search runs to the end, so a later entry overrides an earlier one: if the first and the
    // third both list the key, the third is returned.
    for (const SkinUnitIndexModel& order : Once(Held().drawOrders, "SkinUnitIndex"))
        if (std::ranges::count(order.postureKeys, postureKey)) last = &order;
    return last;
}

SkeletonAsset SkinStoreResources::GetDetectiveLevelAsset(Gender gender) {
    return SkeletonAsset::Find(gender == Gender::man ? "SkinResources/Spine/Level/nanluomo_SkeletonData"
                                                     : "SkinResources/Spine/Level/nvluomo_SkeletonData");
}

Picture SkinStoreResources::GetLevelSkinSprite(const std::string& name) { return Picture::Find("people/" + name); }
Picture SkinStoreResources::GetCloseUpSprite(const std::string& name) { return Picture::Find("wardrobe/" + name); }

}  // namespace dressup
