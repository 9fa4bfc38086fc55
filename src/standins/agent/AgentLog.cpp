#include "standins/agent/AgentLog.h"

#include <fmt/format.h>

#include "engine/base/Json.h"
#include "platform/bridge/AgentKey.h"
#include "platform/messages/AnalyticsRecords.h"
#include "platform/messages/Message.h"
#include "platform/messages/NativeData.h"

namespace {

struct Known {
    int key;
    const char* name;
    TypeGetter record = nullptr;
};

constexpr Known MESSAGES[] = {
    {1, "PolicyPage"},
    {2, "Progress"},
    {4, "PanelShow"},
    {5, "PanelHide"},
    {6, "DepthDataLevel", &TypeOf<DepthDataLevel>},
    {7, "DepathDataIncentiveAd", &TypeOf<DepathDataIncentiveAd>},
    {8, "FloorData", &TypeOf<FloorData>},
    {9, "ErrorReport"},
    {11, "ProfitData", &TypeOf<ProfitData>},
    {13, "AdvertCard"},
    {15, "Clipboard"},
    {16, "QvCommonData", &TypeOf<QvCommonData>},
    {17, "QvFloorData", &TypeOf<QvFloorData>},
    {18, "QvProfitData", &TypeOf<QvProfitData>},
    {19, "QvTimmerData", &TypeOf<QvTimmerData>},
    {20, "QvStoreData", &TypeOf<QvStoreData>},
    {21, "ScreenTimePopUp"},
    {23, "ScreenTime"},
    {24, "Values", &TypeOf<DictNativeData>},
    {25, "Started"},
    {32, "Login"},
    {34, "NoAdvert"},
    {36, "Logout"},
};
constexpr Known CALLS[] = {
    {33, "PushChannel", &TypeOf<BoolNativeData>},
    {37, "NativeAdvert", &TypeOf<BoolNativeData>},
    {AgentKey::ShowInterstitial, "Interstitial", &TypeOf<StringNativeData>},
    {AgentKey::ShowIncentiveVideo, "IncentiveVideo", &TypeOf<StringNativeData>},
    {AgentKey::ShowBanner, "ShowBanner", &TypeOf<StringNativeData>},
    {AgentKey::OnEvent, "Event", &TypeOf<OnEventNativeData>},
    {AgentKey::OnEventPlus, "Event", &TypeOf<OnEventPlusNativeData>},
    {AgentKey::Rate, "Rate", &TypeOf<StringNativeData>},
    {AgentKey::HideBanner, "HideBanner", &TypeOf<StringNativeData>},
};

template <size_t N>
Known Find(const Known (&table)[N], int key) {
    for (const Known& known : table)
        if (known.key == key) return known;
    return {key, "Unknown"};
}

// The game's own events are a list of values, the first of which is the name.
std::string Write(const std::vector<ValueNativeData>& values) {
    std::string line;
    for (const ValueNativeData& value : values) {
        line += line.empty() ? "" : " ";
        line += value.Key.value_or("?") + "=";
        if (value.T == ValueNativeData::Is::integer) line += std::to_string(value.IntValue);
        else if (value.T == ValueNativeData::Is::real) line += fmt::format("{}", value.FloatValue);
        else line += value.StringValue.value_or("null");
    }
    return line;
}

std::optional<std::string> NameIn(void* text, const Type& type) {
    if (type.kind == Kind::Nullable) return *static_cast<std::optional<std::string>*>(text);
    return *static_cast<std::string*>(text);
}

}  // namespace

AgentLog::AgentLog(const std::string& file) {
    if (!file.empty()) file_.open(file, std::ios::in | std::ios::out | std::ios::trunc);
}

void AgentLog::Add(const std::string& name, const std::string& what) {
    ++counts_[name];
    std::string line = name + " " + what + "\n";
    if (file_.is_open()) file_ << line << std::flush;
    else text_ += line;
}

std::string AgentLog::Text() {
    if (!file_.is_open()) return text_;
    file_.seekg(0);
    std::string text{std::istreambuf_iterator<char>(file_), {}};
    file_.clear();
    return text;
}

void AgentLog::AddRecord(const std::string& what, const Type& type, std::string_view bytes) {
    std::span data(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size());
    try {
        if (&type == &TypeOf<DictNativeData>()) {
            auto values = FromNativeData<DictNativeData>(data).Datas.value_or(std::vector<ValueNativeData>());
            return Add(values.empty() ? what : values[0].StringValue.value_or(what), Write(values));
        }
        std::shared_ptr<void> record(operator new(type.bytes), [](void* place) { operator delete(place); });
        type.construct(record.get());
        std::shared_ptr<void> end(record.get(), type.destruct);
        NativeDataReader(data).Read(record.get(), type);
        std::string name = what;
        for (auto member : {"event_name", "Name"})
            if (const Field* field = type.Find(member)) name = NameIn(field->In(record.get()), field->type()).value_or(what);
        Add(name, WriteJson(record.get(), type));
    } catch (const std::exception& error) {
        Add("Damaged", what + ": " + error.what());
    }
}

void AgentLog::AddMessage(int key, int state, uint8_t type, std::string_view bytes) {
    Known known = Find(MESSAGES, key);
    if (type == Message::TypeNativeData && known.record) AddRecord(known.name, known.record(), bytes);
    else Add(known.name, fmt::format("{} {} {}", key, state, type == Message::TypeString ? bytes : ""));
}

void AgentLog::AddCall(int key, std::string_view bytes) {
    Known known = Find(CALLS, key);
    if (known.record && !bytes.empty()) AddRecord(known.name, known.record(), bytes);
    else Add(known.name, std::to_string(key));
}

int AgentLog::Count(const std::string& name) const {
    auto found = counts_.find(name);
    return found == counts_.end() ? 0 : found->second;
}
