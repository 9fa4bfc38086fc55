#pragma once
#include <optional>
#include <string>
#include <vector>

#include "cases/engine/records/TriggerEnums.h"

namespace cases {

// A trigger animation that was running when the case was saved.
struct AnimationInfo {
    int animID = 0;
    TriggerAnimationType animType = TriggerAnimationType::Move;
    int callTriggerID = 0;
    bool called = false;
    FIELDS(AnimationInfo, animID, animType, callTriggerID, called)
};

// One trigger of a saved scene. `triggers/SavedTriggers` fills it, and puts it back.
struct DecodeClipData {
    int jqID = 0;
    int logicID = 0;
    int stateValue = 0;
    bool active = false;
    bool imgRaycast = false;
    std::optional<std::string> color;  // "#RRGGBBAA"; none: nothing is drawn there
    std::vector<double> pos, rot, scale;
    std::vector<AnimationInfo> animInfos;
    FIELDS(DecodeClipData, jqID, logicID, stateValue, active, imgRaycast, color, pos, rot, scale, animInfos)
};

// Where a figure of a saved case stands, and how.
struct TargetSeatInfo {
    bool init = false;
    int sceneID = -1;
    Vec3 localPosition;
    PlayerState playerState = PlayerState::font_walk;
    bool filpX = false;
    int siblingIndex = -1;
    FIELDS(TargetSeatInfo, init, sceneID, localPosition, playerState, filpX, siblingIndex)
};

}  // namespace cases
