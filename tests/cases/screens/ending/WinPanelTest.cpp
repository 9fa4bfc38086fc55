#include <gtest/gtest.h>

#include "helpers/WholeStory.h"

namespace {

struct Taps {
    const char *first, *second, *outcome;
};

TEST(WinPanel, WhileTheCoinsFlyNoSecondWayOutIsTaken) {
    for (auto [first, second, outcome] : {Taps{"closeBtn", "nextBtn", "expect LevelPanel \n expect save PropertySaveData.ap 80"},
                                          Taps{"nextBtn", "closeBtn", "expect DecodePanel \n expect save LevelSaveData.curLvKey cuckoo"}}) {
        WholeStory game;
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
            tap WinPanel/btnCon/{}
            tap WinPanel/btnCon/{}
            wait 5
            {})",
                              first, second, outcome));
    }
}

}  // namespace
