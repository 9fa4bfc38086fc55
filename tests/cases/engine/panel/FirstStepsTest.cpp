#include "CaseTest.h"
#include "doors/TutorialPanel.h"

namespace cases {

// The guide through the first case points at these things, one after another. It goes on whenever one of them says so,
// and wants the first cell of the inventory to hold what is used next.
TEST_F(CaseTest, TheFirstCaseTellsItsGuideOfEachStep) {
    TutorialManager::Change().decodeLevel_1 = true;  // the guide itself is away
    Open("021");
    Seconds(1);
    std::vector<std::string> told;
    Component& listener = Panel();
    Scene()->SetTutorialNextStepCall({&listener, [&](const std::string& step) { told.push_back(step); }});

    auto tells = [&](int thing, const std::string& step, int lines = 0) {
        told.clear();
        Tap(thing);
        if (lines) HearOut(lines);
        WaitFor([&] { return !told.empty(); });
        EXPECT_EQ(told, std::vector<std::string>{step}) << thing;
        Seconds(0.5f);
    };
    auto takesFirstItem = [&](int thing, const std::string& step) {
        told.clear();
        ASSERT_TRUE(Panel().GetPckFirstOption());
        Drag(Panel().GetPckFirstOption()->Position(), Thing(thing).node->Position());
        WaitFor([&] { return !told.empty(); });
        EXPECT_EQ(told, std::vector<std::string>{step}) << thing;
        Seconds(0.5f);
    };
    tells(22, "");
    tells(38, "");
    tells(19, "", 3);
    takesFirstItem(41, "trunk");
    tells(46, "bed");
    tells(41, "");
    tells(41, "");
    tells(19, "", 3);
    takesFirstItem(28, "");
}

TEST_F(CaseTest, WhoeverHasFoundTheMapIsNotLedToIt) {
    auto isLedThere = [this](bool hasFoundIt) {
        Panel().buttons.UnlockMap(true);
        Frame();
        TutorialManager::Change().decodeLevel_map = hasFoundIt;
        Seconds(2);
        return UIPanelManager::I().CheckPanelShow(TUTORIAL_PANEL);
    };
    Open("Murder009");
    EXPECT_FALSE(isLedThere(true));
    EXPECT_TRUE(isLedThere(false));
}

}  // namespace cases
