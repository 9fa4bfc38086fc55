#include "../engine/panel/CaseTest.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/FogCtrl.h"
#include "cases/kit/LvCyclePwd.h"
#include "cases/kit/LvDetectiveDie.h"
#include "cases/kit/LvNineKeyPwd.h"
#include "cases/kit/LvUtils.h"
#include "engine/draw/RawImage.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

namespace cases {
namespace {

// A piece of the kit, laid over a running case.
class KitTest : public CaseTest {
protected:
    void Lay(const std::string& xml) {
        Open("cuckoo");
        Seconds(1);
        Session::Get<Templates>().Add("piece", xml);
        piece = Session::Get<Templates>().Get("piece").Make(Panel().node);
    }
    Node& At(const char* name) { return *piece->FindBelow(name); }
    JqTrigger* Trigger(const char* name) { return At(name).Get<JqTrigger>(); }
    ::Picture& Shown(const char* name) { return At(name).Get<Image>()->picture; }
    void Press(std::initializer_list<const char*> names) {
        Frames(1);
        for (const char* name : names) Tap(At(name).Position());
    }
    IJqTriggerAdapter* Adapter() { return Thing(1).window.Get(); }

    Node* piece = nullptr;
};

TEST_F(KitTest, APadBlinksAtAWrongCodeAndOpensAtTheRightOne) {
    Lay(R"(<Node><LvNineKeyPwd correctPwd="73" completeCb="open" inputPwdContent="display" inputPwds="first;second" pwdBtns="seven;three"
                               pwdSps="ui/dot;ui/ring"/>
        <Node name="display"><JqTrigger/><Image name="first" at="0 300"/><Image name="second" at="0 300"/></Node>
        <Image name="seven" at="-200 0" size="100 100"><JqTrigger stateValue="7"/></Image>
        <Image name="three" at="200 0" size="100 100"><JqTrigger stateValue="3"/></Image>
        <Node name="open" active="false"><JqTrigger/></Node></Node>)");
    Press({"three", "seven"});
    EXPECT_EQ(Shown("first"), piece->Get<LvNineKeyPwd>()->pwdSps[1]);
    EXPECT_FALSE(Trigger("seven")->GetGraphic()->takesTouches);
    for (float opacity : {0, 1, 0, 1}) {
        Seconds(0.3f);
        EXPECT_EQ(At("display").Opacity(), opacity);
        EXPECT_TRUE(At("second").IsActive());
    }
    Seconds(0.3f);
    EXPECT_FALSE(At("second").IsActive());
    EXPECT_FALSE(At("open").IsActive());

    Press({"three", "seven"});
    Seconds(0.3f);
    piece->Get<LvNineKeyPwd>()->ResetAllPwd();
    EXPECT_EQ(At("display").Opacity(), 1);
    Press({"seven"});
    Seconds(2);
    Press({"three"});
    EXPECT_TRUE(At("open").IsActive());
    EXPECT_FALSE(Trigger("seven")->GetGraphic()->takesTouches);
}

TEST_F(KitTest, WheelsShowTheirSavedValuesWrapAndStopWhenSolved) {
    Lay(R"(<Node><LvCyclePwd correctPwd="10" completeCb="open" isResize="false" pwdSps="ui/dot;ui/ring;ui/circle">
          <pwdModel pwdBtn="left" pwdImg="left"/><pwdModel pwdBtn="right" pwdImg="right"/></LvCyclePwd>
        <Image name="left" at="-200 0" size="100 100"><JqTrigger/></Image>
        <Image name="right" at="200 0" size="100 100"><JqTrigger/></Image>
        <Node name="open" active="false"><JqTrigger/></Node></Node>)");
    auto* lock = piece->Get<LvCyclePwd>();
    Trigger("right")->stateValue = 2;
    Press({"left"});
    EXPECT_EQ(Shown("right"), lock->pwdSps[2]);
    EXPECT_FALSE(At("open").IsActive());

    lock->correctPwd = "100";
    Press({"right"});
    EXPECT_EQ(Trigger("right")->stateValue, 2) << "a code that doesn't fit the wheels";

    lock->correctPwd = "10";
    Press({"right", "right"});
    EXPECT_TRUE(At("open").IsActive());
    EXPECT_EQ(Shown("right"), lock->pwdSps[0]);
}

TEST_F(KitTest, ADiscTurnsWithTheFinger) {
    Lay(R"(<Node><Node name="disc"><JqTrigger/></Node></Node>)");
    auto on = [&](float degrees) {
        return At("disc").Position() + Vec2{std::cos(degrees / 57.29578f), std::sin(degrees / 57.29578f)} * 200;
    };
    struct Case {
        float from, to, told, angle;
    };
    for (Case one : {Case{10, 40, 30, 30}, {-10, -40, -30, 330}, {170, -170, 0, 20}, {10, -30, 20, 320}}) {
        At("disc").SetAngle(0);
        EXPECT_NEAR(LvUtils::TurnplateDrag({.position = on(one.to), .delta = on(one.to) - on(one.from)}, Trigger("disc")), one.told, 0.01f);
        EXPECT_NEAR(At("disc").Angle(), one.angle, 0.01f);
    }
}

TEST_F(KitTest, TheFogIsClearAroundTheDetectiveAndOneMoreThing) {
    Lay(R"(<Node size="1000 800"><Node name="lamp" at="250 -200"/></Node>)");
    FogCtrl* fog = LvUtils::FogInit(Adapter(), piece, &At("lamp"));
    fog->OnUpdate();
    Vec4 before = fog->thisImg->material.values;
    EXPECT_NEAR(before.z, 0.75f, 0.001f);
    EXPECT_NEAR(before.w, 0.25f, 0.001f);
    Detective().SetPosition(Detective().Position() + Vec2{100, 0});
    fog->OnUpdate();
    EXPECT_NEAR(fog->thisImg->material.values.x - before.x, 0.1f, 0.001f);
}

TEST_F(KitTest, AGhostRisesOnceThoughItIsStartedTwice) {
    Lay(R"(<Node active="false"><LvDetectiveDie/><Image name="ghostRect" active="false"/></Node>)");
    int risen = 0;
    for (int i = 0; i < 2; ++i) {
        piece->Get<LvDetectiveDie>()->Play(Adapter()->playerCtrl(), {piece, [&] { ++risen; }});
        Seconds(1);
        EXPECT_TRUE(At("ghostRect").IsActiveInTree());
    }
    Seconds(1.2f);
    EXPECT_EQ(risen, 1);
    EXPECT_FALSE(piece->IsActive());
    EXPECT_NEAR(At("ghostRect").Position().y - Detective().Position().y, 330 / 2 + 300, 0.1f);
}

TEST_F(KitTest, EveryGhostIsTurnedAwayAndComesBack) {
    Lay(R"(<Use template="cases/Death"/>)");
    auto height = [this] { return At("spirit").Position().y - Detective().Position().y - Detective().Height() / 2; };
    for (int death = 0; death < 2; ++death) {
        piece->Get<LvDetectiveDie>()->Play(Adapter()->playerCtrl(), {});
        Seconds(1.2f);
        EXPECT_GT(height(), 130);
        EXPECT_GT(At("sign").Opacity(), 0.9f);
        Seconds(1.85f);
        EXPECT_LT(height(), 30);
        Seconds(1);
    }
}

TEST_F(KitTest, PicturesInTheRoomFollowAThingOfAClosedCloseUpUntilItIsTaken) {
    Lay(R"(<Node><Node active="false"><Node name="cup"><JqTrigger packItem="true"/></Node></Node>
        <Image name="cupFar" active="false"><ShownWith thing="cup"/></Image>
        <Image name="emptyPlace"><HiddenWith thing="cup"/></Image></Node>)");
    auto expect = [this](bool isThere) {
        Frames(1);
        EXPECT_EQ(At("cupFar").IsActive(), isThere);
        EXPECT_EQ(At("emptyPlace").IsActive(), !isThere);
    };
    expect(true);
    Trigger("cup")->HideItem();
    expect(false);
    Trigger("cup")->ShowItem();
    expect(true);
    Trigger("cup")->CallCollectPckItem();
    EXPECT_TRUE(At("cup").IsActive()) << "on its way to the inventory";
    expect(false);
}

TEST_F(KitTest, WhatHasChangedWhileTheRoomWasLeftIsSimplyThere) {
    Lay(R"(<Node><Node active="false"><Node name="cup" active="false"><JqTrigger comes="drop"/></Node></Node>
        <Node name="room"><Image name="cupFar"><ShownWith thing="cup"/></Image></Node></Node>)");
    Frames(1);
    At("room").SetActive(false);
    Trigger("cup")->ShowItem();
    At("room").SetActive(true);
    EXPECT_TRUE(At("cupFar").IsActive()) << "before any frame passes";
    Vec2 place = At("cupFar").Position();
    Frames(1);
    EXPECT_TRUE(At("cupFar").IsActive());
    EXPECT_EQ(At("cupFar").Position(), place);
    At("cup").SetActive(false);
    Frames(1);
    Trigger("cup")->ShowItem();
    Frames(2);
    EXPECT_LT(At("cupFar").Opacity(), 1) << "it comes when that is seen";
    EXPECT_EQ(At("cupFar").Position(), place) << "what falls in the close-up doesn't cross the room";
}

TEST_F(KitTest, PicturesInTheRoomArePushedAndTurnedAsTheirThingIs) {
    Lay(R"(<Node><Node active="false"><Node name="lever" at="100 40" angle="20"><JqTrigger/></Node></Node>
        <Node name="leverFar" at="-30 10" angle="50"><MovesWith thing="lever" scale="0.5"/></Node></Node>)");
    Frames(1);
    EXPECT_EQ(At("leverFar").AnchoredPosition(), (Vec2{-30, 10}));
    Trigger("lever")->ChangePosition({20, -60}, true);
    Trigger("lever")->ChangeRotate({0, 0, -30}, true);
    Frames(1);
    EXPECT_EQ(At("leverFar").AnchoredPosition(), (Vec2{-20, -20}));
    EXPECT_FLOAT_EQ(At("leverFar").Angle(), 20);
    At("lever").SetScale({-1, 1});
    Frames(1);
    EXPECT_EQ(At("leverFar").Scale(), (Vec2{-1, 1}));
}

TEST_F(KitTest, PicturesInTheRoomFollowWhatIsHungElsewhere) {
    Lay(R"(<Node><Node active="false"><Node name="shelf" at="10 0"><Node name="bear" at="100 0"/></Node><Node name="claw" at="0 300"/></Node>
        <Node name="bearFar" at="-30 10"><MovesWith thing="bear" within="shelf"/></Node></Node>)");
    At("bear").SetParent(&At("claw"));
    At("bear").SetLocalPosition({});
    At("bear").SetScale(0.5f);
    Frames(1);
    EXPECT_EQ(At("bearFar").AnchoredPosition(), (Vec2{-140, 310}));
    EXPECT_EQ(At("bearFar").Scale(), (Vec2{0.5f, 0.5f}));
}

TEST_F(KitTest, AStripOfFacesInTheRoomRollsWithItsLike) {
    Lay(R"(<Node><Node active="false"><RawImage name="wheel" size="110 840" picture="case039/faces"/></Node>
        <RawImage name="wheelFar" size="40 305" picture="case039/faces"><MovesWith thing="wheel"/></RawImage></Node>)");
    At("wheel").Get<RawImage>()->SetWindow({0, 0.5f, 1, 1});
    Frames(1);
    EXPECT_EQ(At("wheelFar").Get<RawImage>()->window.y, 0.5f);
}

TEST_F(KitTest, ACopyInTheRoomChangesWithItsOriginal) {
    Lay(R"(<Node><Image name="other" picture="ui/ring"/>
        <Node active="false"><Node name="tube"><Node><Image name="drop" picture="ui/dot"/></Node><Node name="foam" active="false"/></Node></Node>
        <Node><ChangesWith thing="tube"/><Node><Image name="dropFar" picture="ui/dot"/></Node><Node name="foamFar"/></Node></Node>)");
    EXPECT_FALSE(At("foamFar").IsActive());
    Shown("drop") = Shown("other");
    At("foam").SetActive(true);
    Frames(1);
    EXPECT_EQ(Shown("dropFar"), Shown("drop"));
    EXPECT_TRUE(At("foamFar").IsActive());
    At("drop").SetActive(false);
    Frames(1);
    EXPECT_FALSE(At("dropFar").IsActive());
}

TEST_F(KitTest, TheDetectiveIsPutOnlyBeforeDoorsAndCanBeCopied) {
    Lay("<Node/>");
    JqTrigger* room = Detective().Parent()->GetOrAdd<JqTrigger>();
    Detective().SetLocalPosition({0, -400});
    LvUtils::MoveTargetToDoor(Adapter(), Adapter()->playerCtrl(), room, &Thing(3), SceneTargetDir::Down);
    EXPECT_NEAR(Detective().LocalPosition().y, -400, 0.1f);
    LvUtils::MoveTargetToDoor(Adapter(), Adapter()->playerCtrl(), room, &Thing(1), SceneTargetDir::Down);
    EXPECT_NEAR((Detective().LocalPosition() - Vec2{-360, -130}).Length(), 0, 0.1f);

    TargetCtrl* copy = LvUtils::CopyDetective(Adapter(), piece);
    EXPECT_TRUE(copy->PlayerSk->node->IsBelow(piece));
}

}  // namespace
}  // namespace cases
