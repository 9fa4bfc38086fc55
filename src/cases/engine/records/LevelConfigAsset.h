#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Picture.h"
#include "engine/base/Fields.h"

namespace cases {

enum class LevelType { Decode, TAVG };  // a scene to search, or a chat
ENUM_NAMES(LevelType, Decode, TAVG)

// What a designer says of one case. Its key names its folder, its texts and its save.
struct LevelConfigAssetData {
    LevelType type = LevelType::Decode;
    bool murder = false;  // read by nothing: the list that holds a case decides
    Picture murderMask;   // behind its cell in the murder list
    std::string key;
    bool timeLimit = false;
    int timeLimitValue = 0;    // seconds
    int coin = 0;              // paid once
    int diamond = 0;           // read by nothing
    int unlockCost = 0;        // energy
    bool supportMode = false;  // a second figure takes part
    bool multiple = false;     // has several rooms
    int enterSubLevel = 0;     // the first one; below 0: the player picks it on the map
    bool hasMap = false, showMap = false;
    bool clue = false;         // ends with an accusation
    bool multiTarget = false;  // has several goals
    Picture stamp, targetStamp;

    FIELDS(LevelConfigAssetData, type, murder, murderMask, key, timeLimit, timeLimitValue, coin, diamond, unlockCost, supportMode, multiple,
           enterSubLevel, hasMap, showMap, clue, multiTarget, stamp, targetStamp)
};

struct LevelChapterData {
    std::string key;  // "00"; also of its pack and its texts
    Picture logoSprite;
    std::vector<std::shared_ptr<LevelConfigAssetData>> datas;
    FIELDS(LevelChapterData, key, logoSprite, datas)
};

struct MurderChapterData {
    std::string unlockKey;  // the normal case that opens the murder list
    std::vector<std::shared_ptr<LevelConfigAssetData>> Datas;
    FIELDS(MurderChapterData, unlockKey, Datas)
};

// All cases of the game, in their order.
struct LevelConfigAsset {
    std::vector<LevelChapterData> chapters;
    MurderChapterData murderData;
    FIELDS(LevelConfigAsset, chapters, murderData)
};

}  // namespace cases
