/*
 * Turns the game's analytics calls into named events or keyed records and hands them to
 * CorvaneAgent at once. Named events go to UMeng or Adjust through OnEvent. The rest goes through
 * SendMessage, where the key tells the kind of record and the number beside it a state, a level or
 * a variant. Two things are remembered between calls: the tokens of unique Adjust events, in the
 * Store, and the last common record, in the session, which a refresh of the star level sends
 * again.
 */
#include "platform/services/SDKEvents.h"

#include "engine/base/Json.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/player/PropertyManager.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/CorvaneAgent.h"

namespace {

// Stays empty until the first OnEvent_Qv_CommonData, which is how the refresh knows that there is
// nothing to repeat.
struct CommonRecord {
    std::optional<QvCommonData> last;
};

// `state` is 0 for the values of an event and 1 for those about the player.
void SendValues(int state, std::vector<ValueNativeData> values) {
    CorvaneAgent::SendMessage(MessageKey::Values, state, DictNativeData{std::move(values)});
}

}  // namespace

void SDKEvents::OnEvent_UMeng(const std::string& name) { CorvaneAgent::OnEvent(EventPlatform::UMeng, name); }
void SDKEvents::OnEvent_UMeng(const std::string& name, const std::string& key, const std::string& value) {
    OnEvent_UMeng(name, {{key, value}});
}
void SDKEvents::OnEvent_UMeng(const std::string& name, const Pairs& pairs) { CorvaneAgent::OnEvent(EventPlatform::UMeng, name, pairs); }

// The token itself is the key in the Store, so nothing else may be kept there under the same name.
// A call without `unique` leaves no mark: a later unique call with that token still goes out once.
void SDKEvents::OnEvent_Adjust(const std::string& token, bool unique) {
    if (token.empty()) return;
    auto& store = Session::Get<Store>();
    if (unique && store.Has(token)) return;
    if (unique) store.SetInt(token, 1);
    CorvaneAgent::OnEvent(EventPlatform::Adjust, token);
}

// Shares its message key with OnEvent_UMeng_Property; only the 0 here and the 1 there tell the two
// kinds of JSON apart.
void SDKEvents::OnEvent_UMeng_LevelInfo(const EventLevelStatus& status) {
    CorvaneAgent::SendMessage(MessageKey::JsonEvent, 0, JsonUtils::ToJson(status));
}
void SDKEvents::OnEvent_UMeng_Property(const EventProperty& property) {
    CorvaneAgent::SendMessage(MessageKey::JsonEvent, 1, JsonUtils::ToJson(property));
}

void SDKEvents::OnEvent_Depth_PanelShow(const std::string& name, int level) {
    CorvaneAgent::SendMessage(MessageKey::PanelShown, level, name);
}
void SDKEvents::OnEvent_Depth_PanelHide(const std::string& name, int level) {
    CorvaneAgent::SendMessage(MessageKey::PanelHidden, level, name);
}

void SDKEvents::OnEvent_Depth_Level(int state, int index, const std::string& lvKey, int finishType,
                                    const std::optional<std::vector<std::string>>& tips, int score) {
    // Filled by position, so the order here must follow the fields of DepthDataLevel.
    DepthDataLevel record{lvKey, finishType, score, {}, index};
    if (tips) {
        // Made before the loop, so an empty list of tips is sent as an empty list, while no tips
        // at all leave the hints unset.
        record.hints.emplace();
        for (const std::string& tip : *tips) record.hints->push_back(StringNativeData{tip});
    }
    CorvaneAgent::SendMessage(MessageKey::Level, state, record);
}

void SDKEvents::OnEvent_Depth_FloorData(const FloorData& data) { CorvaneAgent::SendMessage(MessageKey::Floor, 0, data); }

void SDKEvents::OnEvent_Depth_ProfitDataAdd(const std::string& value, const std::string& keep, const std::string& key,
                                            std::optional<std::string> sub, std::optional<std::string> position) {
    // The leading 1 marks a gain and the 2 in ProfitDataReduce a loss; otherwise both build the
    // same record under the same key.
    CorvaneAgent::SendMessage(MessageKey::Profit, 0, ProfitData{1, value, keep, key, std::move(sub), std::move(position)});
}
void SDKEvents::OnEvent_Depth_ProfitDataReduce(const std::string& value, const std::string& keep, const std::string& key,
                                               std::optional<std::string> sub, std::optional<std::string> position) {
    CorvaneAgent::SendMessage(MessageKey::Profit, 0, ProfitData{2, value, keep, key, std::move(sub), std::move(position)});
}

void SDKEvents::OnEvent_Qv_CommonData(const std::string& mode, std::optional<std::string> key, int index) {
    auto& last = Session::Get<CommonRecord>().last;
    // Kept before it is sent, with the star level of this moment, so that the refresh can repeat
    // mode, key and index.
    last = QvCommonData{PropertyManager::UserStarLv(), mode, std::move(key), index, -1};
    CorvaneAgent::SendMessage(MessageKey::QvCommon, 0, *last);
}

void SDKEvents::OnEvent_Qv_CommonDataRefreshStarLv() {
    auto& last = Session::Get<CommonRecord>().last;
    if (!last) return;
    // Only the stars change. The whole record goes out again, and the new level stays in it for
    // the next refresh.
    last->hotel_stars = PropertyManager::UserStarLv();
    CorvaneAgent::SendMessage(MessageKey::QvCommon, 0, *last);
}

void SDKEvents::OnEvent_Qv_FloorData(const std::string& key, const std::string& target, const std::string& use) {
    CorvaneAgent::SendMessage(MessageKey::QvFloor, 0, QvFloorData{key, target, use});
}
void SDKEvents::OnEventQv_ProfitData(const std::string& eventName, const std::string& key, const QvPropertyData& snapshot) {
    CorvaneAgent::SendMessage(MessageKey::QvProfit, 0, QvProfitData{eventName, key, JsonUtils::ToJson(snapshot)});
}
void SDKEvents::OnEventQv_Timmer(float seconds) {
    // The cast cuts the fraction off: 59.9 seconds are reported as 59.
    CorvaneAgent::SendMessage(MessageKey::QvTimer, 0, QvTimmerData{"hotel_time", static_cast<int>(seconds)});
}
void SDKEvents::OnEventQv_StoreShow() { CorvaneAgent::SendMessage(MessageKey::QvStore, 0, QvStoreData{"pay_btnshow"}); }
void SDKEvents::OnEventQv_Array(std::vector<ValueNativeData> values) { SendValues(0, std::move(values)); }
void SDKEvents::OnEventQv_Array_Property(std::vector<ValueNativeData> values) { SendValues(1, std::move(values)); }
void SDKEvents::OnEventQv_ServiceCount(int shown, int finished) {
    // The event's name has to stay first in the list, as OnEventQv_Array expects it.
    SendValues(0, {{"event_name", "services_times"}, {"show_times", shown}, {"finish_times", finished}});
}
void SDKEvents::OnEventQv_Guide(const std::string& key, const std::string& step) {
    SendValues(0, {{"event_name", "guide"}, {"guide_evt_key", key}, {"step_id", step}});
}
