/*
 * Holds the catalogue rows of the old skins and the player's record of them. The owned ids are
 * matched with the rows' IDs, and a row's cost then tells what it is worth in diamonds. The record
 * can also turn a skin's attributes into a speed factor.
 */
#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "engine/base/Fields.h"

// Earlier versions of the game sold whole skins. What is left of them serves to make up for those that a player owned.
namespace dressup {

enum class SkinDataAttrType { energyLimit, energyRecover, offlineTime, offlineGold, moveSpeed };
ENUM_NAMES(SkinDataAttrType, energyLimit, energyRecover, offlineTime, offlineGold, moveSpeed)
enum class SkinDataCostType { original, diamond, sign, coin };
ENUM_NAMES(SkinDataCostType, original, diamond, sign, coin)

struct SkinDataAttr {
    SkinDataAttrType type = SkinDataAttrType::energyLimit;
    int value = 0;
    bool percent = false;

    // A value of 5 gives "+5%" with percent and "+5" without.
    std::string FormatValue() const { return "+" + std::to_string(value) + (percent ? "%" : ""); }
    FIELDS(SkinDataAttr, type, value, percent)
};

struct SkinData {
    int ID = 0;
    SkinDataCostType costType = SkinDataCostType::original;
    // In the currency of costType. Compensation uses it for diamond skins alone, since a coin skin
    // brings a fixed sum.
    int costValue = 0;
    bool isDefault = false, isTrial = false;
    std::string skinName, storeAssetName, levelAssetName, previewImageName, settingIcon, cashierName, levelHeadName;
    std::vector<SkinDataAttr> attributes;

    FIELDS(SkinData, ID, costType, costValue, isDefault, isTrial, skinName, storeAssetName, levelAssetName, previewImageName, settingIcon,
           cashierName, levelHeadName, attributes)
};

// Read from "DetectiveSkinSaveData", never written.
struct SkinSaveData {
    int curID = 0;
    std::vector<int> ownIDs;
    bool isTrialing = false, storeRedMark = false, levelListTrialMark = false, skinStoreTrialMark = false, openTrialMark = false,
         closeTrialMark = false, trialComplete = false;
    int trialEndMark = 0, trialEndCount = 0, trialEndRewardLvs = 0;
    float moveSpeed = 1;

    void SetMoveSpeed(const std::vector<SkinDataAttr>& attributes) {
        // The first moveSpeed attribute decides; further ones are not added. Its value counts in
        // hundredths: 20 gives 1 + 20 * 0.01 = 1.2. Without such an attribute the factor goes back
        // to 1.
        auto speed = std::ranges::find(attributes, SkinDataAttrType::moveSpeed, &SkinDataAttr::type);
        moveSpeed = speed == attributes.end() ? 1 : 1 + speed->value * 0.01f;
    }

    FIELDS(SkinSaveData, curID, ownIDs, isTrialing, storeRedMark, levelListTrialMark, skinStoreTrialMark, openTrialMark, closeTrialMark,
           trialComplete, trialEndMark, trialEndCount, trialEndRewardLvs, moveSpeed)
};

}  // namespace dressup
