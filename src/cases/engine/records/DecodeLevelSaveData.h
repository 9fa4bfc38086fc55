#pragma once
#include <string>
#include <vector>

#include "cases/engine/records/DecodeClipData.h"

namespace cases {

// How far the player is in one case. Saved under "LevelProcessData_021". `triggers/SavedTriggers` fills `clipDatas`, and puts
// the things back as they say; all else is noted by what runs the case, in `panel/`.
struct DecodeLevelSaveData {
    int door_Entrance = -1, door_Exit = -1;                               // triggers: where one came in, which exit is in use
    int pass_Exit = -1;                                                   // the trigger that leads towards what lies off the screen
    std::vector<std::string> clueQCompleteList;                           // answered questions
    std::vector<std::string> pckItemList, clueItemList, suspectItemList;  // what was found
    std::vector<std::string> tipMarks;                                    // what hints need to know of it
    OrderedMap<std::string, std::vector<int>> tipStepMarksWithIDPair;     // by hint: the steps that are done
    std::vector<DecodeClipData> clipDatas;                                // every trigger of the scene
    bool showGuide = false;                                               // the goal was shown
    bool showDrama = false;                                               // the opening scene was played
    int curSubIndex = -1;                                                 // the room; -1: none yet
    DetectiveSkin detectiveSkin = DetectiveSkin::normal;
    bool freeze = false;  // lost by a wrong step: the next visit takes that back
    bool showMap = false;
    std::vector<std::string> mapUnLockIDs;   // rooms
    std::vector<int> dialogMark;             // triggers with such a mark
    OrderedMap<int, bool> doorOpenMarkPair;  // by trigger: open or locked
    CurTargetType curTargetCtrl = CurTargetType::Player;
    OrderedMap<CurTargetType, TargetSeatInfo> targetSeatPair{{CurTargetType::Player, {}}, {CurTargetType::Support, {}}};
    OrderedMap<std::string, int> tipStepPair;  // by hint: the step to begin with

    void ClearData() { *this = {}; }

    FIELDS(DecodeLevelSaveData, door_Entrance, door_Exit, pass_Exit, clueQCompleteList, pckItemList, clueItemList, suspectItemList,
           tipMarks, tipStepMarksWithIDPair, clipDatas, showGuide, showDrama, curSubIndex, detectiveSkin, freeze, showMap, mapUnLockIDs,
           dialogMark, doorOpenMarkPair, curTargetCtrl, targetSeatPair, tipStepPair)
};

class DecodeUtils {
public:
    // As the scene stands now. No Saved record: what changes in it until the scene is next gathered must not be written alone.
    static void SaveData(const DecodeLevelSaveData& record, const std::string& caseKey);
    static std::string KeyOf(const std::string& caseKey) { return "LevelProcessData_" + caseKey; }
};

}  // namespace cases
