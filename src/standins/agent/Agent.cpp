/*
 * Lets the game talk to a desktop as it would to a phone's library. Messages and calls are posted
 * as tasks and handled in order on one thread, while Answer and Ticks reply on the thread that
 * asks. Results return through message_, or through answer_ with the token of the request.
 * desktop_ changes only within a task, so other tasks use it without lock_; other threads need the
 * lock. Working is called with lock_ held and must not call back into the agent.
 */
#include "standins/agent/Agent.h"

#include <fstream>
#include <future>

#include "engine/base/Json.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/messages/Message.h"
#include "platform/messages/NativeRecords.h"

namespace {

struct SafeArea {
    int top = 0, bottom = 0;
    FIELDS(SafeArea, top, bottom)
};
struct Toast {
    std::optional<StringDictNativeData> Data;
    FIELDS(Toast, Data)
};

CpusInfo Processors() {
    CpusInfo cpus;
    cpus.OnlineCount = int(std::thread::hardware_concurrency());
    for (int id = 0; id < cpus.OnlineCount; ++id) {
        // Where the system has no such file, reading leaves the 0 and the processor is left out,
        // so OnlineCpus can be shorter than OnlineCount.
        int frequency = 0;
        std::ifstream("/sys/devices/system/cpu/cpu" + std::to_string(id) + "/cpufreq/cpuinfo_max_freq") >> frequency;
        if (frequency) cpus.OnlineCpus.push_back({id, frequency});
    }
    return cpus;
}

template <class T>
T Read(std::span<const uint8_t> record) {
    // A call may come without bytes; it then reads as a record with its defaults.
    return record.empty() ? T() : FromNativeData<T>(record);
}

}  // namespace

Agent& Agent::One() {
    static Agent one;
    return one;
}

// thread_ is the last member: what the thread uses is built before it starts, and is destroyed
// only after the jthread has been stopped and joined.
Agent::Agent() : thread_([this](std::stop_token stop) { Run(stop); }) {}

// ---- the thread ----

void Agent::Run(std::stop_token stop) {
    std::unique_lock hold(lock_);
    // The wait gives false only when a stop is requested and no task is left, so tasks still
    // queued at the end are handled first.
    while (changed_.wait(hold, stop, [this] { return !tasks_.empty(); })) {
        auto task = std::move(tasks_.front());
        tasks_.pop_front();
        hold.unlock();
        // An exception that left the thread's function would end the whole program; this way a
        // damaged record costs one task and leaves a line in the log.
        try {
            task();
        } catch (const std::exception& error) {
            log_->Add("Damaged", error.what());
        }
        // Frees what the task captured while the lock is open. Otherwise this would happen at the
        // end of the loop's body, with the lock held.
        task = nullptr;
        hold.lock();
        // Decided under the lock that Post takes, so that Working(false) can't overtake the
        // Working(true) of a task that is just being posted. During a task isWorking_ stays true,
        // and what it posts itself causes no second call.
        isWorking_ = !tasks_.empty();
        if (!isWorking_) desktop_->Working(false);
    }
}

void Agent::Post(std::function<void()> task) {
    std::lock_guard hold(lock_);
    if (!isWorking_) desktop_->Working(true);
    isWorking_ = true;
    tasks_.push_back(std::move(task));
    changed_.notify_one();
}

// Not for the agent's own thread, which would wait for itself. The lambda is there because
// std::function wants something that can be copied, and a packaged_task can't be.
void Agent::PostAndWait(const std::function<void()>& task) {
    std::packaged_task<void()> done(task);
    Post([&] { done(); });
    done.get_future().get();  // raises what the task raised
}

void Agent::SetDesktop(AgentDesktop* desktop) {
    // As a task this never falls into the middle of another, and once it returns the former
    // desktop is no longer used. nullptr puts nobody_ in its place.
    PostAndWait([&] {
        AgentDesktop* next = desktop ? desktop : &nobody_;
        // Read before anything is changed: if this raises, the former desktop, log and settings
        // stay, and the caller gets the exception.
        auto settings = JsonUtils::ToObject<AgentSettings>(next->Settings());
        log_ = std::make_unique<AgentLog>(next->LogFile());
        std::lock_guard hold(lock_);
        settings_ = std::move(settings);
        adverts_ = AdvertAnswer::card;
        pushes_ = false;
        desktop_ = next;
        // Post told the former desktop of this task; the new one must hear of it too, as it gets
        // the Working(false) that follows.
        desktop_->Working(true);  // on this very task: more may be waiting behind it
    });
}

void Agent::SetMessageProxy(NativeBridge::MessageProxy proxy) {
    std::lock_guard hold(calling_);
    message_ = proxy;
}

void Agent::SetConnectionCallback(NativeBridge::ConnectionCallback callback) {
    std::lock_guard hold(calling_);
    answer_ = callback;
}

// The lock is held while the game's function runs, so that function must not set a proxy or a
// callback, which would take calling_ again. Without a proxy the message is dropped.
void Agent::Tell(int key, int state, uint8_t type, const Bytes& bytes) {
    std::lock_guard hold(calling_);
    if (message_) message_(key, state, bytes.data(), int32_t(bytes.size()), type);
}

// ---- what the game tells and asks ----

void Agent::Receive(int key, int state, uint8_t type, std::string bytes) {
    Post([=, this, bytes = std::move(bytes)] {
        // Logged first, so that a message is on record even if handling it raises.
        log_->AddMessage(key, state, type, bytes);
        Handle(key, state, bytes);
    });
}

void Agent::Handle(int key, int state, const std::string& text) {
    // Other keys need no action beyond their line in the log. The settings are read without lock_
    // here and in LogIn, since the fields used change only in SetDesktop, on this same thread.
    switch (key) {
        case MessageKey::PolicyPage:  // a page about the player's rights
            if (state == 1) ShowPage(settings_.privacyPage, "privacy", text);
            else ShowPage(settings_.termsPage, "terms", text);
            break;
        case MessageKey::AdvertCard: ShowAdvert(0, "card"); break;
        case MessageKey::Copy: desktop_->Copy(text); break;
        case MessageKey::Handshake: Tell(MessageKey::Handshake, 0, Message::TypeNothing, {}); break;
        case MessageKey::Login: LogIn(state); break;
    }
}

void Agent::LogIn(int platform) {
    AccountData account{{}, {}, platform, 0};
    // The order counts: with no user in the settings the desktop isn't asked at all, nor for a
    // negative platform. A login from the desktop goes before the user of the settings, and is
    // passed on even if its texts are empty.
    if (settings_.user.empty()) account.ResultCode = 2;
    else if (platform < 0) account.ResultCode = 1;
    else if (auto login = desktop_->LogIn()) account.Uid = login->user, account.Token = login->token;
    else account.Uid = settings_.user, account.Token = settings_.token;
    Tell(MessageKey::Login, 0, Message::TypeNativeData, ToNativeData(account));
}

void Agent::ShowPage(const std::string& url, const std::string& name, const std::string& title) {
    if (url.empty()) desktop_->ShowPage(name, title);
    else desktop_->Open(url);
}

void Agent::Call(int key, std::string bytes) {
    Post([=, this, bytes = std::move(bytes)] {
        log_->AddCall(key, bytes);
        std::span record(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size());
        if (key == CallKey::TravelPushes) desktop_->TakesPushes(pushes_ = Read<BoolNativeData>(record).Data);
        if (key == CallKey::ShowInterstitial) ShowAdvert(0, Read<StringNativeData>(record).Data.value_or(""));
        if (key == CallKey::Rate) ShowPage(settings_.gamePage, "rate", "");
    });
}

void Agent::CallLater(int key, int64_t token, std::string bytes) {
    // Whatever the key, a call with a token is taken as a request for an advert, and the token
    // comes back with the answer.
    Post([=, this, bytes = std::move(bytes)] {
        log_->AddCall(key, bytes);
        std::span record(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size());
        ShowAdvert(token, Read<StringNativeData>(record).Data.value_or(""));
    });
}

void Agent::ShowAdvert(int64_t request, const std::string& placement) {
    // With a fixed answer no card is shown, and only watched counts as success: cancelled and none
    // both fail. With card, a desktop that can't show it returns false, and as adverts_ isn't
    // watched then, the request fails too.
    if (adverts_ != AdvertAnswer::card || !desktop_->ShowAdvert(request, placement)) EndAdvert(request, adverts_ == AdvertAnswer::watched);
}

void Agent::EndAdvert(int64_t request, bool watched) {
    // 0 marks an advert for which nobody awaits an answer.
    if (!request) return;
    Post([=, this] {
        using Status = CorvaneAgentAdsReturn::AdsStatus;
        CorvaneAgentAdsReturn answer{watched ? Status::Successful : Status::Failed, {}};
        if (!watched) answer.Error = "The advert wasn't watched to its end";
        Bytes bytes = ToNativeData(answer);
        {
            // The block releases calling_ before Tell, which locks it again; without it the thread
            // would block itself.
            std::lock_guard hold(calling_);
            if (answer_) answer_(0, request, bytes.data(), int32_t(bytes.size()));
        }
        if (watched) Tell(MessageKey::AdvertWatched, 0, Message::TypeNothing, {});
    });
}

std::optional<Bytes> Agent::Answer(int key, std::span<const uint8_t> record) {
    std::unique_lock hold(lock_);
    // An unknown name gives a record without a text, which the game can tell from an empty one.
    auto find = [&](OrderedMap<std::string, std::string>& texts) {
        auto* text = texts.Get(Read<StringNativeData>(record).Data.value_or(""));
        return ToNativeData(text ? StringNativeData{*text} : StringNativeData{});
    };
    switch (key) {
        case CallKey::Variant: return find(settings_.experiments);  // the player's group
        case CallKey::SafeArea: return ToNativeData(SafeArea{settings_.safeTop, settings_.safeBottom});
        case CallKey::Feedback: {  // feedback; false when there is no page for it
            std::string page = settings_.feedbackPage;
            // Post takes lock_ itself, so it has to be released first; page is a copy for that
            // reason.
            hold.unlock();
            if (!page.empty()) Post([=, this] { desktop_->Open(page); });
            return ToNativeData(BoolNativeData{!page.empty()});
        }
        case CallKey::AdvertCardLoaded:  // the advert card of the hub
        // With cancelled the game still hears that an advert is ready, and the request fails
        // afterwards.
        case CallKey::HasIncentiveVideo: return ToNativeData(BoolNativeData{adverts_ != AdvertAnswer::none});
        case CallKey::Channel: return ToNativeData(StringNativeData{settings_.channel});
        case CallKey::NativeAdvertHeight:  // how high an advert within a screen is: there are none
        case CallKey::GetBannerHeight: return ToNativeData(FloatNativeData{0});
        case CallKey::HasBanner: return ToNativeData(BoolNativeData{false});
        case CallKey::GetOnlineParam: return find(settings_.parameters);
        case CallKey::Processors: return ToNativeData(Processors());
        default: return {};
    }
}

void Agent::Share(std::string file) {
    Post([=, this] { desktop_->Share(file); });
}

void Agent::Return(int state) {
    Post([=, this] {
        if (state == 1) desktop_->Quit();
    });
}

int64_t Agent::Ticks() {
    // Keeps SetDesktop from exchanging the desktop during the call.
    std::lock_guard hold(lock_);
    return desktop_->Ticks();
}

// ---- what the desktop has it do ----

void Agent::SetParameter(std::string name, std::string value) {
    std::lock_guard hold(lock_);
    settings_.parameters[name] = value;
}

void Agent::SetGroup(std::string experiment, std::string group) {
    std::lock_guard hold(lock_);
    settings_.experiments[experiment] = group;
}

void Agent::SetGroupUnlessNamed(std::string experiment, std::string group) {
    std::lock_guard hold(lock_);
    if (!settings_.experiments.contains(experiment)) settings_.experiments[experiment] = group;
}

void Agent::SetSafeArea(int top, int bottom) {
    std::lock_guard hold(lock_);
    settings_.safeTop = top;
    settings_.safeBottom = bottom;
}

// Needs no lock, being atomic, and doesn't queue: requests still waiting get the new answer too.
void Agent::SetAdverts(AdvertAnswer answer) { adverts_ = answer; }

void Agent::SetActive(bool isActive) {
    Post([=, this] { Tell(MessageKey::Lifecycle, isActive ? 1 : 2, Message::TypeNothing, {}); });
}

void Agent::Push(std::string json) {
    Post([=, this] {
        // Data has to hold an empty dictionary, not nothing, for ToObject to fill it.
        StringDictNativeData texts{{{}}};
        JsonUtils::ToObject(json, *texts.Data);
        // Asked on the thread, so a TravelPushes call that was posted earlier already counts.
        if (pushes_) Tell(MessageKey::TravelPush, 0, Message::TypeNativeData, ToNativeData(Toast{texts}));
    });
}

std::string Agent::Log() {
    std::string text;
    // log_ is used only on the thread, and so needs no lock; reading it there also includes what
    // was posted before.
    PostAndWait([&] { text = log_->Text(); });
    return text;
}
