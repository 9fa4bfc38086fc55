#pragma once
#include <atomic>
#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>

#include "platform/bridge/NativeBridge.h"
#include "platform/messages/NativeData.h"
#include "standins/agent/AgentDesktop.h"
#include "standins/agent/AgentLog.h"
#include "standins/agent/AgentSettings.h"

// What a phone's native library does for the game, done as a desktop can: answers questions, shows adverts and pages, logs
// in, and keeps a log of what it was told. What the game tells is handled in order, on a thread of its own.
class Agent : public AgentControls {
public:
    static Agent& One();
    Agent();

    void SetDesktop(AgentDesktop* desktop);
    void SetMessageProxy(NativeBridge::MessageProxy proxy);
    void SetConnectionCallback(NativeBridge::ConnectionCallback callback);

    void Receive(int key, int state, uint8_t type, std::string bytes);
    void Call(int key, std::string bytes);
    void CallLater(int key, int64_t token, std::string bytes);
    std::optional<Bytes> Answer(int key, std::span<const uint8_t> record);
    void Share(std::string file);
    void Return(int state);
    int64_t Ticks();

    void SetParameter(std::string name, std::string value) override;
    void SetGroup(std::string experiment, std::string group) override;
    void SetGroupUnlessNamed(std::string experiment, std::string group) override;
    void SetSafeArea(int top, int bottom) override;
    void SetAdverts(AdvertAnswer answer) override;
    void EndAdvert(int64_t request, bool watched) override;
    void SetActive(bool isActive) override;
    void Push(std::string json) override;
    std::string Log() override;

private:
    void Run(std::stop_token stop);
    void Post(std::function<void()> task);
    void PostAndWait(const std::function<void()>& task);  // after everything told so far is handled

    // On the thread.
    void Handle(int key, int state, const std::string& text);
    void LogIn(int platform);
    void ShowAdvert(int64_t request, const std::string& placement);
    void ShowPage(const std::string& url, const std::string& name, const std::string& title);  // without an address: the game's own
    void Tell(int key, int state, uint8_t type, const Bytes& bytes);

    std::mutex lock_;  // guards what stands from here to the empty line
    std::condition_variable_any changed_;
    std::deque<std::function<void()>> tasks_;
    bool isWorking_ = false;
    AgentSettings settings_;
    std::atomic<AdvertAnswer> adverts_{AdvertAnswer::card};
    AgentDesktop nobody_;
    AgentDesktop* desktop_ = &nobody_;  // changed only on the thread

    std::mutex calling_;  // held during calls into the game, so that these end before it does
    NativeBridge::MessageProxy message_ = nullptr;
    NativeBridge::ConnectionCallback answer_ = nullptr;

    std::unique_ptr<AgentLog> log_ = std::make_unique<AgentLog>("");
    bool pushes_ = false;  // whether the game wants messages of travel friends
    std::jthread thread_;
};
