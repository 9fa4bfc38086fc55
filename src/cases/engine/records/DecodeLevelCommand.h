#pragma once
#include <memory>
#include <string>

#include "cases/engine/records/LevelConfigAsset.h"
#include "cases/engine/records/LevelListData.h"

namespace cases {

// Enters a case. Handed around as a shared_ptr: everybody sees the room that was chosen.
struct DecodeLevelCommand {
    std::string chapterID;
    std::shared_ptr<LevelConfigAssetData> curLvConfigAsset;
    std::shared_ptr<cases::LevelListData> LevelListData;
    int subLevelIndex = -1;  // the room; -1: as it was saved
    bool restart = false;    // what was saved of the case is forgotten
};

}  // namespace cases
