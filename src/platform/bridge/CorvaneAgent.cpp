/*
 * Turns the game's requests into calls of the native library. Records become bytes by
 * NativeRecord::ToBytes, go out through NativeBridge, and answers are read back by ReadAnswer.
 * Plain calls return nothing, Ask waits for its answer within the call, and ShowIncentiveVideo
 * leaves a question with ConnectionProxy that is answered on the main thread. Keys that the game
 * chooses for keyed calls pass CheckKey first; the agent's own calls go round it.
 */
#include "platform/bridge/CorvaneAgent.h"

#include <SDL_error.h>
#include <SDL_misc.h>
#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/ConnectionProxy.h"
#include "platform/bridge/EventCenter.h"
#include "platform/bridge/NativeBridge.h"
#include "platform/bridge/Schedulers.h"
#include "platform/bridge/Screen.h"
#include "platform/messages/Message.h"

namespace {

// NewID counts upwards from 2, so its tokens don't meet this one. Being fixed, it makes a second
// advert request replace the one that still waits.
constexpr int64_t INCENTIVE_VIDEO_TOKEN = std::numeric_limits<int64_t>::min() + 1;

NativeBridge& Library() { return Session::Get<NativeBridge>(); }

void Call(int key, NativeRecord record) {
    Bytes bytes = record.ToBytes();
    Library().CallNative(key, bytes.data(), int32_t(bytes.size()));
}

// No text gives an empty optional, for which ToBytes writes nothing; an empty text is still a
// record. The result must outlive the call that uses it, because NativeRecord keeps only a
// pointer: as a temporary in the argument it does.
std::optional<StringNativeData> ToRecord(const CorvaneAgent::Text& message) {
    if (!message) return {};
    return StringNativeData{message};
}

// False when there is no answer, or a damaged one: whoever asked goes on without. One without bytes leaves the record as it is.
bool ReadAnswer(const void* data, int32_t size, void* record, const Type& type) {
    // A null pointer counts as no answer, a pointer with size 0 as an answer with the record's
    // defaults. CallNativeReturn shows the difference: nothing for the first, a default record for
    // the second.
    if (!data || size <= 0) return data != nullptr;
    return Guarded("native answer", [&] { NativeDataReader({static_cast<const uint8_t*>(data), size_t(size)}).Read(record, type); });
}

bool IsWebAddress(std::string_view url) {
    auto isPlain = [](unsigned char letter) { return letter > ' ' && letter != 0x7F; };
    return (url.starts_with("https://") || url.starts_with("http://")) && std::all_of(url.begin(), url.end(), isPlain);
}

}  // namespace

Bytes NativeRecord::ToBytes() const {
    NativeDataWriter writer;
    if (record_) writer.Write(record_, *type_);
    return writer.Data();
}

void CorvaneAgent::SendMessage(int key, int state) { Library().CorvanePostMessage(key, state, nullptr, 0, Message::TypeNothing); }

void CorvaneAgent::SendMessage(int key, int state, const Text& text) {
    // No text crosses as a null pointer, an empty one as a valid pointer; both have size 0.
    Library().CorvanePostMessage(key, state, text ? text->data() : nullptr, text ? int32_t(text->size()) : 0, Message::TypeString);
}

void CorvaneAgent::SendMessage(int key, int state, NativeRecord record) {
    Bytes bytes = record.ToBytes();
    Library().CorvanePostMessage(key, state, bytes.data(), int32_t(bytes.size()), Message::TypeNativeData);
}

void CorvaneAgent::CheckKey(int key) {
    // Looks only at bits 24 to 27, which must all be set: 0x0F000003 and 0x1F000003 are refused,
    // 0x0E000003 passes.
    if ((key & 0x0F000000) == 0x0F000000)
        throw std::invalid_argument(fmt::format("Key is bad. Do not use system reserved key. Key is: {}", key));
}

void CorvaneAgent::CallNative(int key, NativeRecord record) {
    CheckKey(key);
    Call(key, record);
}

bool CorvaneAgent::Ask(int key, NativeRecord record, void* answer, const Type& type) {
    Bytes bytes = record.ToBytes();
    // Starts at 0, so an answer whose size the library doesn't set counts as one without bytes.
    int32_t size = 0;
    void* data = Library().CallNativeReturn(key, bytes.data(), int32_t(bytes.size()), &size);
    // The bytes are the library's and must be read before they are given back. A damaged answer
    // gives false here instead of raising, so the giving back below still happens.
    bool isThere = ReadAnswer(data, size, answer, type);
    if (data && size > 0) Library().DestroyByteArray(data);  // without bytes there is nothing to give back
    return isThere;
}

// Without an answer the default record stands in, here and in the other questions below that use
// value_or.
bool CorvaneAgent::HasBanner() { return Ask<BoolNativeData>(CallKey::HasBanner).value_or(BoolNativeData()).Data; }
void CorvaneAgent::ShowBanner(const Text& message) { Call(CallKey::ShowBanner, ToRecord(message)); }
void CorvaneAgent::HideBanner(const Text& message) { Call(CallKey::HideBanner, ToRecord(message)); }
float CorvaneAgent::GetBannerHeight(bool ratio) {
    return Ask<FloatNativeData>(CallKey::GetBannerHeight, BoolNativeData{ratio}).value_or(FloatNativeData()).Data;
}
void CorvaneAgent::ShowInterstitial(const Text& message) { Call(CallKey::ShowInterstitial, ToRecord(message)); }
bool CorvaneAgent::HasIncentiveVideo() { return Ask<BoolNativeData>(CallKey::HasIncentiveVideo).value_or(BoolNativeData()).Data; }

// The reader runs on the library's thread and only decodes; the function it returns calls back on
// the main thread. A missing or damaged answer still calls back, with an empty optional. After
// Dispose or a newer request the callback isn't called.
std::shared_ptr<ICorvaneAgentDisposable> CorvaneAgent::ShowIncentiveVideo(AdvertAnswer callback, const Text& message) {
    if (!callback) throw std::invalid_argument("callback");
    auto read = [callback = std::move(callback)](const void* data, int32_t size) -> std::function<void()> {
        std::optional<CorvaneAgentAdsReturn> answer(std::in_place);
        // On false the record may be half filled, so it is dropped whole.
        if (!ReadAnswer(data, size, &*answer, TypeOf<CorvaneAgentAdsReturn>())) answer.reset();
        return [callback, answer] { callback(answer); };
    };
    return Session::Get<ConnectionProxy>().Ask(CallKey::ShowIncentiveVideo, ToRecord(message), std::move(read), Schedulers::MainNet(),
                                               INCENTIVE_VIDEO_TOKEN);
}

CorvaneAgent::Text CorvaneAgent::GetOnlineParam(const std::string& key) {
    return Ask<StringNativeData>(CallKey::GetOnlineParam, StringNativeData{key}).value_or(StringNativeData()).Data;
}

void CorvaneAgent::OnEvent(EventPlatform platform, const Text& name) {
    if (name) Call(CallKey::OnEvent, OnEventNativeData{platform, name});
}

void CorvaneAgent::OnEvent(EventPlatform platform, const Text& name, const std::optional<StringDictNativeData::Dict>& events) {
    // A missing name or dictionary sends nothing, but an empty dictionary is sent.
    if (platform != EventPlatform::Adjust && name && events)
        Call(CallKey::OnEventPlus, OnEventPlusNativeData{platform, name, StringDictNativeData{events}});
}

void CorvaneAgent::Rate(const Text& message) { Call(CallKey::Rate, ToRecord(message)); }

void CorvaneAgent::Share(const Text& filePath, CorvaneAgentMediaType media, CorvaneAgentMediaPlatform platform, bool showMark) {
    Library().Share(filePath ? filePath->c_str() : nullptr, int32_t(media), int32_t(platform), showMark);
}

void CorvaneAgent::OpenURL(const std::string& url) {
    if (url.empty()) return;
    if (!IsWebAddress(url)) return Log::Warning("Not opened, since it is no address of the web: " + url);
    // Comes after the check of the address, so a bad one is also reported in a run without a
    // screen.
    if (!HasScreen()) return Log::Info("Nobody is here to see " + url);
    // Starts the browser with the address as its one argument, without a shell.
    if (SDL_OpenURL(url.c_str()) != 0) Log::Warning(SDL_GetError());
}

void CorvaneAgent::Return(ReturnState state, int64_t code) { Library().Return(int32_t(state), code); }
int64_t CorvaneAgent::TickCount() { return Library().TickCount(); }
// Divides by the ticks in a millisecond and drops the rest: 1.5 seconds after the start of 1970
// gives 1500.
int64_t CorvaneAgent::Timestamp() { return (Session::Get<Clock>().UtcNow() - DateTime::Of(1970, 1, 1)).ticks / (TimeSpan::SECOND / 1000); }
EventCenter& CorvaneAgent::Events() { return Session::Get<EventCenter>(); }
