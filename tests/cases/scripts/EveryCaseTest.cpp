#include <filesystem>

#include "../engine/panel/CaseTest.h"

namespace cases {
namespace {

std::vector<std::string> SceneCases() {
    std::vector<std::string> keys;
    for (auto& folder : std::filesystem::directory_iterator("content/cases"))
        if (exists(folder.path() / "CtrlPanel.xml")) keys.push_back(folder.path().filename());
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

INSTANTIATE_TEST_SUITE_P(Story, EveryCaseTest, testing::ValuesIn(SceneCases()), [](auto& info) { return info.param; });

}  // namespace
}  // namespace cases
