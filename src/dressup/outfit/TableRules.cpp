// What the content check holds the wardrobe's tables to.
#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/SkinStoreResources.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "framework/assets/ContentRules.h"

namespace dressup {

namespace {

// The address only tells whose table is being checked; the items themselves come from the store.
// The slash in the test matters: without it, a longer file name that merely ends in ManCloakData
// would count as the man's.
void EveryItemCanBeWorn(const std::string& address) {
    using enum ShopPart;
    Gender gender = address.ends_with("/ManCloakData") ? Gender::man : Gender::woman;
    // Parts outside this list, such as suit, may go without a default.
    for (ShopPart part : {lian, toufa, biaoqing, shenti, tun, xiezi, skin_color})
        if (SkinStoreManager::GetPartDefaultSkinName(gender, part).empty()) Log::Error("There is no default for " + NameOf(part));
    for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(gender)) {
        for (const std::string& unit : item.units)
            if (!SkinStoreResources::GetPartModel(gender, unit)) Log::Error("There is no unit " + unit);
        // Members are looked up under the suit's own gender, so a name that only the other
        // gender's table has counts as missing.
        for (const std::string& memberName : item.suitSkinNames) {
            const CloakData* member = SkinStoreResources::GetCloakData(gender, memberName);
            if (!member) Log::Error("There is no item " + memberName);
            // Or the dressing room would offer to wear a suit that the player doesn't own.
            else if (member->IsOtherWaysGet() != item.IsOtherWaysGet()) Log::Error("It must be come by as its suit is: " + memberName);
        }
    }
}

}  // namespace

// The content rule below repeats this pattern, so a clothes table is both read as CloakData and
// held to the rule.
TABLE("SkinResources/Config/*CloakData", std::vector<CloakData>)
TABLE("SkinResources/Config/*AllSkinPartsConfig", std::vector<PartModel>)
TABLE("SkinResources/Config/*Image*Config", OrderedMap<std::string, SkinImageInfo>)
TABLE("SkinResources/Config/SkinUnitIndex", std::vector<SkinUnitIndexModel>)
TABLE("SkinResources/Config/SkinData", std::vector<SkinData>)
CONTENT_RULE("SkinResources/Config/*CloakData", &EveryItemCanBeWorn)

}  // namespace dressup
