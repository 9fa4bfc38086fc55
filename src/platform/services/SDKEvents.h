#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/messages/AnalyticsRecords.h"

// What analytics is told, in the form in which it crosses to the phone: SDKManager::OnEvent_UMeng and so on. What is told
// only once, and when, EventManager knows.
class SDKEvents {
public:
    using Pairs = StringDictNativeData::Dict;
    static void OnEvent_UMeng(const std::string& name);
    static void OnEvent_UMeng(const std::string& name, const std::string& key, const std::string& value);
    static void OnEvent_UMeng(const std::string& name, const Pairs& pairs);
    static void OnEvent_Adjust(const std::string& token, bool unique);  // unique: once per install

    static void OnEvent_UMeng_LevelInfo(const EventLevelStatus& status);
    static void OnEvent_UMeng_Property(const EventProperty& property);

    static void OnEvent_Depth_PanelShow(const std::string& name, int level);
    static void OnEvent_Depth_PanelHide(const std::string& name, int level);
    static void OnEvent_Depth_Level(int state, int index, const std::string& lvKey, int finishType,
                                    const std::optional<std::vector<std::string>>& tips, int score);
    static void OnEvent_Depth_FloorData(const FloorData& data);
    static void OnEvent_Depth_ProfitDataAdd(const std::string& value, const std::string& keep, const std::string& key,
                                            std::optional<std::string> sub = {}, std::optional<std::string> position = {});
    static void OnEvent_Depth_ProfitDataReduce(const std::string& value, const std::string& keep, const std::string& key,
                                               std::optional<std::string> sub = {}, std::optional<std::string> position = {});

    // Where the player is now.
    static void OnEvent_Qv_CommonData(const std::string& mode, std::optional<std::string> key = {}, int index = -1);
    static void OnEvent_Qv_CommonDataRefreshStarLv();
    static void OnEvent_Qv_CommonDataRefreshPassStarLv() {}  // the pass's level isn't reported

    static void OnEvent_Qv_FloorData(const std::string& key, const std::string& target, const std::string& use);
    static void OnEventQv_ProfitData(const std::string& eventName, const std::string& key, const QvPropertyData& snapshot);
    static void OnEventQv_Timmer(float seconds);
    static void OnEventQv_StoreShow();

    // Values by name; the first one names the event, or says that they are about the player.
    static void OnEventQv_Array(std::vector<ValueNativeData> values);
    static void OnEventQv_Array_Property(std::vector<ValueNativeData> values);
    static void OnEventQv_ServiceCount(int shown, int finished);
    static void OnEventQv_Guide(const std::string& key, const std::string& step);
};
