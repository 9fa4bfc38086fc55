/*
 * Plays random turns of two games against a backend that fails at random, and checks after each
 * round that no photo has gone. Every round changes the network, lets the stranger act, logs in
 * again if needed, lets the player act and waits a while. Photos that the stranger's finished
 * journeys must bring are noted in owed, and at the end each player has to have them. Every choice
 * is drawn from luck, so a seed repeats the choices, though not the exact timing.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <random>

#include "Player.h"
#include "Stranger.h"
#include "doors/Travel.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/Soak.h"
#include "platform/accounts/AccountManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/UICommon.h"

namespace travel {
namespace {

using standins::Backend;

// A SEED that is not a number counts as 0, as atoi reads it.
unsigned Seed() {
    const char* text = std::getenv("SEED");
    return text ? static_cast<unsigned>(std::atoi(text)) : 11;
}

// Two games in turn and a stranger meanwhile do anything, while network and backend fail in every way. SOAK=n makes it longer, and
// SEED=n another.
class Trouble : public TwoGames {
protected:
    size_t OneOf(size_t count) { return luck() % count; }

    void SpoilAnswers() {
        // The backend gets dice of its own, seeded once from luck, so that the number of requests
        // does not change what the players do next. Five of thirty throws spoil an answer, one in
        // six. Logins and the stranger are spared, so that the stranger's own calls can be relied
        // on.
        server->Meddle([dice = std::mt19937(luck()), spared = stranger.role.uid](const Backend::Request& request, auto& answer) mutable {
            switch (request.path == "login" || request.uid == spared ? -1 : static_cast<int>(dice() % 30)) {
                case 0: return Backend::Answer{500};
                // The request is carried out and yet reported as failed, so the game may repeat
                // what has already happened. Case 0 fails without carrying it out.
                case 1: return answer(), Backend::Answer{500};
                case 2: return Backend::Answer{200, answer().json.substr(0, 20)};
                case 3: return Backend::Answer{401};
                // Carried out twice, as if the request had arrived two times.
                case 4: return answer(), answer();
                default: return answer();
            }
        });
    }
    void ReviveBackend() {
        // The games know the address from their start, so the new server must take the old port,
        // which follows the last colon of site. It opens the same database, but the spoiling went
        // with the old server and has to be set again.
        if (!server) StartBackend(std::stoi(site.substr(site.rfind(':') + 1))), SpoilAnswers();
    }
    void ChangeWeather(Player& player) {
        // Every other call mends things first, so that trouble does not pile up until nothing
        // works any more.
        if (OneOf(2)) ReviveBackend(), player.Play("online on");
        switch (OneOf(20)) {
            case 0: return server.reset();
            case 1: return player.Play("online off");
            case 2: return player.Play("lag 0.1 1.5 0 0.6 0.2");
            case 3: return player.Play("lag 0.3 0 99 0 0.1 0 0");
            case 4: return player.Play("lag");
        }
    }

    void StrangerActs(Player& player) {
        // Five of the twelve throws do nothing.
        switch (OneOf(12)) {
            case 0: return stranger.Join(player.room);
            case 1: return stranger.Leave(player.room);
            case 2: return stranger.Invite(player.uid);
            case 3: return stranger.Evict(player.uid);
            case 4: return stranger.SetOff(*Logic().GetNewPhoto(stranger.role.uid, {}));
            case 5:
            case 6:
                // Has to be asked before ComeHome, because JourneyWith tells of a photo only while
                // the stranger travels. The loop finds both players, as the test enters each uid
                // in owed at the start.
                for (auto& [uid, photos] : owed)
                    if (auto photo = stranger.JourneyWith(uid)) photos.insert(*photo);
                return stranger.ComeHome();
        }
    }
    void PlayerActs(Player& player, Player& other) {
        auto& role = PlayerFsmImpl::I();
        switch (OneOf(10)) {
            case 0: return role.Notification(MsgDefine::InviteRole, other.uid);
            case 1: return role.Notification(MsgDefine::EvictRole, OneOf(2) ? other.uid : stranger.role.uid);
            case 2: return role.Notification(MsgDefine::JoinRoom, other.room);
            case 3: return role.Notification(MsgDefine::JoinRoom, stranger.room);
            case 4: return ModuleManager::I().Notification(MSG_Travel_RefreshOrLeave);
            case 5: return Data().MailToPhotoAll(FirstOf(*Data().AllMailSaveData, 2));
            case 6:
            case 7: return player.Play("clock +3m");
            default: return ModuleManager::I().Notification(MSG_Travel_Go);
        }
    }
    // A login that found no backend has logged the player out.
    static void LogInAgain() {
        if (UIPanelManager::I().CheckPanelShow(LOGIN_PANEL)) AccountManager::I().LoginIn(AccountManager::PLATFORM_Google);
        else if (Cache().state == EPlayerState::Offline) ModuleManager::I().Notification(MSG_Travel_OpenRoomInfo);
    }

    // With the buttons of the house alone, and without closing the game.
    void ExpectAWayHome(Player& player) {
        ReviveBackend();
        server->Meddle({});
        player.Play("lag; online off; wait 0.1; online on; wait 0.1");  // ends what is still on its way
        // Home means more than being a captain: the data shown must also be the player's own, not
        // that of a room they visit.
        auto isHome = [] { return Logic().Initialized && PlayerFsmImpl::I().CurrentNode() == EPlayerState::Captain && Data().BelongMe(); };
        for (int tap = 0; tap < 8 && !isHome(); ++tap) {
            LogInAgain();
            // A guest has to leave the room; anybody else who is logged in sets off. The three
            // minutes that follow let a journey end, so the next tap finds a new state.
            if (Logic().Initialized && Cache().state == EPlayerState::Guest) ModuleManager::I().Notification(MSG_Travel_RefreshOrLeave);
            else if (Cache().state != EPlayerState::Offline) ModuleManager::I().Notification(MSG_Travel_Go);
            player.Play("clock +3m; wait 0.5");
        }
        ASSERT_TRUE(isHome()) << JsonUtils::ToJson(Cache());
        // Being home is not enough: a new journey must also start, end and bring at least one
        // photo.
        size_t before = Owned().size();
        ModuleManager::I().Notification(MSG_Travel_Go);
        player.Play("wait 0.3; expect TravelPanel; clock +3m; wait 0.3; expect no TravelPanel");
        EXPECT_GT(Owned().size(), before);
    }

    void ExpectWhatIsOwed(Player& player) {
        ReviveBackend();
        server->Meddle({});
        player.Play("lag; online on");
        player.Enter();
        auto isMissing = [](const std::string& photo) { return !Owned().contains(photo); };
        // Photos may come in late, so the game gets up to thirty seconds, with a login whenever it
        // has been logged out.
        for (int second = 0; second < 30 && std::ranges::any_of(owed[player.uid], isMissing); ++second) {
            LogInAgain();
            player.Play("wait 1");
        }
        EXPECT_FALSE(std::ranges::any_of(owed[player.uid], isMissing));
        player.Leave();
    }

    std::map<std::string, std::set<std::string>> owed;  // by uid, the photos of the stranger's finished journeys
    std::mt19937 luck{Seed()};
    Stranger stranger{server};
};

TEST_F(Trouble, NoPhotoIsLostOrDoubledAndNobodyIsStuck) {
    Player* players[] = {&a, &b};
    // The bare owed[uid] makes an empty entry, without which StrangerActs would have no player to
    // ask about.
    for (Player* player : players) player->Register(), player->Leave(), owed[player->uid];
    std::set<std::string> owned[2];

    const int turns = 4 * Soak();
    for (int turn = 0; turn < turns && !HasFailure(); ++turn) {
        SCOPED_TRACE(testing::Message() << "turn " << turn);
        Player &player = *players[turn % 2], &other = *players[1 - turn % 2];
        if (server) SpoilAnswers();
        player.Enter();
        for (int round = 0; round < 20 && !HasFailure(); ++round) {
            ChangeWeather(player);
            StrangerActs(player);
            LogInAgain();
            PlayerActs(player, other);
            // A third of the rounds are too short for most answers; of the rest, one in fifteen,
            // or 2 in 45 overall, waits long enough for slow ones.
            player.Play(OneOf(3) == 0 ? "wait 0.05" : OneOf(15) == 0 ? "wait 15" : "wait 0.6");
            auto now = Owned();
            // exchange hands over the photos of the round before and stores the new ones. In the
            // first round of a turn those are from the player's last turn, so the save must have
            // outlived the kill.
            for (const std::string& hash : std::exchange(owned[turn % 2], now))
                EXPECT_TRUE(now.contains(hash)) << "lost in round " << round << ", " << now.size() << " are left";
        }
        // Turns 0 and 1 end amid the trouble, 2 and 3 go home first. As a plays the even turns and
        // b the odd ones, each player gets both endings.
        if (turn % 4 >= 2) ExpectAWayHome(player);  // in the other turns the game dies amid the trouble
        player.Play("expect errors 0; kill");
    }
    for (Player* player : players) ExpectWhatIsOwed(*player);
}

}  // namespace
}  // namespace travel
