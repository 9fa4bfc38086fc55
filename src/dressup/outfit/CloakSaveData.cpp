/*
 * Answers what an outfit wears and what the record owns, and mends a record after it was read.
 * Additions go through AddOwned, so no name is owned twice under a part, and Wear also refreshes
 * the dark-skin mark. AfterRead relies on both to rebuild the lists.
 */
#include "dressup/outfit/CloakSaveData.h"

#include <algorithm>

#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/SkinStoreResources.h"

namespace dressup {

bool CloakTryOnData::Wears(const CloakData& item) const {
    const std::string* worn = item.part == ShopPart::suit ? &suitSkinName : curSkinDic.Get(item.part);
    return worn && *worn == item.skinName;
}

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
    // The lists go back to their initial state and are refilled name by name, which drops
    // duplicates and face parts.
    for (auto& [part, names] : std::exchange(ownSkinsDic, CloakSaveData().ownSkinsDic))
        for (const std::string& name : names) AddOwned(part, name);
    SkinDic stored = std::exchange(curSkinDic, {});
    for (auto& [part, name] : SkinStoreManager::Wearable(gender, stored)) {
        // A default that replaces a missing or unknown name becomes owned, or the detective would
        // wear something they don't own.
        if (name != stored[part]) AddOwned(part, name);
        Wear(part, name);
    }
    for (auto& [part, name] : SkinStoreManager::BelowSuit(gender)) AddOwned(part, name);
    const CloakData* suit = SkinStoreResources::GetCloakData(gender, suitSkinName);
    if (!suit || suit->part != ShopPart::suit) suitSkinName.clear();
}

}  // namespace dressup
