#pragma once
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"

namespace store {

enum class EPassRewadType { coin, stamina, diamond, star, service, hint, cloth, visitor, decode, hotel_terror };
ENUM_NAMES(EPassRewadType, coin, stamina, diamond, star, service, hint, cloth, visitor, decode, hotel_terror)
constexpr bool IsCounted(EPassRewadType kind) { return kind <= EPassRewadType::hint; }

enum class EPassTaskType {
    visitorEnter,
    serviceCompleted,
    gardenPlant,
    decodeEnter,
    coinCollect,
    diaryRead,
    passBuy,
    decodeCompleted,
    roomUnlock,
    furnitureBuy,
    waiterGet,
    incentive,
    diamondCost
};
ENUM_NAMES(EPassTaskType, visitorEnter, serviceCompleted, gardenPlant, decodeEnter, coinCollect, diaryRead, passBuy, decodeCompleted,
           roomUnlock, furnitureBuy, waiterGet, incentive, diamondCost)

// One reward of a level.
struct PassReward {
    EPassRewadType kind = EPassRewadType::coin;
    int value = 0;  // an amount, the level of an outfit, or a guest
    std::string caseKey;
    bool vip = false;
    std::string cellKey;  // "level_track_place": the save knows it by this
    std::string icon, des;

    std::string Icon() const;  // of an outfit: the one for this detective
    bool IsClaimed() const;
    bool IsOpenToPlayer() const;  // free, or the paid track is owned
};

// A level of the track: content/Config/PassConfig.json.
struct PassConfig {
    int level = 0;
    int lvLimit = 0;  // the points from here to the next; negative: the track ends
    OrderedMap<EPassRewadType, RawJson> normal, vip;
    std::vector<std::string> icons, des;  // of the free rewards, then of the paid ones

    std::vector<PassReward> Rewards() const;  // in that order
    FIELDS(PassConfig, level, lvLimit, normal, vip, icons, des)
};

struct PassTaskDailyConfig {
    std::string id, icon, des;
    EPassTaskType taskType = EPassTaskType::visitorEnter;
    int taskValue = 0, reward = 0;
    FIELDS(PassTaskDailyConfig, id, icon, des, taskType, taskValue, reward)
};

// A task of the whole season, in stages.
struct PassTaskConfig {
    std::string id, icon, des;
    EPassTaskType taskType = EPassTaskType::visitorEnter;
    std::vector<int> taskValues, rewards;

    std::string StageKey(size_t stage) const { return id + "_" + std::to_string(stage); }
    FIELDS(PassTaskConfig, id, icon, des, taskType, taskValues, rewards)
};

struct PassTables {
    void Load();

    std::vector<PassConfig> PassConfigs;
    std::vector<PassTaskDailyConfig> PassTaskDailyConfigs;
    std::vector<PassTaskConfig> PassTaskConfigs;
};

}  // namespace store
