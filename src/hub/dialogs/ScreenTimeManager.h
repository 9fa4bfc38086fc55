#pragma once
#include "engine/base/Action.h"

namespace hub {

// For the regions that limit the play time of children: asks players to tell the phone's services who they are, and thanks them
// once with diamonds.
class ScreenTimeManager {
public:
    static constexpr const char* REWARD_KEY = "ScreenTimeRewardKey";
    static constexpr int rewardNum = 10;

    static void Init(Action<> completed);  // which runs once the player has done so, or declined
    static void Attent();                  // the time is used up
    static void CheckResult(int state);    // the phone's answer; 1: it is done
    static bool CanPop();                  // the reward wasn't paid yet
    static bool Ignore();                  // the player may close these pop-ups
};

}  // namespace hub
