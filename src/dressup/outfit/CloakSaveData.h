#pragma once
#include "dressup/outfit/CloakData.h"

namespace dressup {

// Who the detective is, and what they wear and own. Saved under "CloakSaveDataPath".
struct CloakSaveData {
    Gender gender = Gender::none;
    SkinDic curSkinDic;  // a suit's members stand here under their own parts
    OrderedMap<ShopPart, std::vector<std::string>> ownSkinsDic{{ShopPart::suit, {}}};
    std::string suitSkinName;
    bool isBlack = false;
    bool closeEnterStoreTur = false;  // the guide has sent the player to the dressing room, where the free item waits

    bool Owns(ShopPart part, const std::string& name) const;
    void AddOwned(ShopPart part, const std::string& name);  // once; nobody has to own a face
    void Wear(ShopPart part, const std::string& name);

    void AfterRead();
    FIELDS(CloakSaveData, gender, curSkinDic, ownSkinsDic, suitSkinName, isBlack, closeEnterStoreTur)
};

// An outfit that is being tried on. Never saved.
struct CloakTryOnData {
    SkinDic curSkinDic;
    std::string suitSkinName;

    bool Wears(const CloakData& item) const {
        const std::string* worn = item.part == ShopPart::suit ? &suitSkinName : curSkinDic.Get(item.part);
        return worn && *worn == item.skinName;
    }
};

}  // namespace dressup
