/*
 * Declares the four roles as nodes of one state machine. A message is unpacked in the base class
 * and handed to the role's Handle, which may ask the backend through TeamNode. Captain and guest
 * also override Completed, where they act on what a whole round of answers has left in the cache.
 */
#pragma once
#include <set>

#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/TeamNode.h"

// What each role makes of the player's wishes, and of news from the backend.

namespace travel {

class PlayerRole : public TeamNode {
protected:
    virtual void Handle(MsgDefine message, const std::string& about) = 0;
    void Begin() override;  // the house is drawn anew
    void Become(EPlayerState state);

private:
    // Arguments are read by position, in the order in which PlayerFsmImpl::Notification packs
    // them.
    void OnHandleMessage(const Args& args) final { Handle(args.Get<MsgDefine>(0), args.Get<std::string>(1)); }
};

class FsmOffline : public PlayerRole {
    std::string Name() const override { return "Offline"; }
    void Handle(MsgDefine message, const std::string& about) override;
};

class FsmCaptain : public PlayerRole {
    std::string Name() const override { return "Captain"; }
    void Handle(MsgDefine message, const std::string& about) override;
    void Completed() override;
    void GoTravel();
    void Invite(const std::string& uid);
    void Evict(const std::string& uid);
    void Join(const std::string& room);
    // Takes the record of a room that has already let the player in, and replaces the cached team
    // with it.
    void MoveIn(const TeamInfo& team);
    void Refresh();
    void Welcome(const std::vector<Passenger>& passengers);

    // A uid enters when Invite succeeds, and goes when Welcome first finds it among the
    // passengers.
    std::set<std::string> invited;  // who don't come by themselves
};

class FsmGuest : public PlayerRole {
    std::string Name() const override { return "Guest"; }
    void Handle(MsgDefine message, const std::string& about) override;
    void Completed() override;
    void Refresh(const std::string& news);  // none: the player wants to set off
    void Follow(const TeamInfo& team, const std::string& news);
    void GoHome();
};

class FsmTravel : public PlayerRole {
    std::string Name() const override { return "Travel"; }
    void Begin() override;
    void Handle(MsgDefine message, const std::string& about) override;
    void Finish();
    void EndIfPutOut();
};

}  // namespace travel
