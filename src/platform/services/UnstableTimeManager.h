#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Session.h"
#include "engine/base/Signal.h"

// A clock that the player can't move by changing the device's date. It is set from the network and runs on with the
// device's ticks; while no server answers, it starts from the device's date.
class UnstableTimeManager : public Object {
public:
    enum class State { Nice, Failed, Wait, None };  // there is a time; no network; on its way; never asked

    static UnstableTimeManager& Instance() { return Session::Get<UnstableTimeManager>(); }

    // Asks for the time anew, unless that is going on already. What is known stays until the answer comes.
    void RequestTime();
    bool WaitRequestTime() const { return request_; }

    Signal<State> Listeners;        // every change of the state
    Signal<State> ActualListeners;  // a time came from the network
    State CurrentState = State::None;

    bool Valid() const;            // not before the first answer, nor after the device was restarted
    int64_t Now() const;           // milliseconds since 1970 in UTC; 0 when not valid
    DateTime NowDateTime() const;  // where the player is

private:
    void AskNextSource();
    void AskTimeServer(const std::string& address);
    void AskSite(const std::string& address);
    void Answered(int64_t time);
    void Finish(int64_t time);
    void Change(State state);

    int64_t time_ = 0, tickCount_ = 0;
    int source_ = 0;  // of the request that is going on
    bool request_ = false;
};
