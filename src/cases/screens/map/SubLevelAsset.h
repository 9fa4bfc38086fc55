#pragma once
#include <string>
#include <vector>

#include "engine/assets/Picture.h"
#include "engine/base/Fields.h"
#include "engine/base/Math.h"

namespace cases {

// A place on the map of a case that has several rooms.
struct SubLevelAssetData {
    std::string levelID;                     // the room's number
    std::vector<std::string> tipsRelateIDs;  // rooms that one reaches through this one
    bool isLock = false;                     // until the case opens it
    Vec2 position;
    Picture stamp;
    FIELDS(SubLevelAssetData, levelID, tipsRelateIDs, isLock, position, stamp)
};

struct SubLevelAsset {
    std::vector<SubLevelAssetData> subLvDatas;
    FIELDS(SubLevelAsset, subLvDatas)
};

}  // namespace cases
