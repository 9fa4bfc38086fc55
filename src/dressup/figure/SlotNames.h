#pragma once
#include <string>

#include "dressup/outfit/CloakData.h"
#include "dressup/outfit/PartModel.h"

// Where an item's picture goes: in a skeleton, and in a still figure. tools/art/rig.py explains the words.
namespace dressup {

struct SlotAndKey {
    std::string slot, key;
    bool operator==(const SlotAndKey&) const = default;
};
// In the skeleton that walks through the cases, for an item that is worn as `worn`.
SlotAndKey LevelSlotOf(ShopPart worn, PartEnum part, const SkinSlot& picture);

// The item's skin in the skeleton of the dressing room: "shangyi/shangyi_01".
std::string GetFullSkinName(ShopPart part, const std::string& item);

// Under which a layout has the picture's place.
std::string GetSkinUnitImageKey(ViewEnum view, PartEnum part, int layer);

// The lowest lies in front; what the table lacks lies behind everything.
int GetSkinUnitIndex(const std::string& postureKey, bool isBody, PartEnum part, int layer);

}  // namespace dressup
