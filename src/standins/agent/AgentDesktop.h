#pragma once
#include <chrono>
#include <cstdint>
#include <optional>
#include <string>

// What stands in for the phone's native library, and the desktop game around it, know of each other beyond the functions
// that every phone has. Both are built together.

// How a request for a rewarded advert is answered: the house card is shown and decides, or the answer is known already.
enum class AdvertAnswer { card, watched, cancelled, none };

// What the library asks of the desktop, on a thread of its own if nothing else is said. A game that has none, as in many
// tests, gets along with what stands here.
class AgentDesktop {
public:
    virtual ~AgentDesktop() = default;

    virtual std::string Settings() { return "{}"; }  // a JSON object, see AgentSettings
    virtual std::string LogFile() { return ""; }     // empty: no file
    virtual int64_t Ticks() {                        // milliseconds; on the thread that asks the library
        using namespace std::chrono;
        return duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
    }

    // It has something to do that may end in a message or an answer, or nothing any more. On any thread.
    virtual void Working(bool isWorking) {}

    virtual void Copy(std::string text) {}
    virtual void Open(std::string url) {}
    // One of the pages that lie in the game: "privacy", "terms", "rate". An empty title: its own.
    virtual void ShowPage(std::string name, std::string title) {}
    virtual void Share(std::string file) {}  // empty: a picture of the game as it is now
    // False when nobody can see it. Otherwise EndAdvert answers, unless the request is 0.
    virtual bool ShowAdvert(int64_t request, std::string placement) { return false; }
    virtual void Quit() {}

    struct Login {
        std::string user, token;  // empty: it has failed
    };
    virtual std::optional<Login> LogIn() { return {}; }  // nothing: the settings say who the player is
    virtual void TakesPushes(bool takes) {}
};

// What the desktop can have the library do. On the main thread.
class AgentControls {
public:
    virtual ~AgentControls() = default;

    virtual void SetParameter(std::string name, std::string value) = 0;
    virtual void SetGroup(std::string experiment, std::string group) = 0;
    virtual void SetGroupUnlessNamed(std::string experiment, std::string group) = 0;  // by the settings, or by SetGroup
    virtual void SetSafeArea(int top, int bottom) = 0;  // the heights that the screen's edges hide, see AgentSettings
    virtual void SetAdverts(AdvertAnswer answer) = 0;
    virtual void EndAdvert(int64_t request, bool watched) = 0;
    virtual void SetActive(bool isActive) = 0;  // whether the player has the game before them
    virtual void Push(std::string json) = 0;    // a message of the travel friends: an object of texts
    virtual std::string Log() = 0;              // what the game has sent since it started: see AgentLog
};

// The twelfth function of the library. nullptr: the desktop is about to go, no call reaches it any more.
extern "C" AgentControls* CorvaneAgent_Desktop(AgentDesktop* desktop);
