#include <gtest/gtest.h>

#include "cases/list/LevelManager.h"
#include "helpers/WholeStory.h"

namespace {

// Wins the next case, up to its last screen.
void Win(WholeStory& game, const WholeStory::Player& player) {
    game.Start(player);
    game.Play(fmt::format(R"(no offer
        advert watched
        wait 1
        tap case_{}
        until TargetDetailPanel
        key back
        wait 1
        tap RRBtnCon/skipBtn
        wait 0.5
        tap SkipPanel/body/adButton
        wait 0.5
        tap SkipPanel/body/adButton
        until WinPanel)",
                          game.keys[player.solved]));
}

// Wins a case that isn't the first, and taps a way out.
void Leave(WholeStory& game, const char* way) {
    Win(game, {.guides = R"("decodeLevel_tips": true,)", .next = R"("status": 2,)"});
    game.Play(fmt::format("until WinPanel/btnCon \n wait 1 \n advert card \n tap WinPanel/btnCon/{}", way));
}

struct Taps {
    const char *first, *second, *outcome;
};

TEST(WinPanel, WhileTheCoinsFlyNoSecondWayOutIsTaken) {
    for (auto [first, second, outcome] : {Taps{"closeBtn", "nextBtn", "expect LevelPanel \n expect save PropertySaveData.ap 80"},
                                          Taps{"nextBtn", "closeBtn", "expect DecodePanel \n expect save LevelSaveData.curLvKey cuckoo"}}) {
        WholeStory game;
        Leave(game, first);
        game.Play(fmt::format("advert watched \n tap WinPanel/btnCon/{} \n wait 5 \n {}", second, outcome));
    }
}

TEST(WinPanel, IsNotSeenAgainAfterAnAdvert) {
    for (const char* way : {"closeBtn", "nextBtn"}) {
        WholeStory game;
        Leave(game, way);
        game.Play("until AdvertCard \n tap AdvertCard/continueBtn \n wait 0.1 \n expect no AdvertCard \n expect no WinPanel/btnCon");
    }
}

struct News {
    size_t solved;
    const char *chapter, *seen;
};

TEST(WinPanel, WhatACaseHasOpenedIsToldOnceAlsoWhenTheGameWasKilledHere) {
    for (auto [solved, chapter, seen] :
         {News{5, "01", "NewClothesPanel"}, News{8, "02", "TutorialPanel"}, News{11, "02", "MurderUnlockPanel"}}) {
        WholeStory game;
        Win(game, {.solved = solved,
                   .list = fmt::format(R"("comicUnlock": {0}, "comicShow": {0}, "chapterOpen": {0}, "curChapter": "{1}",
                                          "curChapterSpread": "{1}",)",
                                       R"(["00", "01", "02"])", chapter),
                   .guides = R"("decodeLevel_tips": true, "hotel_enter2": true, "hotel_unlockRoom": true,)",
                   .next = R"("status": 2,)"});
        std::string toTheList = "until MainPanel 30 \n wait 1 \n tap casesTab \n";
        game.Play("wait 1 \n kill \n" + toTheList +
                  fmt::format("until {0} 10 \n wait 2 \n shot {0}.png \n key back \n wait 1 \n restart", seen));
        game.Play(toTheList + fmt::format("wait 4 \n expect no {}", seen));
    }
}

TEST(WinPanel, ShowsTheTreasureOfAnEarlierCaseWhoseWinWasNeverSeen) {
    WholeStory game;
    game.Start({.solved = 2});
    cases::LevelManager& levels = cases::LevelManager::I();
    for (const char* key : {"cuckoo", "cake"}) levels.LevelCompleted(*levels.GetLevelData(key), true);
    ASSERT_TRUE(levels.BoxToShow().box);
    EXPECT_EQ(levels.BoxToShow().box->threshold, 3);
    levels.BoxRewardGet(levels.BoxToShow().box->reward.id);
    levels.LevelCompleted(*levels.GetLevelData(game.keys[4]), true);
    EXPECT_EQ(levels.BoxToShow().box->threshold, 6) << "the next one comes after three more";
}

}  // namespace
