#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/messages/NativeRecords.h"

// What the game tells the native library about the player's doings, each in the order in which it is read there.

struct DepthDataLevel {
    std::string Level;
    int finishType = 0, score = 0;
    std::optional<std::vector<std::optional<StringNativeData>>> hints;
    int position = 0;
    FIELDS(DepthDataLevel, Level, finishType, score, hints, position)
};
struct EventLevelStatusDepth {
    std::string level;
    int finishType = 0, score = 0;
    FIELDS(EventLevelStatusDepth, level, finishType, score)
};
struct DepathDataIncentiveAd {
    std::string ID;
    bool ready = false;
    std::optional<std::string> roomID;
    FIELDS(DepathDataIncentiveAd, ID, ready, roomID)
};
struct FloorData {
    std::string key;
    std::optional<std::string> layer, target_id, target_sub_id;
    int value_before = 0, value_after = 0;
    std::optional<std::string> use_tools, gain_tools;
    FIELDS(FloorData, key, layer, target_id, target_sub_id, value_before, value_after, use_tools, gain_tools)
};
struct ProfitData {
    int type = 1;  // 1 gained, 2 spent
    std::string res_value, res_keep, key;
    std::optional<std::string> key_sub, position;
    FIELDS(ProfitData, type, res_value, res_keep, key, key_sub, position)
};
struct QvCommonData {
    int hotel_stars = 0;
    std::string area_id;
    std::optional<std::string> scene_id;
    int pos = -1, pass_stars = -1;
    FIELDS(QvCommonData, hotel_stars, area_id, scene_id, pos, pass_stars)
};
struct QvFloorData {
    std::string event_name, target_id, flags;
    FIELDS(QvFloorData, event_name, target_id, flags)
};
struct QvPropertyData {
    float coins = 0;
    int diamonds = 0, star = 0, stamina = 0, hint = 0;
    FIELDS(QvPropertyData, coins, diamonds, star, stamina, hint)
};
struct QvProfitData {
    std::string event_name, get_evt_key, item_list;
    FIELDS(QvProfitData, event_name, get_evt_key, item_list)
};
struct QvTimmerData {
    std::string event_name;
    int time_cost = 0;
    FIELDS(QvTimmerData, event_name, time_cost)
};
struct QvStoreData {
    std::string event_name;
    FIELDS(QvStoreData, event_name)
};
// These two travel as JSON.
struct EventLevelStatus {
    int state = 0;
    std::string level;
    FIELDS(EventLevelStatus, state, level)
};
struct EventProperty {
    std::string item;
    int num = 0;
    double price = 0;
    FIELDS(EventProperty, item, num, price)
};
