// What comes from outside is read, whatever it is: records of the native library, tables and packages of texts, the
// places for numbers in these, a server's JSON, other players' records, push messages, dates, parts of addresses.
// The first byte of an input says which; the rest is taken for it.
//
// ./check reads the inputs that are kept in tests/fuzz/inputs. This looks for more, and writes what breaks beside it:
//
//     cmake --preset fuzz && cmake --build --preset fuzz
//     mkdir -p /tmp/found && build/fuzz/outside_fuzz /tmp/found tests/fuzz/inputs -max_total_time=300

#include <cstdio>
#include <cstdlib>

#include "engine/base/Json.h"
#include "engine/net/Http.h"
#include "platform/language/CorvaneSDKTextUtils.h"
#include "platform/language/LanguageTextAsset.h"
#include "platform/messages/AnalyticsRecords.h"
#include "platform/messages/Message.h"
#include "travel/protocol/Records.h"
#include "travel/protocol/ToastData.h"

namespace {

// As deep and varied as the records of the game's servers are.
struct Trip {
    int64_t id = 0;
    float price = 0;
    bool open = false;
    std::optional<std::string> name;
    std::vector<Trip> stops;
    OrderedMap<std::string, std::vector<int>> seats;
    DateTime leaves;
    FIELDS(Trip, id, price, open, name, stops, seats, leaves)
};

void Expect(bool holds, const char* what) {
    if (holds) return;
    std::fprintf(stderr, "This should hold: %s\n", what);
    std::abort();
}

// What was read once is written and read the same from then on.
template <class T>
void ReadNative(std::span<const uint8_t> data) try {
    Bytes once = ToNativeData(FromNativeData<T>(data));
    Expect(ToNativeData(FromNativeData<T>(once)) == once, "a record stays what it is");
} catch (const std::out_of_range&) {
}

template <class T>
void ReadServer(std::string_view text) try {
    std::string once = JsonUtils::ToJson(JsonUtils::ToObject<T>(text));
    Expect(JsonUtils::ToJson(JsonUtils::ToObject<T>(once)) == once, "an answer stays what it is");
} catch (const JsonError&) {
}

void ReadPush(const std::string& text) {
    auto texts = JsonUtils::ToObjectEx<StringDictNativeData::Dict>({text});
    if (auto toast = travel::ToastData::Read(texts)) Expect(toast->RoomID == texts["tid"].value_or(""), "a message is about its room");
}

void ReadTable(std::string_view text) try {
    LanguageTextAsset table({nullptr, text});
    for (auto key : table.Keys()) Expect(table.Find(key), "every key is found");
} catch (const BadLanguageTextAsset&) {
}

void ReadPackage(std::string_view text) try {
    FilePackageTextAsset package({nullptr, text});
    for (auto name : {"i18n", "English", ""})
        if (package.Has(name)) ReadTable(package.GetFile(name).bytes);
} catch (const BadLanguageTextAsset&) {
}

void FillText(std::string_view text) try {
    Expect(CorvaneSDKTextUtils::Format(text, {7, -0.995, "word"}).size() <= 1000 * text.size(), "a text stays within measure");
} catch (const std::invalid_argument&) {
}

void ReadDate(const std::string& text) {
    HttpAnswer answer;
    answer.headers = {{"Date", text}};
    answer.Date();
    for (auto read : {&DateTime::FromText, &DateTime::FromMark}) {
        DateTime date;
        if (!(date.*read)(text)) continue;
        DateTime again;
        Expect(again.FromText(date.ToText()) && again == date, "a date stays what it is");
    }
}

void PutIntoAddress(std::string_view text) {
    std::string part = Http::Escaped(text);
    Expect(part.find_first_of("/?&=#: \r\n") == part.npos, "a part of an address ends nothing");
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t size) {
    if (size == 0) return 0;
    std::span data(bytes + 1, size - 1);
    std::string text(data.begin(), data.end());
    switch (bytes[0]) {
        case 'r':
            ReadNative<DictNativeData>(data);
            ReadNative<OnEventPlusNativeData>(data);
            ReadNative<AccountData>(data);
            ReadNative<CpusInfo>(data);
            ReadNative<CorvaneAgentAdsReturn>(data);
            ReadNative<DepthDataLevel>(data);
            break;
        case 't': ReadTable(text); break;
        case 'p': ReadPackage(text); break;
        case 'f': FillText(text); break;
        case 'j': ReadServer<Trip>(text); break;
        case 'o':
            ReadServer<travel::DisplayData>(text);
            ReadServer<travel::PhotoData>(text);
            ReadServer<travel::TeamInfo>(text);
            ReadServer<travel::UserInfo>(text);
            break;
        case 'm': ReadPush(text); break;
        case 'd': ReadDate(text); break;
        case 'a': PutIntoAddress(text); break;
    }
    return 0;
}
