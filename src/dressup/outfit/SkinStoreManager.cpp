/*
 * Works on two outfits, the saved record and the try-on, and looks their names up in the
 * catalogue. A suit is kept by name beside the outfit while its members lie under their own parts,
 * so PutOn and SinglesOf spread a suit into them, and BelowSuit fills the gap when it goes.
 * Changes to the record go through Change(). After a purchase the items have to be owned first,
 * through AddOwnSkins, since WearSkins passes over what isn't.
 */
#include "dressup/outfit/SkinStoreManager.h"

#include "dressup/outfit/SkinStoreResources.h"
#include "framework/base/FileUtils.h"

namespace dressup {
namespace {

constexpr int OLD_DEFAULT_SKIN = 10001;

// Each mode but clothes gets the two face parts, none included. The skin colour is in neither list
// and has to be asked for by its own part.
std::vector<ShopPart> PartsOf(CloakRoomMode mode) {
    using enum ShopPart;
    return mode == CloakRoomMode::clothes ? std::vector{toufa, shenti, tun, xiezi, suit} : std::vector{lian, biaoqing};
}

// A suit gives way to its members, under their own parts.
void PutOn(SkinDic& outfit, Gender gender, const CloakData& item) {
    // The suit's own name is not written here, as suitSkinName is its place. A member the
    // catalogue lacks is skipped, so its part keeps what it had.
    if (item.part != ShopPart::suit) outfit[item.part] = item.skinName;
    for (const std::string& name : item.suitSkinNames)
        if (const CloakData* member = SkinStoreResources::GetCloakData(gender, name)) outfit[member->part] = name;
}

}  // namespace

// ---- the records ----

const SkinSaveData& SkinStoreManager::OldSaved() {
    if (!skinSaveData)
        skinSaveData = FileUtils::ReadData<SkinSaveData>(Common::DetectiveSkinSaveDataPath)
                           .value_or(SkinSaveData{.curID = OLD_DEFAULT_SKIN, .ownIDs = {OLD_DEFAULT_SKIN}});
    return *skinSaveData;
}

void SkinStoreManager::SaveNewFace(Gender gender, const SkinDic& outfit) {
    CloakSaveData& record = Change();
    // The gender comes first: Wear looks the skin colour up in the catalogue of the record's
    // gender.
    record.gender = gender;
    for (auto& [part, name] : outfit) {
        record.Wear(part, name);
        record.AddOwned(part, name);
    }
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(gender))
        if (item.part == ShopPart::suit && item.isDefault) {
            record.suitSkinName = name;
            record.AddOwned(ShopPart::suit, name);
            break;
        }
    for (auto& [part, name] : GetUnderWearSkinDic(gender)) record.AddOwned(part, name);
}

void SkinStoreManager::SetCloseEnterStoreTur(bool mark) { Change().closeEnterStoreTur = mark; }

// ---- the catalogue ----

const CloakData* SkinStoreManager::Item(const std::string& name) { return SkinStoreResources::GetCloakData(Record().gender, name); }

SkinStoreManager::Items SkinStoreManager::GetAllCloakDatas(Gender gender, ShopPart part) const {
    Items listed;
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(gender)) {
        bool hidden = item.isSuit || (item.part == ShopPart::suit && item.isPayPackage && !ShowPayPackageSkin);
        if (item.part == part && !hidden) listed.push_back(&item);
    }
    return listed;
}

SkinStoreManager::Items SkinStoreManager::GetCloakDatas(ShopPart part, CloakRoomMode mode, CloakRoomOption option) {
    Items items;
    for (ShopPart each : part == ShopPart::all ? PartsOf(mode) : std::vector{part}) {
        if (option == CloakRoomOption::all) {
            std::ranges::copy(GetAllCloakDatas(Record().gender, each), std::back_inserter(items));
        } else if (auto* owned = Record().ownSkinsDic.Get(each)) {
            // Owned names that this catalogue doesn't know stay in the record but are left out of
            // the list, as are members of suits.
            for (const std::string& name : *owned)
                if (const CloakData* item = Item(name); item && !item->isSuit) items.push_back(item);
        }
    }
    return items;
}

SkinDic SkinStoreManager::GetDefaultPartSkinDic(Gender gender) {
    SkinDic outfit;
    // A default suit contributes its members, not itself. Where two defaults share a part, the one
    // later in the catalogue stays.
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(gender))
        if (item.isDefault) PutOn(outfit, gender, item);
    return outfit;
}

SkinDic SkinStoreManager::GetUnderWearSkinDic(Gender gender) {
    SkinDic outfit;
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(gender))
        if (item.isUnderwear) outfit[item.part] = name;
    return outfit;
}

SkinDic SkinStoreManager::BelowSuit(Gender gender) {
    using enum ShopPart;
    return {{shenti, GetUnderWearSkinName(gender, shenti)},
            {tun, GetUnderWearSkinName(gender, tun)},
            {xiezi, GetPartDefaultSkinName(gender, xiezi)}};
}

SkinDic SkinStoreManager::Wearable(Gender gender, const SkinDic& outfit) {
    SkinDic wearable = GetDefaultPartSkinDic(gender);
    for (auto& [part, name] : outfit) {
        // A name counts only under its own part: a hair name stored under shoes is passed over,
        // and the default shoes stay.
        const CloakData* item = SkinStoreResources::GetCloakData(gender, name);
        if (item && item->part == part && part != ShopPart::suit) wearable[part] = name;
    }
    return wearable;
}

const std::string& SkinStoreManager::SkinColorOf(Gender gender, const SkinDic& outfit) {
    // Static, since the result is a reference and must outlive the call.
    static const std::string none;
    const std::string* name = outfit.Get(ShopPart::skin_color);
    const CloakData* item = name ? SkinStoreResources::GetCloakData(gender, *name) : nullptr;
    return item ? item->color : none;
}

// ---- owning ----

CloakItemStatus SkinStoreManager::GetCloakItemStatus(const CloakData& item) {
    using enum CloakItemStatus;
    // The order decides: a worn item is reported as worn, not as owned, and an unowned one with
    // several marks by the first of sign, VIP package and pass.
    if (Record().Wears(item)) return wear;
    if (Owns(item.part, item.skinName)) return owned;
    return item.isSign ? sign : item.isPayPackage ? payPackage : item.isPass ? pass : noBuy;
}

SkinsCost SkinStoreManager::CaluSkinsCost(const SkinDic& items) {
    SkinsCost cost;
    for (auto& [part, name] : items) {
        const CloakData* item = Item(name);
        if (item && item->costType == CloakDataCostType::coin) cost.coin += item->costValue;
        if (item && item->costType == CloakDataCostType::diamond) cost.diamond += item->costValue;
    }
    return cost;
}

void SkinStoreManager::AddSkinToOwn(const CloakData& item) {
    Change().AddOwned(item.part, item.skinName);
    // For a suit this adds its members; for a single item it repeats the name just added, which
    // AddOwned ignores.
    for (auto& [part, name] : SinglesOf({{item.part, item.skinName}})) Change().AddOwned(part, name);
}

void SkinStoreManager::AddOwnSkins(const SkinDic& bought) {
    for (auto& [part, name] : bought) {
        const CloakData* item = Item(name);
        if (item && !item->isSign) AddSkinToOwn(*item);
        else Change().AddOwned(part, name);  // the members of the daily gift come with GetSignSkin
    }
}

void SkinStoreManager::AddTargetSkinToOwn(const std::function<bool(const CloakData&)>& test) {
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(Record().gender))
        if (test(item)) AddSkinToOwn(item);
}

void SkinStoreManager::GetSignSkin() { AddTargetSkinToOwn(&CloakData::isSign); }
void SkinStoreManager::AddPayPackageSkin() { AddTargetSkinToOwn(&CloakData::isPayPackage); }
void SkinStoreManager::AddPassSkin(int passLevel) {
    AddTargetSkinToOwn([=](const CloakData& item) { return item.isPass && item.passLv == passLevel; });
}

bool SkinStoreManager::SetFreeSkinToOwns(bool onlyCheck) {
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(Record().gender)) {
        // With free items A, owned, and B, not owned, the first call passes A, gives B and returns
        // false; the next finds nothing to give and returns true. With onlyCheck the loop stops at
        // A and changes nothing.
        if (!item.isFree) continue;
        if (onlyCheck) return Owns(item.part, name);
        if (Owns(item.part, name)) continue;
        Change().AddOwned(item.part, name);
        return false;
    }
    return true;
}

// ---- trying on ----

void SkinStoreManager::TryOn(const CloakData& item) {
    using enum ShopPart;
    Gender gender = Record().gender;
    if (item.part == suit) {
        tryOn_.suitSkinName = item.skinName;
        tryOn_.curSkinDic[xiezi] = GetPartDefaultSkinName(gender, xiezi);  // for a suit without shoes
    } else if ((item.part == shenti || item.part == tun) && !tryOn_.suitSkinName.empty()) {
        // A new top or bottom breaks the suit up: top, bottom and shoes are all reset, and then
        // PutOn sets the new piece. Trying on a skirt thus leaves the underwear top and the
        // default shoes. New hair or shoes leave the suit's name in place.
        tryOn_.suitSkinName.clear();
        for (auto& [part, name] : BelowSuit(gender)) tryOn_.curSkinDic[part] = name;
    }
    PutOn(tryOn_.curSkinDic, gender, item);
}

void SkinStoreManager::TryOnSkinsSyncToSaveSkins(bool checkOwn) {
    for (auto& [part, name] : tryOn_.curSkinDic)
        if (!checkOwn || IsFacePart(part) || Owns(part, name)) Change().Wear(part, name);
    Change().suitSkinName = tryOn_.suitSkinName;
}

bool SkinStoreManager::IsTryOnSameToSaveSkins() {
    return std::ranges::all_of(Record().curSkinDic, [&](auto& worn) {
        const std::string* tried = tryOn_.curSkinDic.Get(worn.first);
        return tried && *tried == worn.second;
    });
}

CloakSelectStatus SkinStoreManager::GetCloakSelectStatus() {
    using enum CloakSelectStatus;
    if (IsTryOnSameToSaveSkins()) return noChange;
    // Something to buy comes before the gifts: with an unowned top for coins and unowned shoes
    // from the pass, the answer is buy, and it turns to pass once the top is owned.
    if (!GetTryOnNoBuySkinNameDic(true).empty()) return buy;
    for (auto& [part, name] : tryOn_.curSkinDic) {
        const CloakData* item = Item(name);
        if (IsFacePart(part) || !item || Owns(part, name) || !item->IsOtherWaysGet()) continue;
        return item->isSign ? sign : item->isPayPackage ? payPackage : pass;
    }
    return wear;
}

SkinDic SkinStoreManager::GetTryOnNoBuySkinNameDic(bool ignoreSpecial) {
    SkinDic tried = tryOn_.curSkinDic, unpaid;
    // The suit joins as one item and its members are skipped below, so that it isn't charged for
    // twice.
    tried[ShopPart::suit] = tryOn_.suitSkinName;
    for (auto& [part, name] : tried) {
        const CloakData* item = Item(name);
        if (!item || IsFacePart(part) || item->isSuit || (ignoreSpecial && item->IsOtherWaysGet())) continue;
        if (!Owns(part, name)) unpaid[part] = name;
    }
    return unpaid;
}

std::vector<std::string> SkinStoreManager::GetTryOnFaceSkinNames() const {
    std::vector<std::string> names;
    for (auto& [part, name] : tryOn_.curSkinDic)
        if (IsFacePart(part)) names.push_back(name);
    return names;
}

// ---- after a purchase ----

SkinDic SkinStoreManager::SinglesOf(const SkinDic& items) {
    SkinDic singles;
    for (auto& [part, name] : items)
        if (const CloakData* item = Item(name)) PutOn(singles, Record().gender, *item);
    return singles;
}

// Where the try-on has given up the saved suit, no piece of that suit stays behind.
void SkinStoreManager::RecoverSuitToSingleton(CloakTryOnData& saved) {
    if (!tryOn_.suitSkinName.empty() || saved.suitSkinName.empty()) return;
    saved.suitSkinName.clear();
    for (auto& [part, below] : BelowSuit(Record().gender)) {
        // A saved piece is kept if it is a known single item and the piece tried on there is
        // owned; otherwise the part falls back. A suit's top thus becomes the underwear top, until
        // the caller puts new items over it.
        const CloakData* worn = Item(saved.curSkinDic[part]);
        if (!worn || worn->isSuit || !Owns(part, tryOn_.curSkinDic[part])) saved.curSkinDic[part] = below;
    }
}

SkinDic SkinStoreManager::WithOwnedTryOns(SkinDic bought) {
    for (auto& [part, name] : tryOn_.curSkinDic)
        if (!bought.contains(part) && Owns(part, name)) bought[part] = name;
    return bought;
}

SkinDic SkinStoreManager::LookWearing(const SkinDic& items) {
    // Copies just the outfit out of the record, so the preview leaves the saved one untouched. The
    // steps mirror WearSkins, except that ownership isn't asked for.
    CloakTryOnData look = Record();
    RecoverSuitToSingleton(look);
    for (auto& [part, name] : SinglesOf(items)) look.curSkinDic[part] = name;
    return look.curSkinDic;
}

void SkinStoreManager::WearSkins(const SkinDic& items) {
    CloakSaveData& record = Change();
    // Recovery has to come before the new items, or it could replace them with the pieces below a
    // suit. The suit's name is settled last: an unowned suit that is tried on leaves the saved
    // name alone.
    RecoverSuitToSingleton(record);
    for (auto& [part, name] : SinglesOf(items))
        if (Owns(part, name)) record.curSkinDic[part] = tryOn_.curSkinDic[part] = name;
    if (tryOn_.suitSkinName.empty() || Owns(ShopPart::suit, tryOn_.suitSkinName)) record.suitSkinName = tryOn_.suitSkinName;
}

}  // namespace dressup
