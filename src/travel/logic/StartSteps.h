#pragma once
#include "travel/logic/TeamNode.h"

// The steps that bring the saved records in line with the backend, before the player takes a role.

namespace travel {

class FsmLogin : public TeamNode {
    std::string Name() const override { return "Login"; }
    void Begin() override;
};

// Learns the player's ids and room, meets the first friend, and publishes the house.
class FsmRegister : public TeamNode {
    std::string Name() const override { return "Register"; }
    void Begin() override;
    void Completed() override;
    void MeetSystemFriend();
    void TakeRoom(const TeamInfo& own);

    bool nextFlag = false;  // all is well: the team is next
};

// Learns what became of the team while the player was away.
class FsmTeamCache : public TeamNode {
    std::string Name() const override { return "InitTeam"; }
    void Begin() override;
    void Completed() override;
    void Rejoin(const TeamInfo& team);
    void CloseJourney(const TeamInfo& team);
};

class FsmInitDone : public IFsmNode {
    std::string Name() const override { return "Done"; }
    void OnEnter() override;
};

}  // namespace travel
