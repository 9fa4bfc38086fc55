#include <gtest/gtest.h>

#include <random>

#include "Player.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/Soak.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/UICommon.h"

namespace travel {
namespace {

using standins::Backend;

TEST_F(TwoGames, AGuestJoinsByNumberAndBothGetTheSamePhoto) {
    a.Register();
    a.Leave();
    b.Register();
    b.Play("tap inputField; type \"" + a.room + "\"; tap RoomInfoPanel/okBtn; wait 1; expect roleCon/1; expect leaveLogo");
    EXPECT_EQ(Cache().captainUid, a.uid);
    b.Leave();

    a.Enter();
    int starts = 0, logins = 0;
    server.Meddle([&](const Backend::Request& request, auto& answer) {
        logins += request.path == "login";
        bool hasExpired = request.Value("state") == "1" && ++starts == 1;
        return hasExpired ? Backend::Answer{401} : answer();
    });
    for (int twice = 0; twice < 2; ++twice) ModuleManager::I().Notification(MSG_Travel_Go);
    a.Play("until TravelPanel");
    server.Meddle({});
    EXPECT_EQ(starts, 2);
    EXPECT_EQ(logins, 1);
    a.Leave();

    b.Enter();
    b.Play(
        "expect TravelPanel; expect no adButton; clock +3m; until TravelRewardPanel; wait 1; tap OkBtn; expect text goBtn/label \"Leave\"");
    auto guests = Owned();
    b.Leave();

    a.Play("clock +3m");
    a.Enter();
    EXPECT_EQ(Owned(), guests);
    EXPECT_EQ(FirstOf(*Data().AllPhotoSaveData, 1).at(0)->roles.size(), 2u);
    EXPECT_EQ(Cache().state, EPlayerState::Captain);
    EXPECT_EQ(Cache().roleList, std::vector{a.uid});
    a.Leave();
}

TEST_F(TwoGames, WhoIsInvitedGetsThePhotoAsMail) {
    b.Register();
    std::string number = Me().roleId;
    b.Leave();
    a.Register();
    a.Play("key back; tap friendsBtn; wait 0.5; tap otherBtn; wait 0.5; tap inputField; type \"" + number +
           "\"; tap InvitePanel/okBtn; wait 1");
    a.Play("tap goBtn; until TravelPanel; clock +3m; until TravelRewardPanel; wait 1");
    auto captains = Owned();
    a.Leave();

    b.Enter();
    b.Play(
        "until mailBtn/mark; tap mailBtn; wait 0.5; tap mailOkBtn; expect scrollRect_MailCells/0/grayMask; key back; expect no mailBtn/mark");
    EXPECT_EQ(Owned(), captains);
    EXPECT_EQ(Data().AllPhotoSaveData->size(), 1u);
    b.Leave();
}

TEST_F(TwoGames, NoPhotoIsLostAndNobodyIsStuckWhateverTheNetworkDoes) {
    Player* players[] = {&a, &b};
    for (Player* player : players) player->Register(), player->Leave();
    server.Meddle([luck = std::mt19937(7)](const Backend::Request& request, auto& answer) mutable {
        switch (request.path == "login" ? -1 : static_cast<int>(luck() % 30)) {
            case 0: return Backend::Answer{500};
            case 1: return answer(), Backend::Answer{500};
            case 2: return Backend::Answer{200, answer().json.substr(0, 20)};
            case 3: return Backend::Answer{401};
            case 4: return answer(), answer();
            default: return answer();
        }
    });

    std::mt19937 luck(11);
    std::set<std::string> owned[2];
    auto keepsAll = [&](int who) {
        auto now = Owned();
        EXPECT_TRUE(std::ranges::includes(now, owned[who]));
        owned[who] = now;
    };
    for (int turn = 0; turn < 2 * Soak(); ++turn) {
        Player &player = *players[turn % 2], &other = *players[1 - turn % 2];
        player.Enter();
        for (int round = 0; round < 25; ++round) {
            auto wish = static_cast<MsgDefine>(1 + luck() % 6);
            if (wish == MsgDefine::TravelEnd) player.Play("clock +3m");
            else PlayerFsmImpl::I().Notification(wish, wish == MsgDefine::JoinRoom ? other.room : other.uid);
            player.Play(luck() % 2 ? "wait 0.05" : "wait 0.4");
            keepsAll(turn % 2);
        }
        player.Play("expect errors 0; kill");
    }

    server.Meddle({});
    for (int who : {0, 1}) {
        players[who]->Play("clock +10h");
        players[who]->Enter();
        if (Cache().state == EPlayerState::Guest) PlayerFsmImpl::I().Notification(MsgDefine::LeaveTeam);
        players[who]->Play("wait 1");
        EXPECT_EQ(PlayerFsmImpl::I().CurrentNode(), EPlayerState::Captain);
        keepsAll(who);
        players[who]->Leave();
    }
    EXPECT_FALSE(owned[0].empty() && owned[1].empty()) << "nobody has travelled";
}

}  // namespace
}  // namespace travel
