#pragma once
#include <memory>
#include <string>

#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/TipAsset.h"

namespace cases {

// Picks the hint that helps the player most: for the open close-up, else for the room, else for the case.
class TipCtrl {
public:
    void Init(std::shared_ptr<const DecodeLevelSaveData> saved, std::shared_ptr<const TipAsset> asset);
    // nullptr when none fits.
    const TipEntityAsset* PopTip(const std::string& focusKey, int room) const;

private:
    bool Fits(const TipEntityAsset& hint) const;

    std::shared_ptr<const DecodeLevelSaveData> CurLevelSaveData;
    std::shared_ptr<const TipAsset> TipAsset_;
};

}  // namespace cases
