#include <gtest/gtest.h>

#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/PathFinder.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/engine/walk/SupportCtrl.h"
#include "engine/assets/Catalogue.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

using namespace cases;

namespace {

// A room of 1080 x 1020 with a table in its middle, and the detective as players see him.
class WalkTest : public testing::Test {
protected:
    WalkTest() {
        if (Session::Get<Catalogue>().All().empty()) ADD_FAILURE() << "build/content is empty: run the content builder first";
        Templates& templates = Session::Get<Templates>();
        templates.Add("Scene", R"(
            <Node size="1080 1020" scale="0.909">
              <Node name="room" stretch="0">
                <Image name="wall" size="1080 120" at="0 450"><JqTrigger id="9" roadBlock="true" rbSize="1080 120"/></Image>
                <Image name="floor" size="1080 900" at="0 -60"/>
                <Image name="painting" size="200 200" at="0 300"/>
                <Image name="table" size="240 160" pivot="0.5 0" at="0 0"><JqTrigger id="1" roadBlock="true" rbSize="240 60" rbOffSet="0 30"/></Image>
                <Image name="cup" size="40 40" at="0 150"/>
                <Image name="chest" size="120 100" pivot="0.5 0" at="255 -345"><JqTrigger id="2" sceneTrigger="true" stOffSet="0 -30" stDir="Up"/></Image>
                <Image name="lamp" size="60 60" at="-405 -300"><JqTrigger id="3" sceneTrigger="true" stOffSet="60 0" stDir="Left"/></Image>
              </Node>
            </Node>)");
        scene = templates.Get("Scene").Make(&Session::Get<Scene>().On(Layer::center));
        room = scene->Child("room");
        detective = templates.Get("cases/Player").Make(room)->Get<PlayerCtrl>();
        detective->Init({}, DetectiveSkin::normal);
        path.Init(scene);
    }
    void StandAt(Vec2 place) {
        detective->node->SetLocalPosition(place);
        detective->StopAnimation(SceneTargetDir::Down);
    }
    // To a hundredth.
    Vec2 Place() const {
        Vec2 at = detective->node->LocalPosition() * 100;
        return Vec2{std::round(at.x), std::round(at.y)} / 100;
    }
    std::string Clip() const { return detective->PlayerSk->Current()->animation + (detective->PlayerSk->IsMirrored() ? " mirrored" : ""); }
    void Tap(Vec2 place) { path.PointDown(scene->ToWorld(place), detective, {}, Arrived()); }
    Action<JqTrigger*> Arrived() {
        return {&owner, [this](JqTrigger* trigger) { ++arrivals, reached = trigger ? trigger->id : 0; }};
    }
    // Until he stands; the seconds that it took.
    template <class Each>
    float Walk(Each each) {
        int frames = 0;
        while (path.Moving() && frames < 1200) {
            session.Step();
            path.OnUpdate();
            ++frames;
            each();
        }
        return frames / 60.0f;
    }
    float Walk() {
        return Walk([] {});
    }

    Session session{{.contentFolder = "build/content", .testClock = true, .silent = true}};
    Node *scene, *room;
    PlayerCtrl* detective;
    PathFinder path;
    Object owner;
    int arrivals = 0, reached = -1;
};

TEST_F(WalkTest, AFreeRowIsWalkedSidewaysAtWalkingSpeed) {
    StandAt({-345, -372});  // not quite in the middle of his cell
    JqTrigger& chest = *room->Child("chest")->Get<JqTrigger>();
    path.PointDown(chest.node->Position(), detective, chest.GetStOffset(true), Arrived(), chest.GetStDir(true), true);
    float seconds = Walk([&] {
        EXPECT_NEAR(Place().y, -375, 3);
        EXPECT_GT(detective->PlayerSk->MeshBounds().h, 250);  // also while he turns
        if (path.Moving()) {
            EXPECT_EQ(Clip(), "cemian");
        }
    });
    EXPECT_NEAR(seconds, 2, 0.05);
    EXPECT_EQ(Place(), (Vec2{255, -375}));
    EXPECT_EQ(Clip(), "beimian_idle");  // looks at the chest
    EXPECT_EQ(arrivals, 1);
    EXPECT_EQ(reached, 0);  // whoever sent him knows where to
}

TEST_F(WalkTest, HeLooksWhereHeGoes) {
    for (auto [way, seen] : {std::pair{Vec2{1, 0}, "cemian"},
                             {{1, 1}, "beice"},
                             {{0, 1}, "beimian"},
                             {{-1, 1}, "beice mirrored"},
                             {{-1, 0}, "cemian mirrored"},
                             {{-1, -1}, "zhengce mirrored"},
                             {{0, -1}, "zhengmian"},
                             {{1, -1}, "zhengce"}}) {
        StandAt({15, -225});
        Tap(Vec2{15, -225} + way * 120);
        for (int i = 0; i < 15; ++i) session.Step(), path.OnUpdate();
        EXPECT_EQ(Clip(), seen);
        Walk();
    }
}

TEST_F(WalkTest, WhatStandsBetweenIsWalkedAround) {
    StandAt({-225, 45});
    Tap({225, 45});
    float seconds = Walk([&] {
        Vec2 at = Place();
        EXPECT_FALSE(std::abs(at.x) < 119 && at.y > 1 && at.y < 59) << at.x << " " << at.y;
    });
    EXPECT_EQ(Place(), (Vec2{225, 45}));
    EXPECT_GT(seconds, 1.5);
    EXPECT_LT(seconds, 2);

    Tap({15, 30});  // the table itself: to its front edge
    Walk();
    EXPECT_EQ(Place(), (Vec2{15, -15}));
}

TEST_F(WalkTest, MirroredFurnitureBlocksWhereItStands) {
    JqTrigger& table = *room->Child("table")->Get<JqTrigger>();
    table.rbOffSet.x = 150;
    table.node->SetAngles({0, 180, 0});
    path.RefreshRoadBlocks(nullptr);
    auto isFree = [&](Vec2 place) { return path.FindPath({15, -375}, place).back().back() == place; };
    EXPECT_TRUE(isFree({165, 45}));
    EXPECT_FALSE(isFree({-165, 45}));
}

TEST_F(WalkTest, HeIsDrawnBehindTheTableAndThenBeforeIt) {
    Node &table = *room->Child("table"), &painting = *room->Child("painting"), &cup = *room->Child("cup");
    StandAt({-225, -105});
    int wrong = 0;
    auto look = [&] {
        bool behind = Place().y > 60, drawnBehind = detective->node->SiblingIndex() < table.SiblingIndex();
        EXPECT_EQ(drawnBehind, detective->node->SiblingIndex() < cup.SiblingIndex());
        bool near = std::abs(Place().x) < 200;
        wrong = near && behind != drawnBehind ? wrong + 1 : 0;
        EXPECT_LT(wrong, 7) << Place().x << " " << Place().y;
        EXPECT_GT(detective->node->SiblingIndex(), painting.SiblingIndex());  // always before what hangs at the wall
    };
    for (Vec2 goal : {Vec2{15, 105}, Vec2{15, -45}, Vec2{15, 75}, Vec2{-165, -15}, Vec2{-105, 105}}) {
        Tap(goal);
        Walk(look);
        EXPECT_EQ(wrong, 0);  // not left so where he stops
    }
}

TEST_F(WalkTest, OnlyInHisOwnCellHeGoesToTheVeryPoint) {
    StandAt({-345, -375});
    Tap({-335, -370});
    Walk();
    EXPECT_EQ(Place(), (Vec2{-335, -370}));
    Tap({-235, -310});
    Walk();
    EXPECT_EQ(Place(), (Vec2{-225, -315}));
}

TEST_F(WalkTest, HeNoticesAtWhatHeArrives) {
    StandAt({-165, -375});
    Tap({-345, -300});
    Walk();
    EXPECT_EQ(reached, 3);
    EXPECT_EQ(Clip(), "cemian_idle mirrored");
    Tap({-45, -375});
    Walk();
    EXPECT_EQ(reached, 0);
    EXPECT_EQ(Clip(), "cemian_idle");  // as the walk ended
    EXPECT_EQ(arrivals, 2);
}

TEST_F(WalkTest, PortalsCarryHimOver) {
    Templates& templates = Session::Get<Templates>();
    templates.Add("Portals", R"(
        <Node>
          <Node name="here" at="-225 -405"><JqTrigger id="11" pathLink="true" plKey="lift"/></Node>
          <Node name="there" at="-225 345"><JqTrigger id="12" pathLink="true" plKey="lift"/></Node>
          <Node name="ceiling" at="0 -180"><JqTrigger id="13" roadBlock="true" rbSize="1080 60"/></Node>
        </Node>)");
    templates.Get("Portals").Make(room);
    path.RefreshRoadBlocks(nullptr);
    StandAt({-345, -405});
    Tap({-105, 345});
    Vec2 last = Place();
    float farthest = 0;
    float seconds = Walk([&] { farthest = std::max(farthest, Distance(std::exchange(last, Place()), Place())); });
    EXPECT_EQ(Place(), (Vec2{-105, 345}));
    EXPECT_GT(farthest, 700);
    EXPECT_NEAR(seconds, 240 / 300.0f, 0.05);

    for (Vec2 goal : {Vec2{-225, -405}, Vec2{-225, 345}, Vec2{315, -285}}) {  // onto a portal, and from one
        Tap(goal);
        Walk();
        EXPECT_EQ(Place(), goal);
    }
}

TEST_F(WalkTest, StoppedHeStandsAndNeverArrives) {
    StandAt({-345, -375});
    Tap({255, -375});
    for (int i = 0; i < 30; ++i) session.Step();
    path.KillAction();
    Vec2 here = Place();
    EXPECT_EQ(Clip(), "cemian_idle");
    for (int i = 0; i < 200; ++i) session.Step();
    EXPECT_EQ(Place(), here);
    EXPECT_EQ(arrivals, 0);

    Tap({255, -375});
    for (int i = 0; i < 30; ++i) session.Step();
    Tap({0, 1000});  // no way leads outside: he stays where he is
    EXPECT_FALSE(path.Moving());
}

TEST_F(WalkTest, TheOtherAvatarStandsInTheWay) {
    SupportCtrl* support = Session::Get<Templates>().Get("cases/Support").Make(room)->Get<SupportCtrl>();
    support->Init({});
    support->node->SetLocalPosition({-45, -375});
    path.RefreshRoadBlocks(support->node->Get<JqTrigger>());
    StandAt({-345, -375});
    Tap({255, -375});
    float lowest = 0;
    Walk([&] { lowest = std::max(lowest, std::abs(Place().y + 375)); });
    EXPECT_GE(lowest, 30);
}

// ---- the figures themselves ----

TEST_F(WalkTest, AWalkEndsInItsWayOfStanding) {
    detective->PlayAnimation(PlayerState::back_flank_walk, true);
    session.Step();
    float before = detective->PlayerSk->Current()->time;
    detective->PlayAnimation(PlayerState::back_flank_walk, false);  // only turns round
    EXPECT_EQ(Clip(), "beice");
    EXPECT_EQ(detective->PlayerSk->Current()->time, before);
    detective->PlayAnimation(PlayerState::back_flank_walk, true);
    detective->StopAnimation();
    detective->StopAnimation();
    EXPECT_EQ(Clip(), "beice_idle mirrored");
    EXPECT_EQ(detective->SaveState, PlayerState::back_flank_idle);
    EXPECT_TRUE(detective->SaveFilpX);
}

TEST_F(WalkTest, HisFeetDontSlideWhateverHisSize) {
    for (float size : {1.0f, 0.5f, 1.6f}) {
        detective->PlayScaleAnim(size, false);
        StandAt({-400, -375});
        Tap({400, -375});
        std::string lastFoot;
        Vec2 lastPlace;
        int frames = 0;
        float slid = 0;
        Walk([&] {
            std::string foot;
            Vec2 place{0, INFINITY};
            for (const char* bone : {"qc_z_jiao", "qc_y_jiao"}) {
                Vec2 at;
                float angle;
                detective->PlayerSk->BonePlace(bone, at, angle);
                if (at.y < place.y) foot = bone, place = at;
            }
            if (foot == lastFoot && Clip() == "cemian") ++frames, slid += std::abs(place.x - lastPlace.x);
            lastFoot = foot, lastPlace = place;
        });
        ASSERT_GT(frames, 60);
        EXPECT_LT(slid / frames, 1.2f) << "units a frame at size " << size;
    }
}

TEST_F(WalkTest, TheChangeOfAvatarsShowsTwice) {
    Node& effect = *detective->switchSk->node;
    detective->SwitchAnimation(true);
    detective->SwitchAnimation(true);
    int frames = 0;
    for (; effect.IsActive() && frames < 600; ++frames) session.Step();
    EXPECT_NEAR(frames / 60.0f, 2 * detective->switchSk->DurationOf("qiehuan"), 0.05);
}

TEST_F(WalkTest, TheLastSizeCounts) {
    float own = detective->zhentan->Scale().x;
    detective->PlayScaleAnim(2, true);
    for (int i = 0; i < 20; ++i) session.Step();
    detective->PlayScaleAnim(0.5f, true);
    EXPECT_TRUE(detective->smoke->node->IsActive());
    for (int i = 0; i < 120; ++i) session.Step();
    EXPECT_FLOAT_EQ(detective->zhentan->Scale().x, own / 2);
    EXPECT_FALSE(detective->smoke->node->IsActive());
}

}  // namespace
