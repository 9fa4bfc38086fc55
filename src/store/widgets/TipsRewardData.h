#pragma once
#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Math.h"

enum class TipsRewardMode { coin, ap, diamond, star, clover };

// What a reward sends flying to its counter. All places are on the canvas.
struct TipsRewardData {
    TipsRewardMode mode = TipsRewardMode::coin;
    Vec2 oriPos;
    std::string SCENE_PANEL;  // the screen whose own counter is meant; empty: tarPos
    bool onlyFly = false;     // without counters of its own
    Vec2 tarPos;
    Action<> callBack;  // when all have arrived
};

// Several at once.
struct TipsRewardDatas {
    bool onlyFly = false;
    Action<> callBack;
    std::vector<TipsRewardMode> modes;
    std::vector<Vec2> oriPos, tarPos;
};
