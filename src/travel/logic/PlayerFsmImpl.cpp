/*
 * Holds one node for each role in a state machine, enters them by name, and passes the player's
 * wishes and the backend's news to the node in force.
 */
#include "travel/logic/PlayerFsmImpl.h"

#include "framework/base/Utils.h"
#include "travel/logic/PlayerRoles.h"
#include "travel/logic/ServiceManager.h"

namespace travel {

void PlayerFsmImpl::Init() {
    playerFsm.AddNode(std::make_shared<FsmOffline>());
    playerFsm.AddNode(std::make_shared<FsmCaptain>());
    playerFsm.AddNode(std::make_shared<FsmGuest>());
    playerFsm.AddNode(std::make_shared<FsmTravel>());
}

void PlayerFsmImpl::Switch(EPlayerState state) {
    // Indexed by the value of EPlayerState, so the order here has to follow that enum.
    constexpr const char* NAMES[] = {"Offline", "Captain", "Guest", "Travel"};
    auto index = static_cast<size_t>(state);
    const char* name = NAMES[index < std::size(NAMES) ? index : 0];  // a damaged save may hold any number
    if (playerFsm.CurrentNodeName().empty()) playerFsm.Run(name);
    else playerFsm.Transition(name);
}

EPlayerState PlayerFsmImpl::CurrentNode() const { return Utils::ParseEnum<EPlayerState>(playerFsm.CurrentNodeName()); }

void PlayerFsmImpl::Notification(MsgDefine message, const std::string& about) {
    // News and the end of a journey pass even while the team is changing; other messages are
    // dropped then, not queued.
    bool isTap = message != MsgDefine::TravelEnd && message != MsgDefine::Toast;
    if (!isTap || !ServiceManager::I().IsChangingTeam()) playerFsm.HandleMessage({message, about});
}

}  // namespace travel
