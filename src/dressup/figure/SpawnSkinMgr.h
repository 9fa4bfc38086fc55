#pragma once
#include <set>

#include "dressup/outfit/CloakData.h"
#include "engine/skeleton/Skin.h"

class Skeleton;

namespace dressup {

// What a case can do to the detective.
struct Variant {
    bool hiding = false;  // nothing is seen but the clothes
    bool zombie = false;
};

// Dresses the figure that walks through cases, comics and the travel house: a bare skeleton, picture by picture. The figure
// owns the result and its texture, so any number can be seen at once, and none needs letting go.
class SpawnSkinMgr {
public:
    // An empty outfit leaves the skeleton's own skin.
    static void Replace(Skeleton& figure, Gender gender, const SkinDic& outfit, Variant variant = {});

private:
    SpawnSkinMgr(const SkeletonData& data, Gender gender, Color skinColor, Variant variant);
    void PutOn(ShopPart worn, const CloakData& item);
    void SetNewAttachment(const std::string& slot, const std::string& key, Picture picture);
    void FinishOtherSlots();
    void BlankMoods();
    Color TintOf(const std::string& slot) const;

    const SkeletonData& data;
    Gender gender;
    Color skinColor;
    Variant variant;
    Skin baseSkin, customSkin{"Custom"};
    std::set<std::string> replaced;
};

}  // namespace dressup
