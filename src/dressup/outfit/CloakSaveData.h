#pragma once
#include "dressup/outfit/CloakData.h"

namespace dressup {

// An outfit: one that is tried on, or the one that is worn. The members of its suit stand in the list under their own parts.
struct CloakTryOnData {
    SkinDic curSkinDic;
    std::string suitSkinName;  // empty without a suit

    bool Wears(const CloakData& item) const;
};

// Who the detective is, and what they wear and own. Saved under "CloakSaveDataPath".
struct CloakSaveData : CloakTryOnData {
    Gender gender = Gender::none;
    OrderedMap<ShopPart, std::vector<std::string>> ownSkinsDic{{ShopPart::suit, {}}};
    bool isBlack = false;             // the skin colour is a dark one
    bool closeEnterStoreTur = false;  // the guide has sent the player to the dressing room, where the free item waits

    bool Owns(ShopPart part, const std::string& name) const;
    void AddOwned(ShopPart part, const std::string& name);  // once; nobody has to own a face
    void Wear(ShopPart part, const std::string& name);

    void AfterRead();
    FIELDS(CloakSaveData, gender, curSkinDic, ownSkinsDic, suitSkinName, isBlack, closeEnterStoreTur)
};

}  // namespace dressup
