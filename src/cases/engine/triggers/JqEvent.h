#pragma once
#include "cases/engine/triggers/AdditionAction.h"
#include "cases/engine/triggers/ConditionTrigger.h"
#include "cases/engine/triggers/Motion.h"
#include "engine/sound/SoundClip.h"

namespace cases {

struct GyroValue {
    Axis axis = Axis::X;
    float valueMax = 1, valueMin = -1;
    FIELDS(GyroValue, axis, valueMax, valueMin)
};
struct Erasure {
    ErasureDir dir = ErasureDir::None;
    float disLimit = 50, offTime = 0.02f;
    FIELDS(Erasure, dir, disLimit, offTime)
};

// What a clause answers, under which conditions, and what then happens. The fields after `actionType` are for the actions
// named beside them.
struct JqEvent {
    std::string descript;  // the author's note
    ActionType actionType = ActionType::None;
    int clickCount = 1;  // Click
    float clickInterval = 0.2f;
    SoundClip clickSoundClip;
    float waitTime = 3;    // WaitTime
    float slideDis = 100;  // Slide
    Direction slideDir = Direction::Left;
    int fingers = 2;   // MultiFinger
    float sDis = 100;  // MultiSlide
    Direction sDir = Direction::Left;
    int slideFingers = 2;
    int multiPressFingers = 2;                   // MultiPress
    float USpeed = 1, VSpeed = 1;                // UVScroll
    GyroValue gyroPro;                           // Gyroscope
    std::string packItemTag;                     // PckItem
    std::vector<Motion> does;                    //   what the item does there, in the player's sight
    std::string tarHintID;                       // OnHintSkip
    NativeKey nativeKey = NativeKey::soundPlus;  // NativeKeyDown
    Axis checkAxis = Axis::X;                    // GyroAttitude
    float gyroFactor = 0.02f;
    bool reversal = false;                            // Rotate
    Erasure erasure;                                  // Erasure
    Optional<JqTrigger> addDragMove;                  //   it follows the finger that rubs
    std::string dialogAssetKey;                       // Dialog_EffectCall
    CurTargetType curTarget = CurTargetType::Player;  // OnSwitchRole
    std::vector<OneOf<ConditionTrigger>> conditions;
    std::vector<OneOf<AdditionAction>> additionActions;  // MultiSlide, DoubleFingerZoom, GyroAttitude, Rotate, Erasure
    TriggerResults results;

    // Its own, and those of the groups in its conditions.
    GroupResults AllResults() {
        GroupResults all{&results};
        for (auto& condition : conditions) condition->AddResults(all);
        return all;
    }

    static constexpr std::string_view NAMED_BY = "actionType";
    FIELDS(JqEvent, descript, actionType, clickCount, clickInterval, clickSoundClip, waitTime, slideDis, slideDir, fingers, sDis, sDir,
           slideFingers, multiPressFingers, USpeed, VSpeed, gyroPro, packItemTag, does, tarHintID, nativeKey, checkAxis, gyroFactor,
           reversal, erasure, addDragMove, dialogAssetKey, curTarget, conditions, additionActions, results)
};

// A stage in the life of a trigger. One is live at a time; an event that fires leads on to the next.
struct Clause {
    std::string descript;    // the author's note
    bool failBreak = false;  // a failed condition leads on as well
    std::vector<JqEvent> events;
    FIELDS(Clause, descript, failBreak, events)
};

}  // namespace cases
