/*
 * Runs two checks on each case folder that has a CtrlPanel.xml: it opens into a room and has a
 * play script, and it looks the same after a restart. The paths are relative, so the tests must
 * run from the folder that holds content and tests.
 */
#include <filesystem>

#include "../engine/panel/CaseTest.h"
#include "app/Sight.h"

namespace cases {
namespace {

std::vector<std::string> SceneCases() {
    std::vector<std::string> keys;
    for (auto& folder : std::filesystem::directory_iterator("content/cases"))
        if (exists(folder.path() / "CtrlPanel.xml")) keys.push_back(folder.path().filename());
    // Directories are listed in no fixed order.
    std::ranges::sort(keys);
    return keys;
}

class EveryCaseTest : public CaseTest, public testing::WithParamInterface<std::string> {};

// A script looks up what it needs when the scene starts; what it misses is logged, or ends the test.
TEST_P(EveryCaseTest, OpensWithItsScriptAndHasAPlayScriptThatSolvesIt) {
    StartUp::OpenCase(GetParam());
    WaitFor([this] { return InARoom(); });
    Seconds(0.5f);
    EXPECT_TRUE(std::filesystem::exists("tests/play/cases/" + GetParam() + ".play"));
}

TEST_P(EveryCaseTest, LooksAfterARestartAsItDidBefore) {
    std::vector<std::string> before;
    // The first round only records the look, and the second compares.
    for (bool again : {false, true}) {
        Open(GetParam());
        Seconds(1);
        auto look = Sight::LookOf(*Scene()->sceneRect);
        if (again) EXPECT_EQ(look, before);
        before = look;
        if (!again) StartAgain();
    }
}

INSTANTIATE_TEST_SUITE_P(Story, EveryCaseTest, testing::ValuesIn(SceneCases()), [](auto& info) { return info.param; });

}  // namespace
}  // namespace cases
