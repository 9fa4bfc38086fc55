#include <gtest/gtest.h>

#include "helpers/WholeStory.h"

namespace {

// Wins a case that isn't the first, and taps a way out.
void Leave(WholeStory& game, const char* way) {
    game.Start({.guides = R"("decodeLevel_tips": true,)", .next = R"("status": 2,)"});
    game.Play(fmt::format(R"(no offer
        advert watched
        wait 1
        tap case_001
        until TargetDetailPanel
        key back
        wait 1
        tap RRBtnCon/skipBtn
        wait 0.5
        tap SkipPanel/body/adButton
        wait 0.5
        tap SkipPanel/body/adButton
        until WinPanel/btnCon
        wait 1
        advert card
        tap WinPanel/btnCon/{})",
                          way));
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

}  // namespace
