#pragma once
#include "framework/modules/FiniteStateMachine.h"
#include "travel/protocol/Records.h"

namespace travel {

// A state that asks the backend several things at once, and goes on when all are answered. Answers that come after it was left are
// dropped: they are about a team that the player may no longer be part of.
class TeamNode : public IFsmNode {
public:
    void OnEnter() final;
    void OnExit() final;

protected:
    virtual void Begin() = 0;
    virtual void Completed() {}

    // `handle` as the callback of a request that Completed waits for.
    template <class T, class F>
    Action<T> Counted(F handle) {
        ++taskCount;
        return {Visit(), [this, handle](T answer) {
            handle(answer);
            if (--taskCount <= 0) Completed();
        }};
    }
    const Object* Visit() const { return visit_.get(); }
    void ForgetRequests();  // answers that still come are dropped

    using Team = const std::optional<TeamInfo>&;
    void FetchMember(const std::string& uid, bool withHouse = false);
    void FetchPassengers(const TeamInfo& team);    // and forgets those who have gone
    void FetchAccount(const std::string& roleId);  // unless the player is known

    int taskCount = 0;

private:
    std::unique_ptr<Object> visit_;
};

}  // namespace travel
