#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/OrderedMap.h"

// The catalogue of clothes, as content/SkinResources/Config has it. tools/art/wardrobe.py writes the tables.
namespace dressup {

enum class Gender { none = -1, man, woman };  // none: no detective has been made yet
ENUM_NAMES(Gender, none, man, woman)

enum class ShopPart {
    lian,      // the face's shape
    toufa,     // hair
    biaoqing,  // expression
    shenti,    // top
    tun,       // trousers, skirts
    xiezi,     // shoes
    skin_color,
    suit,
    all  // only selects every part of a list
};
ENUM_NAMES(ShopPart, lian, toufa, biaoqing, shenti, tun, xiezi, skin_color, suit, all)

// These are chosen, never bought or owned one by one.
constexpr bool IsFacePart(ShopPart part) { return part == ShopPart::lian || part == ShopPart::biaoqing || part == ShopPart::skin_color; }

using SkinDic = OrderedMap<ShopPart, std::string>;  // an item's name for each part

enum class CloakDataCostType { original, diamond, coin };  // original: it has no price
ENUM_NAMES(CloakDataCostType, original, diamond, coin)

// How an item's picture is scaled and moved to fill a cell.
struct SkinPartAdjustModel {
    float scale = 1, x = 0, y = 0;
    FIELDS(SkinPartAdjustModel, scale, x, y)
};

// One item. Its name is unique among those of a gender.
struct CloakData {
    std::string skinName;
    bool isDefault = false;
    bool isSuit = false;       // a member of a suit: never listed or sold by itself
    bool isUnderwear = false;  // what is left on its part when a suit is taken off
    ShopPart part = ShopPart::lian;
    std::vector<std::string> units;  // the PartModels that show it
    CloakDataCostType costType = CloakDataCostType::original;
    std::string color, storeColor;  // of a skin colour: on the figure, and on its swatch
    int costValue = 0;
    std::vector<std::string> suitSkinNames;  // of a suit: its members
    bool isBlack = false;                    // of a skin colour: a dark one
    bool isFree = false;                     // the gift of the first guided visit
    bool isSign = false, isPayPackage = false, isPass = false;
    int passLv = 0;
    std::optional<SkinPartAdjustModel> shopAdjust, buyAdjust;

    // It can't be bought: the daily sign-in, the VIP package or the battle pass gives it.
    bool IsOtherWaysGet() const { return isSign || isPayPackage || isPass; }

    FIELDS(CloakData, skinName, isDefault, isSuit, isUnderwear, part, units, costType, color, storeColor, costValue, suitSkinNames, isBlack,
           isFree, isSign, isPayPackage, isPass, passLv, shopAdjust, buyAdjust)
};

}  // namespace dressup
