/*
 * Shows and hides the node named lid by two buttons and checks the motion with which it comes and
 * leaves. Box writes the motion into a small scene; the tests tap, let some time pass and look at
 * the lid's transform, the number of nodes in the room and whether ReadingTime still moves. One
 * test lets each motion run to its end, the others have a story, a save or a closed room meet it
 * halfway.
 */
#include "TriggerTest.h"
#include "cases/engine/triggers/ReadingTime.h"

namespace cases {
namespace {

// A button that puts the lid in the place of the letter, or back.
std::string Box(const std::string& how) {
    // The same text goes into comes and leaves. It may join several motions by a semicolon, as in
    // "drop;shake".
    return R"(<Node stretch="0"><Node name="room" size="900 900"><Mask/>
        <Image name="show" at="-300 0"><JqTrigger id="1" loopLogic="true"><Click><ChangeSprite showItems="lid"/></Click></JqTrigger></Image>
        <Image name="hide" at="300 0"><JqTrigger id="2" loopLogic="true"><Click><ChangeSprite hideItems="lid"/></Click></JqTrigger></Image>
        <Image name="lid" at="10 20" active="false"><JqTrigger id="3" comes=")" +
           how + "\" leaves=\"" + how + R"("/><Image name="knob" size="20 20"/></Image>
        <Image name="story" at="0 300"><JqTrigger id="4"><WaitTime waitTime="0.2"><PlayCapture/></WaitTime></JqTrigger></Image>
    </Node></Node>)";
}

class PassageTest : public TriggerTest {
protected:
    Node& Room() { return *scene->FindBelow("room"); }
    bool Moves() { return ReadingTime::I().IsMoving(); }
};

TEST_F(PassageTest, EveryWayToComeAndToLeaveEndsWhereItShould) {
    // Goes through the enum itself, so a new motion is tested without a change here.
    for (const EnumName& motion : EnumNamesOf_(Motion())) {
        SCOPED_TRACE(motion.name);
        Open(Box(std::string(motion.name)));
        Tap("show");
        Node& lid = *At("lid").node;
        EXPECT_TRUE(lid.IsActive() && Moves());
        Wait(1);
        EXPECT_FALSE(Moves());
        EXPECT_EQ(lid.AnchoredPosition(), (Vec2{10, 20}));
        EXPECT_EQ(lid.Scale(), (Vec2{1, 1}));
        EXPECT_EQ(lid.Angle(), 0);
        EXPECT_EQ(lid.Opacity(), 1);

        // Counted before hiding: the lid is inactive at once, and one extra node in the room does
        // the leaving in its stead. The count must rise by one and fall back when the motion is
        // over.
        size_t things = Room().ChildCount();
        Tap("hide");
        EXPECT_FALSE(lid.IsActive());
        EXPECT_EQ(Room().ChildCount(), things + 1);  // its picture
        Wait(1);
        EXPECT_FALSE(Moves());
        EXPECT_EQ(Room().ChildCount(), things);
    }
}

TEST_F(PassageTest, TheStoryWaitsForIt) {
    Open(Box("drop;shake"));
    Tap("show");
    // The story's own wait is only 0.2 seconds, so at 0.9 it would have spoken long ago if the
    // motion didn't hold it up. By 1.4 it has.
    Wait(0.9f);
    EXPECT_EQ(adapter->Said(), "");
    Wait(0.5f);
    EXPECT_EQ(adapter->Said(), "PlayCapture");
}

TEST_F(PassageTest, ASaveInTheMiddleOfItHasTheThingInItsPlace) {
    Open(Box("left"));
    Tap("show");
    Wait(0.2f);
    // Makes sure that the lid is still on its way, far from its x of 10; otherwise the reopening
    // would prove nothing.
    EXPECT_LT(At("lid").node->AnchoredPosition().x, -100);
    Reopen();
    EXPECT_EQ(At("lid").node->AnchoredPosition(), (Vec2{10, 20}));
    EXPECT_FALSE(Moves());

    Tap("hide");
    Wait(0.2f);
    Reopen();
    EXPECT_FALSE(At("lid").node->IsActive());
    EXPECT_FALSE(Moves());
}

TEST_F(PassageTest, WhoLeavesTheRoomFindsItOver) {
    Open(Box("left"));
    size_t things = Room().ChildCount();
    for (const char* button : {"show", "hide"}) {
        Tap(button);
        Wait(0.2f);
        // Hiding the room ends the motion at once, whether the lid is coming or leaving. The count
        // from before the loop shows that the extra node of the leaving is gone as well.
        Room().SetActive(false);
        EXPECT_FALSE(Moves());
        Room().SetActive(true);
        EXPECT_EQ(Room().ChildCount(), things);
        EXPECT_EQ(At("lid").node->AnchoredPosition(), (Vec2{10, 20}));
    }
}

}  // namespace
}  // namespace cases
