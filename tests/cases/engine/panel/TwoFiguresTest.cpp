/*
 * Plays the case testtwo with its two figures and checks who is active, which room is current and
 * where each stands, through switches, restarts and a ban on walking. The fixture opens the case;
 * Change taps the role button, and GoToRoom taps a door and waits until the save data names the
 * new room. The tests then compare the scene's current target and the positions of the two nodes.
 */
#include "CaseTest.h"
#include "cases/engine/results/FigureResults.h"

namespace cases {
namespace {

class TwoFiguresTest : public CaseTest {
protected:
    void SetUp() override {
        CaseTest::SetUp();
        Open("testtwo");
        Seconds(0.5f);
    }
    int Room() { return Panel().CurLevelSaveData->curSubIndex; }
    Node& Other() { return *Scene()->SupportCtrl->node; }
    void Change() {
        Tap(Panel().SwitchRoleBtnRect()->Position());
        Seconds(0.5f);
    }
    // The walk to the door has no fixed length, so the room is waited for and not a set time.
    void GoToRoom(int door, int room) {
        Tap(door);
        WaitFor([&] { return Room() == room; });
        Seconds(0.5f);
    }
};

TEST_F(TwoFiguresTest, EachIsPlayedWhereItStands) {
    EXPECT_TRUE(Detective().IsActiveInTree() && Other().IsActiveInTree());
    EXPECT_GT(Other().Position().x, Detective().Position().x + 200);  // they came in by their own doors

    Change();
    EXPECT_EQ(Scene()->GetCurTarget(), Scene()->SupportCtrl.Get());
    // Noted before the other one leaves: when he is played again in room 0, he must stand on
    // exactly this spot.
    Vec2 stands = Detective().Position();
    GoToRoom(1, 1);
    EXPECT_TRUE(Other().IsActiveInTree());
    EXPECT_FALSE(Detective().IsActiveInTree());

    // Changing the figure also changes the room to the one where that figure is. The other stays
    // behind in room 1 and is therefore not active here.
    Change();  // back to the detective, where he is
    EXPECT_EQ(Room(), 0);
    EXPECT_EQ(Detective().Position(), stands);
    EXPECT_FALSE(Other().IsActiveInTree());

    GoToRoom(1, 1);  // he follows
    EXPECT_TRUE(Detective().IsActiveInTree() && Other().IsActiveInTree());
}

TEST_F(TwoFiguresTest, TheButtonShowsWhoIsPlayedAlsoWhenTheCaseChangesThem) {
    // The switch is made on the scene and not by a tap, so the button has to follow the scene's
    // target by itself.
    Scene()->SwitchPlayer(CurTargetType::Support, -1);
    EXPECT_EQ(Panel().switchRoleImg->picture, Panel().switchRoleBtnSps[1]);
    Node* own = Panel().switchRoleBtn->node->Child("ownPortrait");
    EXPECT_TRUE(Panel().switchRoleImg->node->IsActive() && !own->IsActive());

    Scene()->SwitchPlayer(CurTargetType::Player, -1);
    EXPECT_TRUE(!Panel().switchRoleImg->node->IsActive() && own->IsActive());
}

TEST_F(TwoFiguresTest, BothStandWhereTheyWereAfterARestart) {
    // Looks the figure up at each call, so that it can be used again after the restart.
    auto looksLeft = [this] { return Scene()->PlayerCtrl->PlayerSk->IsMirrored(); };
    Tap(Detective().Position() - Vec2{250, 0});
    Seconds(2);
    EXPECT_TRUE(looksLeft());
    Change();
    Tap(Vec2{300, 1000});  // the floor
    Seconds(2);
    // Read once both walks are over, as these places are compared exactly after the restart.
    Vec2 one = Detective().Position(), two = Other().Position();
    EXPECT_LT(two.x, 400);
    StartAgain();
    Open("testtwo");
    Seconds(0.5f);
    EXPECT_EQ(Detective().Position(), one);
    EXPECT_TRUE(looksLeft());
    EXPECT_EQ(Other().Position(), two);
    EXPECT_EQ(Scene()->GetCurTarget(), Scene()->SupportCtrl.Get());

    GoToRoom(1, 1);  // and each in a room of their own
    // Only this figure has changed rooms, so its place is read again, while one still holds for
    // the detective.
    two = Other().Position();
    StartAgain();
    Open("testtwo");
    Seconds(0.5f);
    EXPECT_EQ(Room(), 1);
    EXPECT_EQ(Other().Position(), two);
    // After the restart, too, the change leads from the room of the one to the room of the other,
    // here from 1 back to 0.
    Change();
    EXPECT_EQ(Room(), 0);
    EXPECT_EQ(Detective().Position(), one);
}

TEST_F(TwoFiguresTest, WhoMayNotWalkStopsAndStaysAndSeesWhy) {
    results::SwitchPlayerMove stay;
    Tap(Vec2{300, 1000});  // the floor
    // Short enough that he is still on his way when the result stops him; at his goal there would
    // be nothing to stop.
    Seconds(0.2f);
    stay.Run(Thing(1));
    Vec2 stopped = Detective().Position();
    Change();  // unheard
    // Long enough for the broken-off walk or the tapped change to show, were either still going
    // on.
    Seconds(3);
    EXPECT_EQ(Room(), 0);
    EXPECT_EQ(Detective().Position(), stopped);
    EXPECT_EQ(Scene()->GetCurTarget(), Scene()->PlayerCtrl.Get());

    Scene()->SwitchPlayerMove(true, false);
    // Sent through the scene and not by a tap on the floor: such a walk is not cut short by the
    // result that stopped the tapped one.
    Scene()->PlayerMove({-300, -300}, nullptr, CurTargetType::Player);
    stay.Run(Thing(1));  // whom the story has sent goes on
    Seconds(3);
    EXPECT_LT(Detective().Position().x, stopped.x - 100);

    Scene()->SwitchPlayerMove(true, false);
    Change();
    GoToRoom(1, 1);
    // Run while the other figure is played in room 1, it brings back both the detective as target
    // and his room 0.
    stay.Run(Thing(1));  // set off before he left
    EXPECT_EQ(Room(), 0);
    EXPECT_EQ(Scene()->GetCurTarget(), Scene()->PlayerCtrl.Get());
    // The same door that led to room 1 before must now lead nowhere.
    Tap(1);
    Seconds(3);
    EXPECT_EQ(Room(), 0);
}

}  // namespace
}  // namespace cases
