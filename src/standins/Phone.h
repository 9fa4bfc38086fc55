#pragma once
#include <mutex>
#include <string>

#include "engine/base/InfoFile.h"
#include "engine/base/MainQueue.h"
#include "standins/agent/AgentDesktop.h"

namespace standins {

// What a phone gives the game and a desktop doesn't: here the desktop's side of the native library. Made at the very start
// of a run, before the library is asked anything:
//
//     Session::Get<standins::Phone>();
class Phone : public Object, AgentDesktop {
public:
    Phone();
    ~Phone() override;

    // The place of a further file of the player's; empty where nothing is kept.
    static std::string BesideSave(const char* name);

    AgentControls& Library() { return *library_; }

    // Shows an advert over the whole screen and calls EndAdvert when it goes. Without a card every advert counts as watched.
    struct Advert {
        int64_t request;
        std::string placement;                            // where the game shows it
        bool IsRewarded() const { return request != 0; }  // the player may close it early, and gets nothing then
    };
    Action<const Advert&> advertCard;
    void EndAdvert(const Advert& advert, bool watched) { library_->EndAdvert(advert.request, watched); }

    // Shows something to be read. Without a card it goes to the log.
    struct Page {
        std::string title, text;
    };
    Action<const Page&> pageCard;

    // Who logs the player in, on the library's thread.
    void LogInWith(std::function<std::optional<Login>()> service);
    bool IsTakingPushes() const { return takesPushes_; }

private:
    std::optional<Login> LogIn() override;
    void TakesPushes(bool takes) override { takesPushes_ = takes; }
    std::string Settings() override;
    std::string LogFile() override;
    int64_t Ticks() override;
    void Working(bool isWorking) override;
    void Copy(std::string text) override;
    void Open(std::string url) override;
    void ShowPage(std::string name, std::string title) override;
    void Share(std::string file) override;
    bool ShowAdvert(int64_t request, std::string placement) override;
    void Quit() override;
    void Later(std::function<void()> task);  // on the main thread, if this is still here
    void Show(const Page& page);

    MainQueue& queue_;
    Log::InfoFile information_;
    AgentControls* library_;
    std::atomic<bool> takesPushes_ = false;
    std::mutex lock_;
    std::function<std::optional<Login>()> loginService_;
    MainQueue::Promise promise_;  // an answer may come
};

}  // namespace standins
