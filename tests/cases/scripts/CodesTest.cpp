/*
 * Plays the number pads and the wheeled chest of several cases, tapping keys as a player would and
 * reading back what the nodes look like. LookAt brings up a close-up directly through its trigger
 * instead of walking there, and At hands out a node of the current scene, which must exist. The
 * chest's code isn't written down here: it is worked out from the drawings of the clues.
 */
#include <fstream>
#include <regex>

#include "../engine/panel/CaseTest.h"
#include "app/Sight.h"

namespace cases {
namespace {

class CodesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Scene()->node->FindBelow(name); }
    void LookAt(const std::string& view) {
        Seconds(1);
        At(view).Get<JqTrigger>()->ShowItem();
        At(view).Get<JqTrigger>()->CheckAction_OnFocusShow();
        Scene()->DisplayCtrlFadeImg(true);
        Seconds(0.5f);
    }
    bool Shows(const std::string& node, const std::string& digit) {
        auto look = Sight::LookOf(At(node));
        return std::ranges::count(look, digit) + std::ranges::count(look, "round_" + digit) > 0;
    }
};

struct Pad {
    const char *key, *view, *keys, *display, *clear;
};

TEST_F(CodesTest, EachKeyOfAPadTypesTheDigitOnIt) {
    for (const Pad& pad : {Pad{"026", "phoneView", "key", "display", nullptr},
                           {"045", "padView", "doorKey", "display", "doorClear"},
                           {"045", "safeView", "safeKey", "digit1", "safeClear"},
                           {"050", "boxView", "key", "digit1", "clearKey"},
                           {"Murder008", "cabinetView", "key", "display", "clear"}}) {
        Open(pad.key);
        LookAt(pad.view);
        // At would dereference null in a scene without such a node, so this lookup goes straight
        // to FindBelow and is tested.
        if (Node* cover = Scene()->node->FindBelow("dead")) cover->SetActive(false);
        for (char digit = '1'; digit <= '9'; ++digit) {
            std::string key = pad.keys + std::string{digit};
            Tap(At(key).Position());
            EXPECT_TRUE(Shows(key, {digit}) && Shows(pad.display, {digit})) << pad.key << " " << key;
            // Clearing after each digit keeps the display from filling up before 9 is typed.
            if (pad.clear) Tap(At(pad.clear).Position());
            else if (digit == '5') Seconds(2);  // a wrong number, which vanishes
        }
    }
}

// From the top, or the left.
std::vector<std::string> IconsIn(const std::string& drawing, const char* along) {
    std::ifstream file("content/art/case039/" + drawing + ".svg");
    std::string text(std::istreambuf_iterator<char>(file), {});
    std::regex icon("<icon name=\"([^\"]+)\".* " + std::string(along) + "=\"(\\d+)\"");
    std::map<int, std::string> placed;
    // The map orders the icons by coordinate, whatever their order in the file; of two at the same
    // coordinate only the later stays.
    for (std::sregex_iterator at(text.begin(), text.end(), icon), end; at != end; ++at) placed[std::stoi((*at)[2])] = (*at)[1];
    std::vector<std::string> names;
    for (auto& [place, name] : placed) names.push_back(name);
    return names;
}

// Each clue shows a part of the code, and begins with what the last one ends with.
TEST_F(CodesTest, ThePiratesChestOpensToWhatHisCluesShow) {
    std::vector<std::string> code, faces = IconsIn("faces", "y");
    for (const char* clue : {"arm", "flag", "scrap"}) {
        // The icon that two clues share would otherwise count twice: seven icons in three clues
        // make a code of five.
        if (!code.empty()) code.pop_back();
        std::ranges::copy(IconsIn(clue, "x"), std::back_inserter(code));
    }
    ASSERT_EQ(code.size(), 5u);
    ASSERT_EQ(faces.size(), 6u);
    Open("039");
    UIPanelManager::I().Notification(DecodePanel_switchLevelInvoke, 2);
    LookAt("chestView");
    for (size_t wheel = 0; wheel < code.size(); ++wheel) {
        EXPECT_FALSE(At("opened").IsActive());
        // Counted from the back: the last of the six faces needs no tap, the first needs five.
        auto turns = std::find(faces.rbegin(), faces.rend(), code[wheel]) - faces.rbegin();  // the lowest shows first
        while (turns-- > 0) Tap(At("Mima_" + std::to_string(wheel + 1)).Parent()->Position()), Seconds(0.2f);
    }
    EXPECT_TRUE(At("opened").IsActive());
}

}  // namespace
}  // namespace cases
