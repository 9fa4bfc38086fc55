/*
 * Reads the outside switches once in Init and keeps them for the getters. The test variant and the
 * shop come from the native side, the rest from SDKManager's online parameters. The variant and
 * the festival are passed on to their own managers, while the others stay in OnlineParams. Until
 * Init has run, the getters give its defaults: nothing hidden, and 3 for both offline numbers.
 */
#include "platform/services/OnlineParamManager.h"

#include <charconv>

#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/FestivalManager.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/services/SDKManager.h"

namespace {

struct OnlineParams {
    bool hideLevel001 = false, hidePrison = false;
    int offlinePartPerAd = 3, offlineMaxLimit = 3;
};
OnlineParams& Params() { return Session::Get<OnlineParams>(); }

struct FestivalTime {
    DateTime beginTime, endTime;
    FIELDS(FestivalTime, beginTime, endTime)
};

// {"Halloween":{"beginTime":"2026-10-25","endTime":"2026-11-02"},"Xmas":{...}}, in UTC. Halloween wins.
EFestival FestivalNow(const std::string& config) {
    auto festivals = JsonUtils::ToObject<OrderedMap<std::string, FestivalTime>>(config);
    DateTime now = Session::Get<Clock>().UtcNow();
    // The order of the pairs decides who wins when both are on. The beginning belongs to the
    // festival, the end no longer does, and other names in the parameter are ignored.
    for (auto [name, festival] : {std::pair{"Halloween", EFestival::Halloween}, {"Xmas", EFestival::Xmas}})
        if (auto* time = festivals.Get(name); time && time->beginTime <= now && now < time->endTime) return festival;
    return EFestival::None;
}

bool IsHidden(const char* parameter) {
    auto value = SDKManager::GetOnlineParam(parameter);
    // A missing or empty parameter hides as well, so the thing shows only when the parameter holds
    // something other than "1".
    return !value || value->empty() || *value == "1";
}

// 0 for a text that is no whole number.
int NumberOr(const char* parameter, int otherwise) {
    auto value = SDKManager::GetOnlineParam(parameter);
    if (!value || value->empty()) return otherwise;
    int number = 0;
    const char* end = value->data() + value->size();
    auto read = std::from_chars(value->data(), end, number);
    // The whole text has to be used up: "12" gives 12, but "12a", " 12" and a number too big for
    // an int give 0. A negative number passes as it is.
    return read.ec == std::errc() && read.ptr == end ? number : 0;
}

}  // namespace

void OnlineParamManager::Init() {
    auto variant =
        CorvaneAgent::CallNativeReturn<StringNativeData>(CallKey::Variant, StringNativeData{ABTestManager::NAME_Resource_20230515});
    // No answer, or any name but ABTYPE_B, means variant A.
    ABTestManager::SetVariant(variant && variant->Data == ABTestManager::ABTYPE_B ? ABType_RES::B : ABType_RES::A);

    // Set first, so a missing or unreadable parameter leaves no festival.
    FestivalManager::Set(EFestival::None);
    if (auto config = SDKManager::GetOnlineParam("holidayConfig"); config && !config->empty()) try {
            FestivalManager::Set(FestivalNow(*config));
        } catch (const JsonError& error) {
            Log::Error(std::string("The festivals' online parameter can't be read, so there is none: ") + error.what());
        }

    auto channel = CorvaneAgent::CallNativeReturn<StringNativeData>(CallKey::Channel);
    std::string shop = channel ? channel->Data.value_or("") : "";
    // In other shops, or when the native side names none, the two parameters aren't asked and both
    // flags stay as they were.
    if (shop == PLAT_mmy || shop == PLAT_jrtt || shop == PLAT_mi || shop == PLAT_zhibo) {
        Params().hideLevel001 = IsHidden("Hide001");
        Params().hidePrison = IsHidden("HidePrison");
    }
    Params().offlinePartPerAd = NumberOr("OfflinePartPerAd", 3);
    Params().offlineMaxLimit = NumberOr("OfflineMaxLimit", 3);
}

bool OnlineParamManager::Enable(ESettingMenu entry) {
    // Fixed here for every shop; no online parameter has a say in it.
    return entry != ESettingMenu::Share && entry != ESettingMenu::Social && entry != ESettingMenu::Recover;
}
bool OnlineParamManager::HideLevel001() { return Params().hideLevel001; }
bool OnlineParamManager::HidePrison() { return Params().hidePrison; }
int OnlineParamManager::OfflinePartPerAd() { return Params().offlinePartPerAd; }
int OnlineParamManager::OfflineMaxLimit() { return Params().offlineMaxLimit; }
