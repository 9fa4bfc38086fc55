#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/base/Action.h"
#include "platform/messages/NativeRecords.h"

class EventCenter;
class IScheduler;

enum class ReturnState { Normal, Exit, Refresh, Error };
enum class CorvaneAgentMediaType { Image = 1, Video };
enum class CorvaneAgentMediaPlatform { None, Instagram, Facebook, More };

// Any record with a FIELDS line, or none: what a call or message carries.
class NativeRecord {
public:
    NativeRecord() = default;
    template <HasFields T>
    NativeRecord(const T& record) : record_(&record), type_(&TypeOf<T>()) {}
    template <HasFields T>
    NativeRecord(const std::optional<T>& record) : record_(record ? &*record : nullptr), type_(&TypeOf<T>()) {}

    explicit operator bool() const { return record_; }
    std::vector<uint8_t> ToBytes() const;

private:
    const void* record_ = nullptr;
    const Type* type_ = nullptr;
};

// A question that the library hasn't answered yet.
class ICorvaneAgentDisposable {
public:
    virtual ~ICorvaneAgentDisposable() = default;
    // The answer won't be heard any more.
    virtual void Dispose() = 0;
};

// What the game asks of the native library. Used on the main thread.
class CorvaneAgent {
public:
    using Text = std::optional<std::string>;

    // Messages: nothing comes back, except by a message of the library's own (MessageFlow).
    static void SendMessage(int key, int state);
    static void SendMessage(int key, int state, const Text& text);
    static void SendMessage(int key, int state, NativeRecord record);

    // Keyed calls; the library's answer, or nothing when it has none or a damaged one. Keys like 0xF000003 are the
    // agent's own and refused.
    static void CallNative(int key, NativeRecord record);
    template <class T>
    static std::optional<T> CallNativeReturn(int key, NativeRecord record = {}) {
        CheckKey(key);
        return Ask<T>(key, record);
    }

    static bool HasBanner();
    static void ShowBanner(const Text& message);
    static void HideBanner(const Text& message);
    static float GetBannerHeight(bool ratio);  // in pixels of the device
    static void ShowInterstitial(const Text& message);

    static bool HasIncentiveVideo();
    // Answers once on the main thread. Asking again drops the question before.
    using AdvertAnswer = Action<const std::optional<CorvaneAgentAdsReturn>&>;
    static std::shared_ptr<ICorvaneAgentDisposable> ShowIncentiveVideo(AdvertAnswer callback, const Text& message);

    static Text GetOnlineParam(const std::string& key);
    static void OnEvent(EventPlatform platform, const Text& name);
    // Adjust takes no parameters: nothing is sent there.
    static void OnEvent(EventPlatform platform, const Text& name, const std::optional<StringDictNativeData::Dict>& events);

    static void Rate(const Text& message);
    static void Share(const Text& filePath, CorvaneAgentMediaType media, CorvaneAgentMediaPlatform platform, bool showMark);
    // Shows a page of the web in the player's browser. Only http and https.
    static void OpenURL(const std::string& url);
    // The game is about to end, or wants to.
    static void Return(ReturnState state, int64_t code);

    static int64_t TickCount();  // milliseconds that only grow
    static int64_t Timestamp();  // milliseconds since 1970 by the device's clock
    static EventCenter& Events();

private:
    static void CheckKey(int key);
    // False when the library has no answer that can be read.
    static bool Ask(int key, NativeRecord record, void* answer, const Type& type);
    template <class T>
    static std::optional<T> Ask(int key, NativeRecord record = {}) {
        std::optional<T> answer(std::in_place);
        if (!Ask(key, record, &*answer, TypeOf<T>())) answer.reset();
        return answer;
    }
};
