/*
 * Turns messages and calls into lines of a name and its contents, kept in a file or, without one,
 * in memory. The key picks an entry of MESSAGES or CALLS; if that has a record type, the bytes are
 * decoded and written as JSON or as key=value pairs, otherwise plain values are logged. Bytes that
 * can't be decoded become a "Damaged" line instead of an exception. Nothing here is locked, so one
 * thread at a time may use a log.
 */
#include "standins/agent/AgentLog.h"

#include <fmt/format.h>

#include "engine/base/Json.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/messages/AnalyticsRecords.h"
#include "platform/messages/Message.h"
#include "platform/messages/NativeData.h"

namespace {

struct Known {
    int key;
    const char* name;
    // Null where the contents aren't decoded.
    TypeGetter record = nullptr;
};

// These names begin the lines that scripts search for, so changing one changes what they find. A
// name within the record goes before the one given here.
constexpr Known MESSAGES[] = {
    {MessageKey::PolicyPage, "PolicyPage"},
    {MessageKey::JsonEvent, "Progress"},
    {MessageKey::PanelShown, "PanelShow"},
    {MessageKey::PanelHidden, "PanelHide"},
    {MessageKey::Level, "DepthDataLevel", &TypeOf<DepthDataLevel>},
    {MessageKey::AdvertOffer, "DepathDataIncentiveAd", &TypeOf<DepathDataIncentiveAd>},
    {MessageKey::Floor, "FloorData", &TypeOf<FloorData>},
    {MessageKey::ErrorReport, "ErrorReport"},
    {MessageKey::Profit, "ProfitData", &TypeOf<ProfitData>},
    {MessageKey::AdvertCard, "AdvertCard"},
    {MessageKey::Copy, "Clipboard"},
    {MessageKey::QvCommon, "QvCommonData", &TypeOf<QvCommonData>},
    {MessageKey::QvFloor, "QvFloorData", &TypeOf<QvFloorData>},
    {MessageKey::QvProfit, "QvProfitData", &TypeOf<QvProfitData>},
    {MessageKey::QvTimer, "QvTimmerData", &TypeOf<QvTimmerData>},
    {MessageKey::QvStore, "QvStoreData", &TypeOf<QvStoreData>},
    {MessageKey::ScreenTimePopUp, "ScreenTimePopUp"},
    {MessageKey::ScreenTimeCheck, "ScreenTime"},
    {MessageKey::Values, "Values", &TypeOf<DictNativeData>},
    {MessageKey::Handshake, "Started"},
    {MessageKey::Login, "Login"},
    {MessageKey::NoAdvertReady, "NoAdvert"},
    {MessageKey::Logout, "Logout"},
};
constexpr Known CALLS[] = {
    {CallKey::TravelPushes, "PushChannel", &TypeOf<BoolNativeData>},
    {CallKey::NativeAdvert, "NativeAdvert", &TypeOf<BoolNativeData>},
    {CallKey::ShowInterstitial, "Interstitial", &TypeOf<StringNativeData>},
    {CallKey::ShowIncentiveVideo, "IncentiveVideo", &TypeOf<StringNativeData>},
    {CallKey::ShowBanner, "ShowBanner", &TypeOf<StringNativeData>},
    {CallKey::OnEvent, "Event", &TypeOf<OnEventNativeData>},
    {CallKey::OnEventPlus, "Event", &TypeOf<OnEventPlusNativeData>},
    {CallKey::Rate, "Rate", &TypeOf<StringNativeData>},
    {CallKey::HideBanner, "HideBanner", &TypeOf<StringNativeData>},
};

template <size_t N>
Known Find(const Known (&table)[N], int key) {
    for (const Known& known : table)
        if (known.key == key) return known;
    // An unknown key has no record type, so it is logged by its number and its bytes aren't
    // decoded.
    return {key, "Unknown"};
}

// The game's own events are a list of values, the first of which is the name.
std::string Write(const std::vector<ValueNativeData>& values) {
    // An integer 3 under n and the text cat under k give "n=3 k=cat"; a missing key shows as ?, a
    // missing text as null.
    std::string line;
    for (const ValueNativeData& value : values) {
        line += line.empty() ? "" : " ";
        line += value.Key.value_or("?") + "=";
        // fmt writes the shortest digits that read back as the same number: 0.1, where
        // std::to_string gives 0.100000.
        if (value.T == ValueNativeData::Is::integer) line += std::to_string(value.IntValue);
        else if (value.T == ValueNativeData::Is::real) line += fmt::format("{}", value.FloatValue);
        else line += value.StringValue.value_or("null");
    }
    return line;
}

std::optional<std::string> NameIn(void* text, const Type& type) {
    // The pointer carries no type, so the casts hold only as long as fields called event_name or
    // Name are strings or optional strings.
    if (type.kind == Kind::Nullable) return *static_cast<std::optional<std::string>*>(text);
    return *static_cast<std::string*>(text);
}

}  // namespace

AgentLog::AgentLog(const std::string& file) {
    // Open for both, as Text reads back what Add wrote; trunc creates the file or empties an
    // earlier one. If opening fails, the lines stay in memory.
    if (!file.empty()) file_.open(file, std::ios::in | std::ios::out | std::ios::trunc);
}

void AgentLog::Add(const std::string& name, const std::string& what) {
    std::string line = name + " " + what + "\n";
    // Flushed line by line, so that the file is up to date even if the program ends abruptly.
    if (file_.is_open()) file_ << line << std::flush;
    else text_ += line;
}

std::string AgentLog::Text() {
    if (!file_.is_open()) return text_;
    // Reading and writing share one position in a file stream: reading to the end leaves it where
    // the next Add has to go on.
    file_.seekg(0);
    std::string text{std::istreambuf_iterator<char>(file_), {}};
    file_.clear();
    return text;
}

void AgentLog::AddRecord(const std::string& what, const Type& type, std::string_view bytes) {
    std::span data(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size());
    try {
        // The first value names the line and is listed too: name=counting and target_key=cat give
        // "counting name=counting target_key=cat".
        if (&type == &TypeOf<DictNativeData>()) {
            auto values = FromNativeData<DictNativeData>(data).Datas.value_or(std::vector<ValueNativeData>());
            return Add(values.empty() ? what : values[0].StringValue.value_or(what), Write(values));
        }
        // The type is known only at run time, so memory and object are owned apart. end is
        // declared later and thus destroyed first: the record is destructed before its memory is
        // freed, also when Read raises.
        std::shared_ptr<void> record(operator new(type.bytes), [](void* place) { operator delete(place); });
        type.construct(record.get());
        std::shared_ptr<void> end(record.get(), type.destruct);
        NativeDataReader(data).Read(record.get(), type);
        std::string name = what;
        // If a type has both fields, Name wins as the later one; a null there brings back the name
        // from the table.
        for (auto member : {"event_name", "Name"})
            if (const Field* field = type.Find(member)) name = NameIn(field->In(record.get()), field->type()).value_or(what);
        Add(name, WriteJson(record.get(), type));
    } catch (const std::exception& error) {
        Add("Damaged", what + ": " + error.what());
    }
}

void AgentLog::AddMessage(int key, int state, uint8_t type, std::string_view bytes) {
    Known known = Find(MESSAGES, key);
    // Both are needed, the type of the message and a known record; otherwise key and state are
    // written, with the bytes only if they are text.
    if (type == Message::TypeNativeData && known.record) AddRecord(known.name, known.record(), bytes);
    else Add(known.name, fmt::format("{} {} {}", key, state, type == Message::TypeString ? bytes : ""));
}

void AgentLog::AddCall(int key, std::string_view bytes) {
    Known known = Find(CALLS, key);
    // Without bytes there is nothing to decode, and the key alone is logged.
    if (known.record && !bytes.empty()) AddRecord(known.name, known.record(), bytes);
    else Add(known.name, std::to_string(key));
}
