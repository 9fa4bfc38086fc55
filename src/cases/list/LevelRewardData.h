#pragma once
#include <vector>

#include "engine/base/OrderedMap.h"
#include "framework/base/Goods.h"

namespace cases {

// A treasure box: comes after so many more solved cases.
struct LevelRewardData {
    int id = 0, levelNum = 0;
    bool isLimit = false;
    OrderedMap<LevelRewardType, int> reward1, reward2, reward3;
    FIELDS(LevelRewardData, id, levelNum, isLimit, reward1, reward2, reward3)
};

using LevelRewardList = std::vector<LevelRewardData>;

// Progress that an update of the game takes back.
struct LevelDataClearInfo {
    int version = 0;
    bool all = false;
    std::vector<std::string> levelIDs;
    FIELDS(LevelDataClearInfo, version, all, levelIDs)
};

struct LevelDataClearAsset {
    std::vector<LevelDataClearInfo> levelDataClearInfo;
    FIELDS(LevelDataClearAsset, levelDataClearInfo)
};

}  // namespace cases
