#pragma once
#include <memory>
#include <string>
#include <vector>

#include "cases/engine/records/LevelConfigAsset.h"

namespace cases {

enum class ClueQAType { death, lie, lethal, motive, key };
ENUM_NAMES(ClueQAType, death, lie, lethal, motive, key)

// One question of a murder case. Its text key names it everywhere.
struct QAAssetData {
    ClueQAType QAType = ClueQAType::death;
    std::string QdetailKey;
    std::string winGuide;            // the text that explains the answer
    std::vector<std::string> AKeys;  // the clues that answer it
    FIELDS(QAAssetData, QAType, QdetailKey, winGuide, AKeys)
};

enum class EEnding { prison, stage };
ENUM_NAMES(EEnding, prison, stage)

struct InterrogateAssetData {
    std::string key;  // of the suspect: names texts and templates
    FIELDS(InterrogateAssetData, key)
};

// How a murder case is solved: its questions, its suspects, its culprits.
struct InterrogateAsset {
    EEnding ending = EEnding::prison;
    std::vector<std::string> targetKey;       // the culprits
    int clues = 0;                            // so many make the sorting ready
    std::vector<InterrogateAssetData> datas;  // all suspects, in line-up order
    std::vector<std::string> passerbyKeys;    // those who never stand there
    std::vector<QAAssetData> QADatas;
    FIELDS(InterrogateAsset, ending, targetKey, clues, datas, passerbyKeys, QADatas)
};

// Opens the accusation.
struct InterrogateCommand {
    std::shared_ptr<const InterrogateAsset> asset;
    std::shared_ptr<LevelConfigAssetData> lvConfig;
    std::vector<std::string> clues, suspects;
};

// The goals of a case that has several.
struct MultiTargetAsset {
    std::vector<std::string> tarList;  // clues
    FIELDS(MultiTargetAsset, tarList)
};

}  // namespace cases
