/*
 * Plays the travel house through scripts, the way a player taps through it, and checks panels,
 * tips and saved photos. A test makes a Player, brings it into the house with Enter, or with
 * Register if it needs an account, and then feeds Play with steps such as tap, wait, expect and
 * clock. Moving the clock replaces waiting for a journey to end. Some tests also reach into the
 * saved data, to set up what taps can't or to see what was kept.
 */
#include <gtest/gtest.h>

#include "Player.h"
#include "app/Sight.h"
#include "doors/Travel.h"
#include "engine/draw/Image.h"
#include "engine/scene/Node.h"
#include "engine/store/Store.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/UICommon.h"
#include "travel/screens/PhotoHandle.h"

namespace travel {
namespace {

TEST(TravelHouse, TheFirstJourneyTakesThreeSecondsAndCannotBeClosed) {
    Player player;
    player.Play("online off");
    player.Enter();
    // With the flag off the journey counts as the first: the panel has no close button and gives
    // way to the reward between 2 and 3.1 seconds after the tap.
    TutorialManager::Change().travel_goTravel = false;
    player.Play(
        "tap goBtn; wait 2; expect TravelPanel; expect no TravelPanel/closeBtn; wait 1.1; expect TravelRewardPanel; expect no TravelPanel");
    EXPECT_EQ(Owned().size(), 1u);
    player.Leave();
}

TEST(TravelHouse, AClockSetBackNeverMakesAJourneyLastMoreThanTwiceAsLong) {
    Player player;
    player.Enter();
    // The clock jumps back during the journey. Its end mustn't wait for the old date to come round
    // again; two more minutes have to be enough.
    player.Play(
        "tap goBtn; wait 1; clock 2025-03-01 10:00:00; wait 0.1; clock +2m; until TravelRewardPanel 1; wait 0.5; tap OkBtn; wait 1");

    // The second journey starts at 10:00:00 and is loaded again at 09:59:00, before its own start.
    // It must still be running then, but be over three minutes later, at 10:02:00.
    player.Play("clock 2026-03-01 10:00:00; tap goBtn; wait 1; restart; clock 2026-03-01 09:59:00");
    player.Enter();
    player.Play("expect TravelPanel; expect no TravelRewardPanel; clock +3m; until TravelRewardPanel 1");
    EXPECT_EQ(Owned().size(), 2u);
    player.Leave();
}

TEST(TravelHouse, NoRecordOfTravelOutlivesTheDeletionOfItsData) {
    Player player;
    player.Play("until MainPanel/travelTab 30; wait 1");
    // Keys that exist before the player registers may stay. A later key that outlives the deletion
    // fails the test with its name.
    auto kept = Session::Get<Store>().Keys();
    kept.push_back("AccountSaveData");  // the login is the account's own
    player.Register();
    player.Play("key back; tap goBtn; until TravelPanel; clock +3m; until TravelRewardPanel 1");
    ModuleManager::I().Invoke(MSG_GET_Travel_ClearAllData);
    // A record written again just after the deletion would show up because of this pause.
    player.Play("wait 0.1");
    for (const std::string& key : Session::Get<Store>().Keys()) EXPECT_TRUE(std::ranges::count(kept, key)) << key;
}

TEST(TravelHouse, APhotoSurvivesAGameThatDiesTheMomentItIsShown) {
    Player player;
    player.Enter();
    player.Play("advert watched; tap goBtn; wait 3; tap adButton; until TravelRewardPanel");
    // No OkBtn is tapped before the kill, so the photo must be in the save by the time the reward
    // panel shows.
    auto shown = Owned();
    player.Play("kill");
    player.Enter();
    EXPECT_EQ(Owned(), shown);
    player.Leave();
}

TEST(TravelHouse, AskingForFriendsWithoutANetworkDoesNotStopTheTrain) {
    Player player;
    player.Play("online off");
    player.Enter();
    player.Play("tap friendsBtn; wait 0.5; tap goBtn; wait 0.5; tap TravelPanel/closeBtn; wait 0.5");
    ModuleManager::I().Notification(MSG_Travel_OpenRoomInfo);
    player.Play("clock +3m; until TravelRewardPanel 1");
    player.Leave();
}

TEST(TravelHouse, WhoCameInWithoutANetworkSetsOffOnceItIsBack) {
    Player player;
    player.Register();
    // The account is made while there is a network; only the restart happens without one.
    player.Play("restart; online off");
    player.Enter();
    player.Play("wait 2; tap goBtn; expect NetworkTipsPanel/error; online on; tap goBtn; wait 1; tap goBtn; until TravelPanel 1");
    player.Leave();
}

TEST(TravelHouse, ButtonsShowWhatATapHasChanged) {
    Player player;
    player.Register();
    // The rows build on each other: each script goes on from the screen that the one before left,
    // so their order matters.
    struct {
        const char *play, *path, *picture;
    } taps[] = {
        {"wait 0.1", "RoomInfoPanel/switchBtn", "ui/switch_on"},
        {"tap RoomInfoPanel/switchBtn; wait 0.2", "RoomInfoPanel/switchBtn", "ui/switch_off"},
        {"wait 0.1", "RoomInfoPanel/okBtn", "ui/button_grey"},
        {"tap inputField; type \"1\"", "RoomInfoPanel/okBtn", "ui/button_orange"},
        {"key back; tap friendsBtn; wait 0.5", "scrollRectCells/0/btn/sign", "ui/sign_plus"},
        {"tap scrollRectCells/0/btn; wait 0.5", "scrollRectCells/0/btn/sign", "ui/sign_minus"},
    };
    for (auto& tap : taps) {
        player.Play(tap.play);
        EXPECT_EQ(Sight::Find(tap.path).Get<Image>()->picture, Picture::Find(tap.picture)) << tap.play;
    }
    player.Leave();
}

TEST(TravelHouse, ANumberThatNobodyHasIsAnsweredAndCanBeCorrected) {
    Player player;
    player.Register();
    player.Play("tap inputField; type \"12\"; tap RoomInfoPanel/okBtn; wait 0.3");
    player.ExpectTip("No open cabin has this number. Your friend can find theirs under My cabin.");
    player.Play("expect text RoomInfoPanel/inputField/label \"12\"; key back; expect no RoomInfoPanel");
    player.Play("tap friendsBtn; wait 0.5; tap otherBtn; wait 0.5; tap inputField; type \"12\"; tap InvitePanel/okBtn; wait 0.3");
    player.ExpectTip("Nobody has this player number. Your friend can find theirs under Friends.");
    // 999999 is recognised as a cabin number, so the invite panel gives way to the cabin panel
    // with the number already filled in.
    player.Play("expect text InvitePanel/inputField/label \"12\"; tap inputField; type \"999999\"; tap InvitePanel/okBtn; wait 0.3");
    player.ExpectTip("That's a cabin number. Here you can join your friend!");
    player.Play("expect text RoomInfoPanel/inputField/label \"999999\"; expect no InvitePanel");
    player.Leave();
}

TEST(TravelHouse, ACabinNumberTypedAmongFriendsCanBeJoinedByWhoNeverOpenedTheCabin) {
    Player player;
    player.Enter();
    // With this flag off a guide opens together with the cabin panel. It has to lie above the
    // panel, which the sibling indexes tell.
    TutorialManager::Change().travel_roomInfo = false;
    player.Play("tap friendsBtn; until LoginPanel; wait 0.5; tap googleBtn; until FriendPanel; wait 0.5; tap otherBtn; wait 0.5");
    player.Play("tap inputField; type \"999999\"; tap InvitePanel/okBtn; wait 0.5; expect look RoomInfoPanel/okBtn button_orange");
    EXPECT_GT(UIPanelManager::I().Live(TUTORIAL_PANEL.name)->node->SiblingIndex(),
              UIPanelManager::I().Live(ROOM_INFO_PANEL.name)->node->SiblingIndex())
        << "the guide is hidden";
    player.Play("tap RoomInfoPanel/okBtn; wait 0.3");
    player.ExpectTip("No open cabin has this number. Your friend can find theirs under My cabin.");
    player.Leave();
}

TEST(TravelHouse, TheButtonWithoutANumberOpensTheField) {
    Player player;
    player.Register();
    // Nothing taps the field here: the typed text can land in it only if okBtn has opened it.
    player.Play("tap RoomInfoPanel/okBtn; type \"12\"; expect text RoomInfoPanel/inputField/label \"12\"");
    player.Leave();
}

TEST(TravelHouse, WhoseRoomIsClosedIsNotAskedToTellItsNumber) {
    Player player;
    player.Register();
    player.Play("tap RoomInfoPanel/switchBtn; wait 0.2; key back; wait 0.5; tap refreshBtn; wait 0.2");
    player.ExpectTip("Nobody else is here yet. Your cabin is closed: let friends join under My cabin.");
    player.Leave();
}

TEST(TravelHouse, TheDetectiveWavesWhenTouchedAndThenStandsAgain) {
    Player player;
    player.Enter();
    player.Play("tap 540 700; expect look roleCon wave; wait 1.5; expect look roleCon zhengmian_idle");
    player.Leave();
}

TEST(TravelHouse, TheDetectiveLooksWhereHeWalks) {
    Player player;
    player.Enter();
    Node& walker = Sight::Find("roleCon/0");
    int left = 0, right = 0;
    // 2400 steps of 0.016 seconds are about 38 seconds of walking. The last check demands both
    // directions, since otherwise half of the rule would go untested.
    for (int frame = 0; frame < 2400; ++frame) {
        float before = walker.Position().x;
        player.Play("wait 0.016");
        float moved = walker.Position().x - before;
        // Such a small step says nothing about a direction, for instance when he stands still.
        if (std::abs(moved) < 1) continue;
        ++(moved > 0 ? right : left);
        ASSERT_EQ(walker.Child(size_t{0})->Scale().x > 0, moved > 0);
    }
    EXPECT_TRUE(left > 0 && right > 0);
    player.Leave();
}

TEST(TravelHouse, AFullAlbumDrawsOnlyWhatIsSeenAndAStrangePhotoDoesNoHarm) {
    Player player;
    player.Enter();
    // Holds values that don't fit: pose 999, gender 7, a time that is no time, and four roles, of
    // which the detail panel shows three heads.
    Photo strange = JsonUtils::ToObject<Photo>(R"({"hash":"x","baseTex":"../nowhere","timeMark":"never","roles":{
        "1":{"hash":"a","poseID":999},"2":{"hash":"b","gender":7},"3":{"hash":"c","skinInfo":{"99":"none"}},"4":{"hash":"d"}}})");
    Data().AllPhotoSaveData.Change()["x"] = strange;
    PhotoData usual = *Logic().GetNewPhoto("", {});
    usual.roleAdjust[Me().roleId].flip = true;
    for (int i = 0; i < 5000; ++i) {
        usual.hash = std::to_string(i);
        // Each entry needs a copy of its own; one shared object would leave them all with the last
        // hash.
        Data().AllPhotoSaveData.Change()[*usual.hash] = std::make_shared<PhotoData>(usual);
    }
    player.Play("tap photoBtn; wait 0.2");
    // 5001 photos were added, but at most 14 may have a handle.
    EXPECT_LE(UIPanelManager::I().Live(PHOTO_PANEL.name)->node->AllInTree<PhotoHandle>().size(), 14u);
    // A flipped figure has a negative x scale.
    EXPECT_LT(UIPanelManager::I().Live(PHOTO_PANEL.name)->node->AllInTree<PhotoHandle>().back()->node->FindBelow("Statue")->Scale().x, 0);
    player.Play("tap PhotoPanel/scrollRectCells/0; wait 0.5");
    Node& heads = *UIPanelManager::I().Live(PHOTO_DETAIL_PANEL.name)->node->FindBelow("headContent");
    ASSERT_EQ(heads.ChildCount(), 3u);
    EXPECT_GT(heads.Child(size_t{1})->Position().x, heads.Child(size_t{0})->Position().x + 50) << "side by side";
    player.Play("tap PhotoDetailPanel/deleBtn; wait 0.5; tap DeletePanel/okBtn; expect PhotoPanel/scrollRectCells/0/grayMask");
    EXPECT_FALSE(Data().InPhotos("x"));

    Photo photo = *Data().AllPhotoSaveData->Get("1");
    Data().ChangePhotoWall(2, photo);
    // A photo hangs in one place at a time: put at 0 it leaves 2, and put at 0 once more it is
    // taken down.
    Data().ChangePhotoWall(0, photo);
    EXPECT_EQ(Home().photoWall, (OrderedMap<int, std::string>{{0, "1"}}));
    Data().ChangePhotoWall(0, photo);
    EXPECT_TRUE(Home().photoWall.empty());
    player.Leave();
}

TEST_F(TwoGames, TheSavesGoOnlyOnceTheBackendHasDeletedTheAccount) {
    a.Register();
    // A DELETE is refused without calling answer(), so the backend keeps the account and the
    // second try can still succeed.
    server->Meddle([](auto& request, auto& answer) {
        return request.method == "DELETE" ? standins::Backend::Answer{200, R"({"result":false})"} : answer();
    });
    a.Play("key back; panel DeleteTravelDataPanel; wait 11; tap DeleteTravelDataPanel/confirmBtn; wait 0.5");
    EXPECT_EQ(Me().uid, a.uid);
    server->Meddle({});
    a.Play("tap DeleteTravelDataPanel/confirmBtn; wait 2; expect no DeleteTravelDataPanel");
    EXPECT_EQ(Me().uid, "");
    EXPECT_TRUE(TutorialManager::Data().travel_enter);
    a.Leave();
}

}  // namespace
}  // namespace travel
