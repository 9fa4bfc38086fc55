/*
 * Follows one photo from captain to companion in two games that are open in turn. In the first
 * test the guest joins by cabin number and travels along; in the second the friend is invited and
 * finds the photo in the mail. Whatever one game must know of the other, such as a number or the
 * owned photos, is copied out before it is closed.
 */
#include <gtest/gtest.h>

#include "Player.h"
#include "app/Sight.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Node.h"
#include "framework/modules/ModuleManager.h"
#include "travel/logic/UICommon.h"

namespace travel {
namespace {

using standins::Backend;

TEST_F(TwoGames, AGuestJoinsByNumberAndBothGetTheSamePhoto) {
    a.Register();
    // Names show the role id without its first four characters: 20000001 becomes 0001.
    std::string captain = Me().roleId.substr(4);
    a.Leave();
    b.Register();
    std::string guest = Me().roleId.substr(4);
    b.Play("tap inputField; type \"" + a.room + "\"; tap RoomInfoPanel/okBtn; wait 1; expect roleCon/1; expect leaveLogo");
    b.Play("expect text names/0/nameText \"Detective " + guest + " (you)\"; expect text names/1/nameText \"Detective " + captain + "\"");
    EXPECT_EQ(Cache().captainUid, a.uid);
    b.Play("expect look goBtn button_grey; tap goBtn; wait 0.2");
    b.ExpectTip("You are a guest here: your friend decides when the train leaves.");
    b.Leave();

    a.Enter();
    int starts = 0, logins = 0;
    server->Meddle([&](const Backend::Request& request, auto& answer) {
        logins += request.path == "login";
        // Only a request with state 1 raises starts, and the first of them is refused without
        // being carried out.
        bool hasExpired = request.Value("state") == "1" && ++starts == 1;
        return hasExpired ? Backend::Answer{401} : answer();
    });
    // The second call must not start a second journey. So the backend sees two starts, the refused
    // one and its repetition, with one login between them.
    for (int twice = 0; twice < 2; ++twice) ModuleManager::I().Notification(MSG_Travel_Go);
    a.Play("until TravelPanel");
    server->Meddle({});
    EXPECT_EQ(starts, 2);
    EXPECT_EQ(logins, 1);
    a.Leave();

    b.Enter();
    // The train left while this game was closed, so the guest has to find the journey under way on
    // entering.
    b.Play(
        "expect TravelPanel; expect no adButton; clock +3m; until TravelRewardPanel; wait 1; tap OkBtn; expect text goBtn/label \"Leave\"");
    auto guests = Owned();
    b.Leave();

    // The clock moves before the captain enters, so the journey ends while nobody is in the house,
    // and the photo must still arrive.
    a.Play("clock +3m");
    a.Enter();
    EXPECT_EQ(Owned(), guests);
    EXPECT_EQ(FirstOf(*Data().AllPhotoSaveData, 1).at(0)->roles.size(), 2u);
    EXPECT_EQ(Cache().state, EPlayerState::Captain);
    // The journey is over and the guest is gone, so the captain is alone in the room again.
    EXPECT_EQ(Cache().roleList, std::vector{a.uid});

    a.Play("tap OkBtn; wait 0.5; tap friendsBtn; wait 0.5; expect text scrollRectCells/1/nameText \"Detective " + guest + "\"");
    a.Play("tap scrollRectCells/1/btn; wait 0.5; key back; expect roleCon/1");
    a.Leave();
}

TEST_F(TwoGames, WhoIsInvitedGetsThePhotoAsMail) {
    b.Register();
    std::string number = Me().roleId;
    b.Leave();
    a.Register();
    std::string captain = Me().roleId.substr(4);
    a.Play("key back; tap friendsBtn; wait 0.5; tap otherBtn; wait 0.5; tap inputField; type \"" + number +
           "\"; tap InvitePanel/okBtn; wait 1");
    a.ExpectTip("Your friend gets the photo by mail. To travel at the same time, tell them your cabin number: " + a.room);
    a.Play("tap goBtn; until TravelPanel; clock +3m; until TravelRewardPanel; wait 1");
    auto captains = Owned();
    a.Leave();

    b.Enter();
    // The photo lies in the mail until mailOkBtn is tapped. After that it stays in the list under
    // a grey mask, and a tap on it only plays an animation.
    b.Play(
        "until mailBtn/mark; tap mailBtn; wait 0.5; tap mailOkBtn; expect no mailOkBtn; expect scrollRect_MailCells/0/grayMask; tap scrollRect_MailCells/0");
    EXPECT_TRUE(Sight::Find("scrollRect_MailCells/0").Get<Animator>()->IsPlaying("touched"));
    b.Play("key back; expect no mailBtn/mark");
    EXPECT_EQ(Owned(), captains);
    // Owned counts album and mail together, so only this tells that the photo has moved into the
    // album.
    EXPECT_EQ(Data().AllPhotoSaveData->size(), 1u);
    b.Play("tap friendsBtn; wait 0.5; expect text scrollRectCells/1/nameText \"Detective " + captain + "\"");
    b.Leave();
}

}  // namespace
}  // namespace travel
