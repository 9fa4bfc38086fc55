/*
 * Plays the real game from stored saves by tapping the middle of whatever the guide points at, and
 * checks which guides come and in what order. Follow does the tapping: it waits for a target,
 * notes the guide that asked, taps, and returns the names as one text for the tests to compare.
 * Between such runs the tests use scripts for the steps that no guide leads to, such as closing a
 * panel. They also look at the flags in the save, at what is left after a kill and at where the
 * words stand.
 */
#include <gtest/gtest.h>

#include "cases/engine/records/UICommand.h"
#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/WholeStory.h"
#include "hub/tutorial/GuideView.h"

namespace hub {
namespace {

// A player who taps whatever the guide points at, in the real game. CASE_PICTURES=folder keeps what they saw.
class FollowingGuides : public testing::Test {
protected:
    void TearDown() override { game.Play("expect errors 0"); }

    void Load(const std::string& save) { game.Play("load " + Quoted("tests/play/" + save)); }
    // Null when the panel is closed, when it has no active view, or when the view points at
    // nothing. Follow waits as long as this is null.
    static Node* Target() {
        auto& panels = UIPanelManager::I();
        if (!panels.CheckPanelShow(TUTORIAL_PANEL)) return nullptr;
        auto* view = panels.Live(TUTORIAL_PANEL.name)->node->GetInTree<GuideView>(Node::Which::Active);
        return view ? view->Target() : nullptr;
    }
    // Answers the guides that asked for the taps. Ends early when none points at anything for a while.
    std::string Follow(int taps) {
        std::string followed;
        for (int tap = 0; tap < taps; ++tap) {
            game.Play("wait 1");
            // Together with the waits around it, this gives a guide up to 11.5 seconds to point at
            // something.
            for (int second = 0; second < 10 && !Target(); ++second) game.Play("wait 1");
            game.Play("wait 0.5");
            // Looks once more, since the target may have gone during the last half second.
            if (!Target()) break;
            // Has to be asked before the tap, which may already bring the next guide.
            std::string mode(TypeOf<TutMode>().EnumNameOf(static_cast<int>(UIPanelManager::I().NotificationFunc(Tutorial_mode))));
            // The counter runs on through all calls in a test, and two digits keep the pictures in
            // order when sorted by name.
            if (std::getenv("CASE_PICTURES")) game.Play(fmt::format("shot {:02}_{}.png", pictures++, mode));
            Vec2 at = Target()->WorldRect().Center();
            game.Play(fmt::format("tap {} {}", at.x, at.y));
            followed += (followed.empty() ? "" : " ") + mode;
        }
        return followed;
    }

    WholeStory game;
    int pictures = 0;
};

// Counts the taps of the first run below: four for the rooms and the furniture, then three for
// hotel_demand.
constexpr int TAPS_TO_FIRST_COIN = 7;

TEST_F(FollowingGuides, TheFirstVisitToTheHotel) {
    Load("saves/hotel_new.json");
    EXPECT_EQ(Follow(TAPS_TO_FIRST_COIN),
              "hotel_unlockRoom hotel_unlockRoom2 hotel_unlockFurniture hotel_unlockFurniture2 hotel_demand hotel_demand hotel_demand");
    // The last of these, hotel_coin, carries the name of no guide in the list above, yet it has to
    // be stored by the end of these taps.
    for (const char* flag : {"unlockRoom", "unlockFurniture", "unlockFurniture2", "demand", "coin"})
        game.Play(fmt::format("expect save TutorialData.hotel_{} true", flag));
    EXPECT_EQ(Follow(1), "hotel_offline");
    // The guide has made its one tap. Closing the panel is left to the player, so the script does
    // it, and only then do the next guides come.
    game.Play("wait 1 \n tap NewOfflinePanel/okBtn");
    EXPECT_EQ(Follow(3), "hotel_serviceCar hotel_serviceCar hotel_serviceCar");
    game.Play("wait 1.5 \n key back");
    EXPECT_EQ(Follow(1), "hotel_diaryBubble");
    game.Play("wait 2 \n tap DiaryPopUpPanel/closeBtn");
    EXPECT_EQ(Follow(3), "hotel_publicity_click hotel_publicity_click hotel_publicity_click");
    game.Play("wait 2 \n key back");  // the new guest is introduced
    EXPECT_EQ(Follow(1), "hotel_task");
    game.Play("expect no TutorialPanel");
}

TEST_F(FollowingGuides, TheWordsLeaveTheSheetOfServicesFree) {
    // The panel must be open and hold a part of that name, since the result is used at once.
    auto rectOf = [](const char* panel, const char* part) { return UIPanelManager::I().Live(panel)->node->FindBelow(part)->WorldRect(); };
    for (const char* screen : {"screen 1080 1920 0 0", "screen 1080 2400 100 60"}) {
        SCOPED_TRACE(screen);
        game.Play(screen);
        Load("saves/hotel_new.json");
        // Five taps: the four for rooms and furniture and the first of the three for hotel_demand.
        // The guide then still shows its words while the sheet of services is open.
        Follow(TAPS_TO_FIRST_COIN - 2);
        game.Play("wait 1.5");
        EXPECT_FALSE(rectOf("TutorialPanel", "tutorialText").Overlaps(rectOf("HotelServicesPanel", "sheet")));
    }
}

TEST_F(FollowingGuides, KilledAtAnyStepTheHotelIsFree) {
    // Eight rounds, from no tap at all up to the seventh. Each loads the save anew, so none builds
    // on what the one before it stored.
    for (int taps = 0; taps <= TAPS_TO_FIRST_COIN; ++taps) {
        SCOPED_TRACE(taps);
        Load("saves/hotel_new.json");
        // Waits for the guide even when no tap follows, so that the round with 0 taps is killed
        // with a guide open.
        game.Play("until TutorialPanel 20");
        Follow(taps);
        game.Play("wait 1 \n kill \n until HotelPanel 20 \n wait 2 \n expect no TutorialPanel");
        // No panel isn't enough: the tab has to take the tap and lead on to the cases.
        game.Play("tap casesTab \n until LevelPanel");
    }
}

TEST_F(FollowingGuides, TheDressingRoom) {
    Load("hub/first_solved.json");
    game.Play("until LevelPanel 20 \n wait 1 \n panel NewClothesPanel \n wait 0.5 \n tap NewClothesPanel/okBtn");
    EXPECT_EQ(Follow(3), "skin_enter_store skin_wear skin_wear");
    // One start brings one of the two. The tap answers the first guide, and after the next kill
    // the second one has to come in its place.
    for (const char* guide : {"skin_store_mine", "skin_store_face"}) {
        game.Play("wait 1 \n kill \n until LevelPanel 20 \n wait 1 \n tap skinStoreBtn");
        EXPECT_EQ(Follow(1), guide);
    }
    game.Play("expect no TutorialPanel \n expect save TutorialData.skin_store_face true");
}

// No feature asks for these two yet, but their screens answer.
TEST_F(FollowingGuides, FromTheHotelToTheCases) {
    Load("saves/hotel.json");
    game.Play("until HotelPanel 20 \n wait 1");
    ModuleManager::I().Notification(MSG_Main_tutorial_decode_enter);
    EXPECT_EQ(Follow(1), "hotel_decodeEnter");
    game.Play("until LevelPanel \n expect no TutorialPanel");
}

TEST_F(FollowingGuides, WhatAnActionCostsInEnergy) {
    game.Play("case cuckoo " + Quoted("tests/play/saves/guided.json"));
    game.Play("until TargetDetailPanel \n key back \n wait 0.5 \n tap clock \n until clockView \n wait 1");
    int paidFor = 0;
    auto& panels = UIPanelManager::I();
    // The action travels with the message and is handed on to the guide.
    panels.Notification(cases::DecodePanel_apGuide, {&panels, [&] { ++paidFor; }});
    EXPECT_EQ(Follow(1), "decode_apGuide");
    game.Play("expect no TutorialPanel \n expect save TutorialData.decodeLevel_apGuide true");
    // Exactly once: the tap on the target and the end of the guide mustn't both set it off.
    EXPECT_EQ(paidFor, 1);
}

}  // namespace
}  // namespace hub
