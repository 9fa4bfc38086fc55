/*
 * Numbers the doors and steps of hints after reading, and looks them up. AfterRead must come
 * before GetAllExitDoors, or all doors still at -1 would share one entry.
 */
#include "cases/engine/records/TipAsset.h"

#include <algorithm>

namespace cases {

const TipInfo* TipEntityAsset::GetFirstSeatInfo() const {
    auto seat = std::find_if(tipInfos.begin(), tipInfos.end(), [](auto& step) { return step.tipType == TipType::seat; });
    return seat == tipInfos.end() ? nullptr : &*seat;
}

OrderedMap<int, const ExitDoorAsset*> TipAsset::GetAllExitDoors() const {
    OrderedMap<int, const ExitDoorAsset*> doors;
    // These point into exitDoors, so they hold only while that list stays unchanged.
    for (const ExitDoorAsset& door : exitDoors) doors[door.key] = &door;
    return doors;
}

void TipAsset::AfterRead() {
    // Keys of -1, 7, -1 become 0, 7, 2.
    for (size_t i = 0; i < exitDoors.size(); ++i)
        if (exitDoors[i].key == -1) exitDoors[i].key = static_cast<int>(i);
    for (TipEntityAsset& hint : Tips)
        for (size_t i = 0; i < hint.tipInfos.size(); ++i) hint.tipInfos[i].stepIndex = static_cast<int>(i);
}

}  // namespace cases
