#pragma once
#include "platform/bridge/NativeRecords.h"

// What the game tells about its players, as the native library reads it. In the members' order; the number is the message's.

struct DepthDataLevel {  // 6: a case begins or ends
    std::optional<std::string> Level;
    int finishType = 0;  // how it ended
    int score = 0;
    std::optional<std::vector<StringNativeData>> hints;  // that were used
    int position = 0;    // in the list of cases, from 1
    FIELDS(DepthDataLevel, Level, finishType, score, hints, position)
};

struct DepathDataIncentiveAd {  // 7: a rewarded advert is offered or asked for
    std::optional<std::string> ID;
    bool ready = false;
    std::optional<std::string> roomID;
    FIELDS(DepathDataIncentiveAd, ID, ready, roomID)
};

struct FloorData {  // 8: something in the hotel changes
    std::optional<std::string> key, layer, target_id, target_sub_id;
    int value_before = 0, value_after = 0;
    std::optional<std::string> use_tools, gain_tools;
    FIELDS(FloorData, key, layer, target_id, target_sub_id, value_before, value_after, use_tools, gain_tools)
};

struct ProfitData {  // 11: the player's money changes
    int type = 0;    // 1 gained, 2 spent
    std::optional<std::string> res_value, res_keep, key, key_sub, position;
    FIELDS(ProfitData, type, res_value, res_keep, key, key_sub, position)
};

struct QvCommonData {  // 16: where the player is
    int hotel_stars = 0;
    std::optional<std::string> area_id, scene_id;
    int pos = -1, pass_stars = -1;
    FIELDS(QvCommonData, hotel_stars, area_id, scene_id, pos, pass_stars)
};

struct QvFloorData {  // 17
    std::optional<std::string> event_name, target_id, flags;
    FIELDS(QvFloorData, event_name, target_id, flags)
};

struct QvProfitData {  // 18
    std::optional<std::string> event_name, get_evt_key, item_list;
    FIELDS(QvProfitData, event_name, get_evt_key, item_list)
};

struct QvTimmerData {  // 19: time spent, in whole seconds
    std::optional<std::string> event_name;
    int time_cost = 0;
    FIELDS(QvTimmerData, event_name, time_cost)
};

struct QvStoreData {  // 20
    std::optional<std::string> event_name;
    FIELDS(QvStoreData, event_name)
};
