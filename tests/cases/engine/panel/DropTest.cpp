#include "CaseTest.h"

namespace cases {

// In the test case: the key opens the drawer, which shows the letter.
class DropTest : public CaseTest {
protected:
    void SetUp() override {
        CaseTest::SetUp();
        Open("test");
        Tap(3);
        WaitFor([&] { return Thing(10).node->IsActiveInTree(); });
        Seconds(0.5f);
        Tap(11);
        Seconds(1);
        Tap(2);
        WaitFor([&] { return Thing(20).node->IsActiveInTree(); });
        Seconds(0.5f);
        Session::Get<Renderer>().SavePicture(folder / "drawn.png", 54);  // only what was drawn leaves a likeness
    }
    void DropKey(Vec2 place) { Drag(Panel().GetPckFirstOption()->Position(), place); }
    Node* DroppedKey() { return Panel().node->Child("p_key (likeness)"); }
    // As the player sees it.
    float Opacity(int id) { return Thing(id).node->Opacity(); }
};

TEST_F(DropTest, WhatIsDroppedGoesToItsPlaceBeforeItsResultsAreSeen) {
    Vec2 drop = Thing(21).node->Position() + Vec2{150, -90};
    DropKey(drop);
    EXPECT_FALSE(Thing(21).node->IsActive());  // they are there at once all the same
    EXPECT_TRUE(Thing(22).node->IsActive());
    EXPECT_LT(Opacity(22), 0.01f);
    ASSERT_TRUE(DroppedKey());
    Seconds(0.2f);
    EXPECT_LT(Distance(DroppedKey()->Position(), Thing(21).node->Position()), 60);
    Seconds(0.1f);
    EXPECT_EQ(Opacity(22), 1);
    Seconds(0.3f);
    EXPECT_FALSE(DroppedKey());
}

TEST_F(DropTest, WhatNothingAwaitsIsBackAtOnce) {
    DropKey(Detective().Position());
    EXPECT_FALSE(DroppedKey());
    EXPECT_TRUE(Panel().GetPckFirstOption()->GetInTree<PckItem>());
}

TEST_F(DropTest, ItsOwnMotionLastsOnWhileTheResultsAreSeen) {
    Thing(21).clauses[0].events[0].does = {Motion::wipe};
    DropKey(Thing(21).node->Position());
    Seconds(0.6f);
    EXPECT_EQ(Opacity(22), 1);
    EXPECT_TRUE(DroppedKey());
    Seconds(1);
    EXPECT_FALSE(DroppedKey());
}

}  // namespace cases
