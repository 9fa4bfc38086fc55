/*
 * Drops the key on things and follows its likeness until it is put down or given back. Results
 * change the scene at once, but what they show stays transparent until the key arrives. So the
 * tests ask IsActive for what has happened, Opacity for what the player sees and DroppedKey for
 * the flight. SetUp leaves the key in the bag and the drawer's close-up open.
 */
#include "CaseTest.h"
#include "cases/engine/animations/TweenAnimations.h"
#include "cases/engine/results/CaseResults.h"
#include "cases/engine/results/FigureResults.h"
#include "cases/engine/results/SceneResults.h"
#include "engine/draw/Likeness.h"

namespace cases {

// In the test case: the key opens the drawer, which shows the letter.
class DropTest : public CaseTest {
protected:
    void SetUp() override {
        CaseTest::SetUp();
        Open("test");
        TakeKey();
        LookAt(2);
    }
    void DropKey(Vec2 place) { Drag(Panel().GetPckFirstOption()->Position(), place); }
    // In the air, or out of sight with whom the drop has sent.
    Node* DroppedKey() {
        // A likeness in the air goes before a hidden one, and null means that the flight is over.
        Node* hidden = nullptr;
        for (auto* likeness : Panel().node->AllInTree<Likeness>()) {
            if (!likeness->node->Name().starts_with("p_key")) continue;
            if (likeness->node->IsActive()) return likeness->node;
            hidden = likeness->node;
        }
        return hidden;
    }
    // The table in the room takes it, and this comes of it.
    void DropKeyOnTable(const TriggerResults& results) {
        Thing(3).clauses = {{.events = {JqEvent{.actionType = ActionType::PckItem, .packItemTag = "p_key", .results = results}}}};
        DropKey(Thing(3).GetPicCenterWorldPosition());
    }
    Vec2 Hands() { return Detective().ToWorld({0, 130}); }
    // As the player sees it.
    float Opacity(int id) { return Thing(id).node->Opacity(); }
};

TEST_F(DropTest, WhatIsDroppedGoesToItsPlaceBeforeItsResultsAreSeen) {
    // About 175 units from the drawer, so the key has a way to go: it is within 60 after 0.2
    // seconds, the letter shows at 0.3, and the likeness is gone by 0.6.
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

TEST_F(DropTest, WhatItSetsInMotionMovesFromItsArrivalOn) {
    auto* fade = Thing(22).node->Add<DOFade_Trigger>();
    auto* turn = Thing(22).node->Add<DoRotate_Trigger>();
    fade->loops = turn->loops = 1;
    fade->EndAlpha = 0;
    // Two motions sit on one node, and the number tells which of them a result starts: `fades`
    // keeps the default, `turns` asks for 1.
    turn->animID = 1;
    turn->EndRotate = {0, 0, 90};
    results::Animation fades, turns;
    fades.animItem = turns.animItem = &Thing(22);
    turns.animID = 1;
    TriggerResults& results = Thing(21).clauses[0].events[0].results;
    results.push_back(fades);
    results.push_back(turns);
    DropKey(Thing(21).node->Position());
    Seconds(0.25f);
    // The key is still on its way, so the turn waits. Shortly after the arrival the letter is
    // nearly opaque, which shows that its fade didn't run unseen.
    EXPECT_EQ(Thing(22).node->Angle(), 0);
    Seconds(0.1f);
    EXPECT_GT(Opacity(22), 0.8f);
    Seconds(1);
    EXPECT_EQ(Opacity(22), 0);
    EXPECT_EQ(Thing(22).node->Angle(), 90);
}

TEST_F(DropTest, WhatIsGivenBackSetsInMotionAtOnce) {
    auto* turn = Thing(21).node->Add<DoRotate_Trigger>();
    turn->EndRotate = {0, 0, 90};
    // The key goes back to the bag and has no place to reach, so the motion has nothing to wait
    // for.
    Thing(21).clauses[0].events[0].results = {results::ReturnPckItem{}, results::Animation{}};
    DropKey(Thing(21).node->Position());
    Seconds(0.1f);
    EXPECT_GT(Thing(21).node->Angle(), 0);
}

TEST_F(DropTest, WhatNothingAwaitsIsBackAtOnce) {
    DropKey(Detective().Position());
    EXPECT_FALSE(DroppedKey());
    EXPECT_TRUE(Panel().GetPckFirstOption()->GetInTree<PckItem>());
}

TEST_F(DropTest, ItsOwnMotionLastsOnWhileTheResultsAreSeen) {
    Thing(21).clauses[0].events[0].does = {Motion::wipe};
    DropKey(Thing(21).node->Position());
    // An ordinary drop is over by now. With the wipe the letter is already in full sight while the
    // key still moves.
    Seconds(0.6f);
    EXPECT_EQ(Opacity(22), 1);
    EXPECT_TRUE(DroppedKey());
    Seconds(1);
    EXPECT_FALSE(DroppedKey());
}

// The key that was taken shows again on the table.
TEST_F(DropTest, WhoIsSentWithItLaysItDownWhereHisArrivalShowsSomething) {
    results::PlayerMove sends;
    sends.playerMovePos = {170, -250};
    // The trigger he sets off on arrival. It shows thing 4, so the key travels with him and is
    // laid down there.
    sends.moveCb = &Thing(4);
    DropKeyOnTable({sends});
    Seconds(0.2f);
    EXPECT_LT(Distance(DroppedKey()->Position(), Hands()), 20);  // which are on their way
    Seconds(0.5f);
    ASSERT_TRUE(DroppedKey());
    // Hidden on the way but kept, because it is needed again when he arrives.
    EXPECT_FALSE(DroppedKey()->IsActive());
    WaitFor([this] { return Thing(4).node->IsActive(); });
    EXPECT_LT(Distance(DroppedKey()->Position(), Hands()), 60);
    EXPECT_LT(Opacity(4), 0.01f);
    Seconds(0.2f);
    EXPECT_LT(Distance(DroppedKey()->Position(), Thing(4).node->Position()), 60);
    Seconds(0.5f);
    EXPECT_EQ(Opacity(4), 1);
    EXPECT_FALSE(DroppedKey());
}

TEST_F(DropTest, WhoIsOnHisWayForSomethingElseDoesNotTakeIt) {
    // He is sent before the drop, so his arrival doesn't belong to the key. The key goes to the
    // table, and thing 4 shows at full opacity without waiting for it.
    Scene()->PlayerMove({170, -250}, &Thing(4), CurTargetType::Player);
    DropKeyOnTable({});
    Seconds(0.2f);
    EXPECT_LT(Distance(DroppedKey()->Position(), Thing(3).GetPicCenterWorldPosition()), 60);
    WaitFor([this] { return Thing(4).node->IsActive(); });
    EXPECT_EQ(Opacity(4), 1);
    EXPECT_FALSE(DroppedKey());
}

TEST_F(DropTest, WhoHasNothingToShowOnArrivalLeavesItWhereItWasDropped) {
    results::PlayerMove sends;
    sends.playerMovePos = {170, -250};
    results::ChangeSprite shows;
    // Thing 4 shows through the drop itself, and the walk has no moveCb, so the key flies there at
    // once instead of going with him.
    shows.showItems = {&Thing(4)};
    DropKeyOnTable({shows, sends});
    Seconds(0.2f);
    EXPECT_LT(Distance(DroppedKey()->Position(), Thing(4).node->Position()), 60);
    Seconds(0.5f);
    EXPECT_FALSE(DroppedKey());
}

TEST_F(DropTest, DroppedOnAThingInTheRoomItGoesOnToWhatAwaitsItInTheCloseUp) {
    LookAt(3);
    DropKey(Thing(2).GetPicCenterWorldPosition());
    WaitFor([this] { return Thing(20).node->IsActiveInTree(); });
    EXPECT_TRUE(Thing(21).node->IsActive());  // he sees it first
    // The drawer then takes the key within a second, with no further touch.
    WaitFor([this] { return Thing(22).node->IsActive(); }, 1);
    EXPECT_TRUE(DroppedKey());
    EXPECT_FALSE(Panel().GetPckFirstOption());
}

TEST_F(DropTest, ThePlayerChoosesWhereSeveralThingsAwaitItOrSomethingLiesOnIt) {
    Node& drawer = *Thing(21).node;
    Node* second = drawer.Clone(drawer.Parent());
    second->SetLocalPosition({0, 250});
    second->SetSize({780, 90});
    drawer.SetLocalPosition({0, -50});
    // Drops the key on thing 2 in the room and tells whether the drawer is still shut a second
    // after the close-up opened. A key that wasn't used can be dropped again, so the one case that
    // uses it up comes last.
    auto stays = [&] {
        LookAt(3);
        DropKey(Thing(2).GetPicCenterWorldPosition());
        WaitFor([this] { return Thing(20).node->IsActiveInTree(); });
        Seconds(1);
        return drawer.IsActive();
    };
    // Two things would take the key, so neither gets it by itself.
    EXPECT_TRUE(stays());
    second->Get<JqTrigger>()->clauses.clear();
    // The clone awaits nothing now but covers the drawer, and that alone holds the key back.
    second->SetLocalPosition(drawer.LocalPosition());
    EXPECT_TRUE(stays());
    second->SetLocalPosition({0, 250});  // beside it again, but with a refusal alone
    JqEvent refusal{.actionType = ActionType::PckItem, .packItemTag = "p_key", .results = {results::ReturnPckItem{}}};
    second->Get<JqTrigger>()->clauses = {{.events = {refusal}}};
    // A thing that would only give the key back doesn't count as a second choice, so the drawer
    // opens.
    EXPECT_FALSE(stays());
}

}  // namespace cases
