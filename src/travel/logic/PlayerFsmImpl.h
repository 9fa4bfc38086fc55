#pragma once
#include "framework/base/Manager.h"
#include "framework/modules/FiniteStateMachine.h"
#include "travel/protocol/Records.h"

namespace travel {

enum class MsgDefine { GoTravel = 1, EvictRole, InviteRole, JoinRoom, LeaveTeam, TravelEnd, Toast = 8 };

// The player's role: alone, captain, guest, or on a journey. Screens say what the player wants, and the role decides what that means.
class PlayerFsmImpl : public ManagerOf<PlayerFsmImpl> {
public:
    void Init() override;
    void Switch(EPlayerState state);  // also to the one in force, which begins anew
    EPlayerState CurrentNode() const;
    // `about` is a player's uid, a room's number, or a toast's action. Lost before the first Switch.
    void Notification(MsgDefine message, const std::string& about = "");

private:
    FiniteStateMachine playerFsm;
};

}  // namespace travel
