#include "dressup/outfit/SkinStoreManager.h"

#include "dressup/outfit/SkinStoreResources.h"
#include "framework/base/FileUtils.h"

namespace dressup {
namespace {

constexpr int OLD_DEFAULT_SKIN = 10001;

std::vector<ShopPart> PartsOf(CloakRoomMode mode) {
    using enum ShopPart;
    return mode == CloakRoomMode::clothes ? std::vector{toufa, shenti, tun, xiezi, suit} : std::vector{lian, biaoqing};
}

const CloakData* ItemOn(Gender gender, ShopPart part, const std::string& name) {
    const CloakData* item = SkinStoreResources::GetCloakData(gender, name);
    return item && item->part == part ? item : nullptr;
}

// What is left on top, bottom and feet when a suit is taken off.
SkinDic BelowSuit(Gender gender) {
    using enum ShopPart;
    return {{shenti, SkinStoreManager::GetUnderWearSkinName(gender, shenti)},
            {tun, SkinStoreManager::GetUnderWearSkinName(gender, tun)},
            {xiezi, SkinStoreManager::GetPartDefaultSkinName(gender, xiezi)}};
}

}  // namespace

// ---- the records ----

bool CloakSaveData::Owns(ShopPart part, const std::string& name) const {
    auto* owned = ownSkinsDic.Get(part);
    return owned && std::ranges::count(*owned, name);
}

void CloakSaveData::AddOwned(ShopPart part, const std::string& name) {
    if (!IsFacePart(part) && !Owns(part, name)) ownSkinsDic[part].push_back(name);
}

void CloakSaveData::Wear(ShopPart part, const std::string& name) {
    curSkinDic[part] = name;
    const CloakData* item = part == ShopPart::skin_color ? SkinStoreResources::GetCloakData(gender, name) : nullptr;
    if (item) isBlack = item->isBlack;
}

// Another version of the catalogue may have written it. What is owned stays, known or not.
void CloakSaveData::AfterRead() {
    if (gender == Gender::none) return;
    for (auto& [part, names] : std::exchange(ownSkinsDic, CloakSaveData().ownSkinsDic))
        for (const std::string& name : names) AddOwned(part, name);
    SkinDic stored = std::exchange(curSkinDic, {});
    for (auto& [part, name] : SkinStoreManager::Wearable(gender, stored)) {
        if (name != stored[part]) AddOwned(part, name);
        Wear(part, name);
    }
    for (auto& [part, name] : BelowSuit(gender)) AddOwned(part, name);
    if (!ItemOn(gender, ShopPart::suit, suitSkinName)) suitSkinName.clear();
}

const SkinSaveData& SkinStoreManager::OldSaved() {
    if (!skinSaveData)
        skinSaveData = FileUtils::ReadData<SkinSaveData>(Common::DetectiveSkinSaveDataPath)
                           .value_or(SkinSaveData{.curID = OLD_DEFAULT_SKIN, .ownIDs = {OLD_DEFAULT_SKIN}});
    return *skinSaveData;
}

void SkinStoreManager::SaveNewFace(Gender gender, const SkinDic& outfit) {
    CloakSaveData& record = Change();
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
            for (const std::string& name : *owned)
                if (const CloakData* item = Item(name); item && !item->isSuit) items.push_back(item);
        }
    }
    return items;
}

SkinDic SkinStoreManager::GetDefaultPartSkinDic(Gender gender) {
    SkinDic outfit;
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(gender)) {
        if (!item.isDefault) continue;
        if (item.part != ShopPart::suit) outfit[item.part] = name;
        for (const std::string& memberName : item.suitSkinNames)
            if (const CloakData* member = SkinStoreResources::GetCloakData(gender, memberName)) outfit[member->part] = memberName;
    }
    return outfit;
}

SkinDic SkinStoreManager::GetUnderWearSkinDic(Gender gender) {
    SkinDic outfit;
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(gender))
        if (item.isUnderwear) outfit[item.part] = name;
    return outfit;
}

SkinDic SkinStoreManager::Wearable(Gender gender, const SkinDic& outfit) {
    SkinDic wearable = GetDefaultPartSkinDic(gender);
    for (auto& [part, name] : outfit)
        if (part != ShopPart::suit && ItemOn(gender, part, name)) wearable[part] = name;
    return wearable;
}

const std::string& SkinStoreManager::SkinColorOf(Gender gender, const SkinDic& outfit) {
    static const std::string none;
    const std::string* name = outfit.Get(ShopPart::skin_color);
    const CloakData* item = name ? SkinStoreResources::GetCloakData(gender, *name) : nullptr;
    return item ? item->color : none;
}

// ---- owning ----

CloakItemStatus SkinStoreManager::GetCloakItemStatus(const CloakData& item) {
    using enum CloakItemStatus;
    if (CloakTryOnData{Record().curSkinDic, Record().suitSkinName}.Wears(item)) return wear;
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

// Each suit gives way to its members, under their own parts.
SkinDic SkinStoreManager::WithSuitMembers(const SkinDic& items) {
    SkinDic singles;
    for (auto& [part, name] : items) {
        const CloakData* item = Item(name);
        if (!item) continue;
        if (part != ShopPart::suit) singles[part] = name;
        for (const std::string& memberName : item->suitSkinNames)
            if (const CloakData* member = Item(memberName)) singles[member->part] = memberName;
    }
    return singles;
}

void SkinStoreManager::AddOwnSkins(const SkinDic& bought) {
    for (auto& [part, name] : bought) {
        Change().AddOwned(part, name);
        if (const CloakData* item = Item(name); item && !item->isSign)
            for (auto& [memberPart, member] : WithSuitMembers({{part, name}})) Change().AddOwned(memberPart, member);
    }
}

void SkinStoreManager::AddTargetSkinToOwn(const std::function<bool(const CloakData&)>& test) {
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(Record().gender)) {
        if (!test(item)) continue;
        Change().AddOwned(item.part, name);
        for (auto& [part, member] : WithSuitMembers({{item.part, name}})) Change().AddOwned(part, member);
    }
}

void SkinStoreManager::GetSignSkin() { AddTargetSkinToOwn(&CloakData::isSign); }
void SkinStoreManager::AddPayPackageSkin() { AddTargetSkinToOwn(&CloakData::isPayPackage); }
void SkinStoreManager::AddPassSkin(int passLevel) {
    AddTargetSkinToOwn([=](const CloakData& item) { return item.isPass && item.passLv == passLevel; });
}

bool SkinStoreManager::SetFreeSkinToOwns(bool onlyCheck) {
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(Record().gender)) {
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
    bool isSuit = item.part == ShopPart::suit;
    bool breaksSuit = (item.part == ShopPart::shenti || item.part == ShopPart::tun) && !tryOn_.suitSkinName.empty();
    for (auto& [part, name] : BelowSuit(Record().gender))
        if (breaksSuit || (isSuit && part == ShopPart::xiezi)) tryOn_.curSkinDic[part] = name;
    if (isSuit || breaksSuit) tryOn_.suitSkinName = isSuit ? item.skinName : "";
    for (auto& [part, name] : WithSuitMembers({{item.part, item.skinName}})) tryOn_.curSkinDic[part] = name;
}

void SkinStoreManager::SaveSkinsSyncToTryOnSkins() { tryOn_ = {Record().curSkinDic, Record().suitSkinName}; }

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

// Where the try-on has given up the saved suit, no piece of that suit stays behind.
void SkinStoreManager::RecoverSuitToSingleton(SkinDic& outfit, std::string& suit) {
    if (!tryOn_.suitSkinName.empty() || suit.empty()) return;
    suit.clear();
    for (auto& [part, below] : BelowSuit(Record().gender)) {
        const CloakData* worn = Item(outfit[part]);
        if (!worn || worn->isSuit || !Owns(part, tryOn_.curSkinDic[part])) outfit[part] = below;
    }
}

SkinDic SkinStoreManager::WithOwnedTryOns(SkinDic bought) {
    for (auto& [part, name] : tryOn_.curSkinDic)
        if (!bought.contains(part) && Owns(part, name)) bought[part] = name;
    return bought;
}

SkinDic SkinStoreManager::LookWearing(const SkinDic& items) {
    CloakSaveData copy = Record();
    RecoverSuitToSingleton(copy.curSkinDic, copy.suitSkinName);
    for (auto& [part, name] : WithSuitMembers(items)) copy.curSkinDic[part] = name;
    return copy.curSkinDic;
}

void SkinStoreManager::WearSkins(const SkinDic& items) {
    CloakSaveData& record = Change();
    RecoverSuitToSingleton(record.curSkinDic, record.suitSkinName);
    for (auto& [part, name] : WithSuitMembers(items))
        if (Owns(part, name)) record.curSkinDic[part] = tryOn_.curSkinDic[part] = name;
    if (tryOn_.suitSkinName.empty() || Owns(ShopPart::suit, tryOn_.suitSkinName)) record.suitSkinName = tryOn_.suitSkinName;
}

}  // namespace dressup
