/*
 * Lets a running game meet other players and checks that what they do reaches it. LiveNews
 * registers the game a, while a Stranger acts on the same backend: it joins, invites, sets off and
 * comes home. A test moves the stranger and then runs the game until the change shows. Meddle puts
 * a function between request and answer, so that answers can be refused, lost, forged or counted,
 * and Meddle({}) takes it away again. Photos come as a reward to who is aboard and as mail to who
 * was only invited, and Owned tells which have arrived.
 */
#include <gtest/gtest.h>

#include <atomic>
#include <functional>
#include <thread>

#include "Player.h"
#include "Stranger.h"
#include "app/Sight.h"
#include "doors/Travel.h"
#include "engine/base/Clock.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Node.h"
#include "framework/modules/ModuleManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/TravelLogicManager.h"

namespace travel {
namespace {

// What another player does reaches a game that is open, and nobody taps refresh.
class LiveNews : public TwoGames {
protected:
    void SetUp() override { a.Register(); }
    void TearDown() override { a.Leave(); }

    // Needs the cabin panel open, as Register leaves it; tests that start elsewhere close it with
    // key back. Once leaveLogo shows, the player is a guest.
    void JoinStranger() {
        a.Play("tap inputField; type \"" + stranger.room + "\"; tap RoomInfoPanel/okBtn; until leaveLogo 5; expect room_Girl");
    }
    // The photo names both uids, so the player counts as a traveller. The hash is what Owned is
    // compared with later.
    std::string StrangerSetsOff() {
        Photo photo = Logic().GetNewPhoto(stranger.role.uid, {stranger.role.uid, a.uid});
        stranger.SetOff(*photo);
        return photo->Hash();
    }

    // Built before SetUp runs, so the stranger and its room exist before the player registers.
    Stranger stranger{server};
};

TEST_F(LiveNews, ACaptainSeesGuestsComeAndGo) {
    a.Play("key back; expect no roleCon/1");
    stranger.Join(a.room);
    a.Play("until roleCon/1 3");
    a.ExpectTip(Data().NameOf(stranger.role.roleId) + " has come aboard!");
    stranger.Leave(a.room);
    a.Play("wait 1.5; expect no roleCon/1");
}

TEST_F(LiveNews, WhoClosesTheCabinAndTakesNoInvitationsIsLeftAlone) {
    a.Play("tap RoomInfoPanel/switchBtn; wait 0.3; key back");
    a.Play("tap friendsBtn; wait 0.5; tap FriendPanel/switchBtn; wait 0.5; tap CloseInvitePanel/okBtn; wait 0.3; key back");
    // None of the three ways to involve the player may work now: joining, inviting, or setting off
    // with the player's uid on the photo.
    stranger.Join(a.room);
    a.Play("wait 1.5; expect no roleCon/1");
    stranger.Invite(a.uid);
    StrangerSetsOff();
    EXPECT_FALSE(stranger.JourneyWith(a.uid));
}

TEST_F(LiveNews, NobodyIsInvitedInVainWithoutBeingToldWhy) {
    auto invite = [this](const std::string& number) {
        a.Play("tap otherBtn; wait 0.5; tap inputField; type \"" + number + "\"; tap InvitePanel/okBtn; wait 0.5");
    };
    a.Play("key back; tap friendsBtn; wait 0.5");
    invite(Me().roleId);
    a.ExpectTip("Please type the player number of a friend.");
    a.Play("key back; tap friendsBtn; wait 0.5");
    invite(stranger.role.roleId);
    a.Play("tap friendsBtn; wait 0.5; tap scrollRectCells/1/btn; wait 0.5; tap EvictPanel/okBtn; wait 0.5");
    a.Play("expect look scrollRectCells/1 FFBE00 sign_plus");
    stranger.RefuseInvitations();
    a.Play("tap scrollRectCells/1/btn; wait 0.5; expect look scrollRectCells/1 909090 sign_refresh");
    a.ExpectTip("Your friend doesn't take invitations right now.");

    // Two more guests and the stranger fill the three seats. The temporary objects may go at once,
    // because it is the backend that remembers who joined.
    for (int seat = 0; seat < 2; ++seat) Stranger(server).Join(stranger.room);
    a.Play("key back; tap roomBtn; wait 0.5; tap inputField; type \"" + stranger.room + "\"; tap RoomInfoPanel/okBtn; wait 0.5");
    a.ExpectTip("All seats are taken.");
}

TEST_F(LiveNews, WhoComesAboardDoesNotCloseTheChoiceOfAPhoto) {
    a.Play("key back; wait 0.5; tap room_Boy/frame1; wait 0.6");
    stranger.Join(a.room);
    a.Play("until roleCon/1 3; expect room_Boy/frame1/highlight; expect PhotoSelectPanel; key back");
    a.Play("wait 0.5; expect no PhotoSelectPanel; expect goBtn");
}

TEST_F(LiveNews, AFriendsCabinAnswersTouchesAndAnEmptyCabinTellsWhereEverybodyIs) {
    JoinStranger();
    // At a friend's the frame only answers with an animation, while a tap on one at home opens the
    // choice of a photo.
    a.Play("tap room_Girl/frame0; expect no popup");
    EXPECT_TRUE(Sight::Find("room_Girl/frame0").Get<Animator>()->IsPlaying("touched"));
    StrangerSetsOff();
    a.Play("until TravelPanel 3; key back; wait 0.5; tap refreshBtn; wait 0.2");
    a.ExpectTip("Everybody is on the train. See you after the trip!");
}

TEST_F(LiveNews, AGuestIsTakenAlongAndComesHomeEarlyWithTheCaptain) {
    JoinStranger();
    a.Play("expect look goBtn button_grey");
    stranger.Publish({{1, Logic().GetNewPhoto("", {})}});
    a.Play("until room_Girl/frame1/PhotoHandle 3");

    std::string photo = StrangerSetsOff();
    a.Play("until TravelPanel 3; expect look train hat_trilby_brown; expect look train hat_trilby_red");
    // The clock isn't moved here, so it is the captain's news that ends the trip. The photo must
    // then come as the reward alone, without a mail.
    stranger.ComeHome();
    a.Play("until TravelRewardPanel 3; wait 0.5; tap OkBtn; expect no TravelPanel; expect no mailBtn/mark");
    EXPECT_EQ(Owned(), std::set{photo});
    a.Play("wait 0.5; tap goBtn; wait 0.5; expect room_Boy");
    EXPECT_EQ(Cache().roomID, a.room);
}

TEST_F(LiveNews, AGuestStaysForTheNextTripWithOneTap) {
    JoinStranger();
    StrangerSetsOff();
    a.Play("until TravelPanel 3");
    stranger.ComeHome();
    a.Play("until TravelRewardPanel 3; wait 0.5; tap OkBtn; wait 0.5");
    // The stranger is off again before the player decides, so stayBtn first meets an empty cabin
    // and works only after ComeHome.
    StrangerSetsOff();
    a.Play("expect text outText \"Your friend is on the way back. Stay for another trip together?\"; tap stayBtn; wait 0.3");
    a.ExpectTip("Your friend isn't in their cabin right now.");
    stranger.ComeHome();
    a.Play("tap stayBtn; until roleCon/1 3; expect no visitOver");
    StrangerSetsOff();
    a.Play("until TravelPanel 3; expect seat2/0");
}

TEST_F(LiveNews, AFriendWhoCameDuringTheLastPhotoTravelsAlong) {
    // Both ways out of the reward are tried, since either has to lead to the friend who waits in
    // the player's own cabin.
    for (const char* home : {"tap goBtn", "tap stayBtn"}) {
        SCOPED_TRACE(home);
        JoinStranger();
        StrangerSetsOff();
        a.Play("until TravelPanel 3");
        stranger.ComeHome();
        a.Play("until TravelRewardPanel 3");
        stranger.Join(a.room);
        a.Play("wait 1.5; tap OkBtn; wait 0.5; " + std::string(home) +
               "; until room_Boy 1; until roleCon/1 1; tap goBtn; until TravelPanel");
        EXPECT_EQ(Cache().curTravel->roles.size(), 2u);
        // This brings back the cabin panel, where JoinStranger starts in the next round.
        a.Play("clock +3m; until TravelRewardPanel 1; wait 0.5; tap OkBtn; wait 0.5; tap roomBtn; wait 0.5");
    }
}

TEST_F(LiveNews, WhoJoinsRightAfterAnInvitationFindsTheCaptain) {
    Stranger invited(server);
    // While the pushes fail, no later news can put right what a late answer has spoiled.
    server->Meddle([](auto& request, auto& answer) { return request.path == "pushes" ? standins::Backend::Answer{500} : answer(); });
    a.Play("lag 0.2");
    PlayerFsmImpl::I().Notification(MsgDefine::InviteRole, invited.role.uid);
    a.Play("wait 0.3");  // now its answer has come, and the invited one's looks haven't
    ModuleManager::I().Notification(MSG_Travel_RefreshOrLeave);
    a.Play("wait 1");
    JoinStranger();
    // Exactly these two: the invited one, whose looks arrive late, mustn't slip into the list of
    // the new cabin.
    EXPECT_EQ(Cache().roleList, (std::vector{a.uid, stranger.role.uid}));
}

TEST_F(LiveNews, AGuestWhosePhoneIsBehindTheCaptainsTravelsAsLongAsEverybody) {
    JoinStranger();
    Photo photo = Logic().GetNewPhoto(stranger.role.uid, {stranger.role.uid, a.uid});
    // The captain's clock seems to be 180 seconds ahead. That mustn't lengthen the trip for the
    // guest: it still runs after about 110 seconds and is over after about 120.
    photo->SetTimeMark(Session::Get<Clock>().UtcNow() + TimeSpan::Seconds(180));
    stranger.SetOff(*photo);
    a.Play("until TravelPanel 3; clock +110s; wait 0.5; expect TravelPanel; expect no TravelRewardPanel");
    a.Play("clock +10s; until TravelRewardPanel 1; wait 0.5; tap OkBtn");
}

TEST_F(LiveNews, AGuestWhoIsPutOutIsToldAndCanGoHome) {
    JoinStranger();
    stranger.CloseRoom();
    stranger.Evict(a.uid);
    const std::string seesWhy =
        "expect text goBtn/label \"Leave\"; expect text outText \"This time your friend travels without you. Stay for the next trip?\"";
    a.Play("wait 1.2; " + seesWhy);
    a.ExpectTip("You aren't part of this trip any more.");
    // The same texts are expected after a restart, so the reason mustn't live in memory alone.
    a.Play("restart");
    a.Enter();
    a.Play("expect room_Girl; " + seesWhy);
    a.Play("tap goBtn; wait 0.5; expect no visitOver");
    EXPECT_EQ(PlayerFsmImpl::I().CurrentNode(), EPlayerState::Captain);
}

TEST_F(LiveNews, TwoWhoVisitEachOtherAtOnceMeetAtOnesHome) {
    stranger.Join(a.room);
    // The stranger has left its own cabin for the player's, so joining there fails; the player
    // stays at home and finds the guest.
    a.Play("tap inputField; type \"" + stranger.room + "\"; tap RoomInfoPanel/okBtn; wait 0.3");
    a.ExpectTip("Your friend isn't in their cabin right now.");
    a.Play("until roleCon/1 3; tap goBtn; until TravelPanel");
}

TEST_F(LiveNews, AGuestWhoseCaptainGoesVisitingIsToldAndCanGoHome) {
    JoinStranger();
    stranger.Join(Stranger(server).room);
    a.Play("wait 1.2; tap goBtn; wait 0.5; expect room_Boy; expect roleCon/0");
    EXPECT_EQ(PlayerFsmImpl::I().CurrentNode(), EPlayerState::Captain);
}

TEST_F(LiveNews, APhotoThatCannotBeFetchedAtOnceStillArrivesAsMail) {
    a.Play("key back");
    // The player is invited but not aboard, so the photo has to come as mail.
    stranger.Invite(a.uid);
    std::string photo = StrangerSetsOff();
    // The counter belongs to the lambda and lasts across requests: the first two for photos get
    // 500, the third goes through.
    server->Meddle([failures = 2](auto& request, auto& answer) mutable {
        return request.path.starts_with("files/photos") && failures-- > 0 ? standins::Backend::Answer{500} : answer();
    });
    stranger.ComeHome();
    a.Play("until mailBtn/mark 30");
    EXPECT_EQ(Owned(), std::set{photo});
}

TEST_F(LiveNews, APhotoWhoseAnswersAreAllLostComesAtTheNextStart) {
    a.Play("key back");
    stranger.Invite(a.uid);
    std::string photo = StrangerSetsOff();
    server->Meddle([lost = 3](auto& request, auto& answer) mutable {
        // answer() runs before its result is thrown away, so the backend has done its part and
        // only the game doesn't know. In the test above the refused requests never got that far.
        standins::Backend::Answer sent = answer();
        return request.path.starts_with("files/photos") && lost-- > 0 ? standins::Backend::Answer{500} : sent;
    });
    stranger.ComeHome();
    a.Play("wait 5; expect no mailBtn/mark; restart");
    a.Enter();
    a.Play("until mailBtn/mark 30");
    EXPECT_EQ(Owned(), std::set{photo});
}

TEST_F(LiveNews, APhotoAlsoComesFromACaptainWhoWentVisitingBeforeTellingOfTheEnd) {
    a.Play("key back");
    stranger.Invite(a.uid);
    std::string photo = StrangerSetsOff();
    // By the time the end is told the captain is a guest elsewhere, and the photo mustn't depend
    // on finding them at home.
    stranger.Join(Stranger(server).room);
    stranger.ComeHome();
    a.Play("until mailBtn/mark 30");
    EXPECT_EQ(Owned(), std::set{photo});
}

TEST_F(LiveNews, APhotoThatIsOnItsWayOutlivesWhateverHappens) {
    constexpr ModuleType LEFT_FOR_A_CASE = ModuleType::Account | ModuleType::Travel;
    // Three ways to be torn away: the game dies, the network is gone for three seconds, or the
    // modules are left and entered again.
    const std::function<void()> interruptions[] = {
        [&] { a.Play("kill; lag"), a.Enter(); },
        [&] { a.Play("online off; wait 3; online on; lag"); },
        [&] { ModuleManager::I().ModuleExit(LEFT_FOR_A_CASE), a.Play("lag"), ModuleManager::I().ModuleEnter(LEFT_FOR_A_CASE); },
    };
    a.Play("key back");
    std::set<std::string> photos;
    for (auto& interrupt : interruptions) {
        SCOPED_TRACE(photos.size());
        stranger.Invite(a.uid);
        photos.insert(StrangerSetsOff());
        std::atomic<bool> isAsked = false;
        server->Meddle([&](auto& request, auto& answer) {
            if (request.path.starts_with("files/photos")) isAsked = true;
            return answer();
        });
        a.Play("lag 6");
        stranger.ComeHome();
        // Waits up to 600 times 0.02, or 12 seconds, because an interruption proves something only
        // once the photo has been asked for.
        for (int frame = 0; frame < 600 && !isAsked; ++frame) a.Play("wait 0.02");
        ASSERT_TRUE(isAsked);
        server->Meddle({});

        // Three of the six seconds of lag pass, so the interruption falls between request and
        // answer.
        a.Play("wait 3");
        interrupt();
        for (int second = 0; second < 10 && Owned() != photos; ++second) a.Play("wait 1");
        // The set grows by one each round, so the photos of earlier rounds must still be there
        // too.
        EXPECT_EQ(Owned(), photos);
    }
}

TEST_F(LiveNews, APhotoThatCameAsMailDuringItsJourneyIsNotKeptTwice) {
    JoinStranger();
    std::string photo = StrangerSetsOff();
    a.Play("until TravelPanel 3; restart");
    stranger.ComeHome();
    std::this_thread::sleep_for(std::chrono::seconds(1));  // the backend tells its time in whole seconds: now the news is old
    // Without the state of the cabin the game goes on with the journey while the photo arrives as
    // mail. The assertion below makes sure of that before the journey ends with the same photo.
    server->Meddle([](auto& request, auto& answer) {
        return request.path.starts_with("api/travels/travel") ? standins::Backend::Answer{500} : answer();
    });
    a.Enter();
    a.Play("wait 1.5");
    ASSERT_TRUE(Data().AllMailSaveData->contains(photo));
    a.Play("clock +3m; until TravelRewardPanel 1");
    EXPECT_EQ(Owned(), std::set{photo});
}

TEST_F(LiveNews, APhotoIsFetchedFromTheFileStoreAndFromNoOtherPlainAddress) {
    std::atomic<int> asked = 0;
    server->Meddle([&](auto& request, auto& answer) { return asked += request.path.ends_with("/bait"), answer(); });
    // This link leads to the same server but outside files/, so it mustn't be asked for. The
    // second link shows that the counter does notice a fetch.
    Logic().ReceiveToast({.Action = Common::Toast_Action_Completed, .Ext = site + "elsewhere/bait"});
    a.Play("wait 0.2");
    EXPECT_EQ(asked, 0);
    Logic().ReceiveToast({.Action = Common::Toast_Action_Completed, .Ext = site + "files/bait"});
    a.Play("wait 0.2");
    EXPECT_GT(asked, 0);
    server->Meddle({});
}

TEST_F(LiveNews, ATeamOfTooManyIsSeenAsThree) {
    Stranger others[] = {Stranger(server), Stranger(server), Stranger(server)};
    // The player as captain and three passengers make four, one more than the house shows.
    TeamInfo team{a.uid, a.room, Me().roleId};
    for (Stranger& other : others) team.passengers.push_back({other.role.uid, other.role.roleId});
    server->Meddle([crowd = JsonUtils::ToJson(ServiceResult{{JsonUtils::ToJson(team)}})](auto& request, auto& answer) {
        return request.path.starts_with("api/travels/travel") ? standins::Backend::Answer{200, crowd} : answer();
    });
    stranger.Join(a.room);
    a.Play("key back; until roleCon/2 3");
    EXPECT_EQ(Cache().roleList.size(), 3u);
}

TEST_F(LiveNews, ATapOnRefreshWithoutANetworkDoesNotKeepThePlayerFromJoining) {
    a.Play("online off");
    // This refresh can't succeed, and nothing it leaves behind may block the joining that follows.
    ModuleManager::I().Notification(MSG_Travel_RefreshOrLeave);
    a.Play("online on");
    JoinStranger();
}

TEST_F(LiveNews, RefreshWorksOnAPhoneWhoseClockIsBehind) {
    a.Play("key back; clock 2020-01-01 10:00:00");
    // With the pushes failing, the guest can show up only through the refresh, and that must work
    // although the phone says 2020.
    server->Meddle([](auto& request, auto& answer) { return request.path == "pushes" ? standins::Backend::Answer{500} : answer(); });
    stranger.Join(a.room);
    a.Play("wait 1.5; expect no roleCon/1");
    ModuleManager::I().Notification(MSG_Travel_RefreshOrLeave);
    a.Play("until roleCon/1 1");
}

TEST_F(LiveNews, VisitorsSeeWhatHangsOnTheWallAndNothingThatWasDeleted) {
    a.Play("key back; tap goBtn; until TravelPanel; clock +3m; until TravelRewardPanel; wait 1; tap OkBtn; wait 0.5");
    a.Play("tap room_Boy/frame2; wait 1; tap PhotoSelectPanel/scrollRectCells/0; key back; wait 1");
    EXPECT_EQ(stranger.Sees(a.uid).houseData->PhotoWall.size(), 1u);
    // Deleting the photo in the album must also take it off the wall, both at home and in what
    // visitors get.
    a.Play("tap photoBtn; wait 0.5; tap PhotoPanel/scrollRectCells/0; wait 0.5; tap PhotoDetailPanel/deleBtn; wait 0.5");
    a.Play("tap DeletePanel/okBtn; wait 0.5; key back; expect no room_Boy/frame2/PhotoHandle");
    EXPECT_TRUE(stranger.Sees(a.uid).houseData->PhotoWall.empty());
}

TEST_F(LiveNews, AnOutfitIsPublishedUntilOthersSeeIt) {
    // worn keeps the outfit the player has on, while the house data gets another. Uploading that
    // one first gives the backend something different from worn; otherwise the last comparison
    // could pass with nothing published.
    Outfit worn = std::exchange(ChangeHome().roleData.skinInfo, {{0, "of yesterday"}});
    Logic().RoomDataUpload();
    a.Play("key back; wait 0.2");
    // The upload that follows the change is refused. The change isn't announced a second time, so
    // the redraw further down has to make up for it.
    server->Meddle([](auto& request, auto& answer) { return request.method == "POST" ? standins::Backend::Answer{500} : answer(); });
    ModuleManager::I().Notification(MSG_Travel_SkinChanged);
    a.Play("wait 0.2");
    EXPECT_NE(stranger.Sees(a.uid).roleData->skinInfo, worn);

    std::atomic<int> told = 0;  // who is aboard looks again only when told to
    server->Meddle([&](auto& request, auto& answer) { return told += request.path.find("travels/update") != std::string::npos, answer(); });
    stranger.Join(a.room);  // which has the house drawn anew
    a.Play("wait 1.5");
    EXPECT_EQ(stranger.Sees(a.uid).roleData->skinInfo, worn);
    EXPECT_GT(told, 0);
    // The function refers to told, so it has to go before the test ends.
    server->Meddle({});
}

}  // namespace
}  // namespace travel
