#pragma once
#include "engine/base/Fields.h"

// The records of the native library that have no feature of their own.

struct BoolNativeData {
    bool Data = false;
    FIELDS(BoolNativeData, Data)
};
struct IntNativeData {
    int Data = 0;
    FIELDS(IntNativeData, Data)
};
struct FloatNativeData {
    float Data = 0;
    FIELDS(FloatNativeData, Data)
};
struct StringNativeData {
    std::optional<std::string> Data;
    FIELDS(StringNativeData, Data)
};

struct StringDictNativeData {
    using Dict = OrderedMap<std::string, std::optional<std::string>>;
    std::optional<Dict> Data;
    FIELDS(StringDictNativeData, Data)
};

// Where an analytics event goes.
enum class EventPlatform { Adjust = 1, Firebase = 2, UMeng = 4, Lumaro = 8 };

struct OnEventNativeData {
    EventPlatform Platform{};
    std::optional<std::string> Name;
    FIELDS(OnEventNativeData, Platform, Name)
};
struct OnEventPlusNativeData {
    EventPlatform Platform{};
    std::optional<std::string> Name;
    std::optional<StringDictNativeData> Data;
    FIELDS(OnEventPlusNativeData, Platform, Name, Data)
};

// How a rewarded advert ended.
struct CorvaneAgentAdsReturn {
    enum class AdsStatus { Successful, Failed };
    AdsStatus Status = AdsStatus::Failed;
    std::optional<std::string> Error;
    FIELDS(CorvaneAgentAdsReturn, Status, Error)
};

// One parameter of the game's own analytics events: a text, a whole number or a real one.
struct ValueNativeData {
    enum class Is { text, integer, real };
    std::optional<std::string> Key;
    Is T = Is::text;
    std::optional<std::string> StringValue;
    int IntValue = 0;
    float FloatValue = 0;

    ValueNativeData() = default;
    ValueNativeData(std::string key, std::optional<std::string> value) : Key(std::move(key)), StringValue(std::move(value)) {}
    ValueNativeData(std::string key, const char* value) : Key(std::move(key)), StringValue(value) {}
    ValueNativeData(std::string key, int value) : Key(std::move(key)), T(Is::integer), IntValue(value) {}
    ValueNativeData(std::string key, float value) : Key(std::move(key)), T(Is::real), FloatValue(value) {}
    FIELDS(ValueNativeData, Key, T, StringValue, IntValue, FloatValue)
};
struct DictNativeData {
    std::optional<std::vector<ValueNativeData>> Datas;
    FIELDS(DictNativeData, Datas)
};

// How a login ended.
struct AccountData {
    std::optional<std::string> Uid, Token;
    int Platform = 0;    // 0 Facebook, 1 Google, 2 Apple
    int ResultCode = 0;  // 0 logged in, 1 the player has to choose a platform, otherwise it failed
    FIELDS(AccountData, Uid, Token, Platform, ResultCode)
};

// The device's processors.
struct CpuInfo {
    int Id = 0;
    int MaxFreq = 0;  // kHz
    FIELDS(CpuInfo, Id, MaxFreq)
};
struct CpusInfo {
    int OnlineCount = 0;
    std::vector<CpuInfo> OnlineCpus;
    FIELDS(CpusInfo, OnlineCount, OnlineCpus)
};
