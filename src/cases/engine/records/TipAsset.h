#pragma once
#include <string>
#include <vector>

#include "cases/engine/records/TriggerEnums.h"

namespace cases {

enum class TipType {
    pass = -1,  // on the way to a place that isn't in view
    none,
    seat,  // walk there
    text,
    highLight,  // use this
    skip,       // a text that offers to skip a puzzle
    contents    // texts and pictures
};
ENUM_NAMES(TipType, pass, none, seat, text, highLight, skip, contents)

// One step of a hint. A thing in the scene is named by its trigger's id, or by its search key.
struct TipInfo {
    int stepIndex = 0;
    TipType tipType = TipType::none;
    bool stayThisStep = false;  // a text that waits until the player has done what it says
    std::string textKey;
    std::vector<std::string> contents;  // "P-name" is a picture of the case; everything else stands for the text
    std::string tipKey;
    int triggerID = 0;
    FIELDS(TipInfo, stepIndex, tipType, stayThisStep, textKey, contents, tipKey, triggerID)
};

struct TipEntityAsset {
    std::string id;
    std::string closeMark;                                // the mark that ends it
    CurTargetType curTargetType = CurTargetType::Player;  // whose it is
    std::string focusKey;                                 // the close-up that it belongs to
    int tipStep = 0;                                      // where it begins in that close-up
    int sceneID = 0;                                      // its room
    bool customExitDoor = false;
    int customExitDoorKey = 0;  // the way there, when it isn't the room's own
    bool isLock = false;        // comes only once all of these marks are set
    std::vector<std::string> keyMarks;
    std::vector<TipInfo> tipInfos;

    const TipInfo* GetFirstSeatInfo() const;
    FIELDS(TipEntityAsset, id, closeMark, curTargetType, focusKey, tipStep, sceneID, customExitDoor, customExitDoorKey, isLock, keyMarks,
           tipInfos)
};

// A door that leads towards a hint in another room.
struct ExitDoorInfo {
    std::string key;
    int triggerID = 0;
    bool openFocus = false;  // it is inside a close-up, which this opens
    std::string focusItemKey;
    int focusItemID = 0;
    FIELDS(ExitDoorInfo, key, triggerID, openFocus, focusItemKey, focusItemID)
};

struct ExitDoorAsset {
    int key = -1;                     // a room; -1: its place in the list
    std::vector<ExitDoorInfo> infos;  // the first one that is there
    FIELDS(ExitDoorAsset, key, infos)
};

// The hints of a case: the first one that fits is given.
struct TipAsset {
    bool multiLevels = false;  // they lie in several rooms
    std::vector<ExitDoorAsset> exitDoors;
    bool scrollScene = false;  // the scene is larger than what is in view
    std::vector<TipEntityAsset> Tips;

    OrderedMap<int, const ExitDoorAsset*> GetAllExitDoors() const;
    void AfterRead();  // numbers the steps and doors
    FIELDS(TipAsset, multiLevels, exitDoors, scrollScene, Tips)
};

enum class DecodeTipStatus { normal, tip, switchRole };  // none; one is shown; the player must change to the other figure first

// Shared by the case and its map.
struct DecodeTipInfo {
    DecodeTipStatus status = DecodeTipStatus::normal;
    int targetSceneID = -1;  // the room that the player is led to
    void Clear() { *this = {}; }
};

}  // namespace cases
