/*
 * Checks in a running game that the parts of a settings row change sides with the direction of the
 * language.
 */
#include <gtest/gtest.h>

#include "engine/scene/Node.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/WholeStory.h"

namespace hub {
namespace {

TEST(Settings, ARowIsMirroredWhileItsLanguageRunsFromTheRight) {
    WholeStory game;
    game.Start({});
    auto placeOf = [](const char* part) {
        return UIPanelManager::I().Live("SettingPanel")->node->FindBelow("musicBtn")->FindBelow(part)->WorldRect().Center().x;
    };
    game.Play("panel SettingPanel \n wait 0.5");
    for (const char* part : {"disc", "label", "sign"}) {
        float fromTheLeft = placeOf(part);
        game.Play("language Arabic \n hide panel SettingPanel \n panel SettingPanel \n wait 0.5");
        // Mirrored about the middle of a screen 1080 wide: a centre at 300 moves to 780. German
        // must bring it back while the panel stays open.
        EXPECT_NEAR(placeOf(part), 1080 - fromTheLeft, 0.5f) << part;
        game.Play("language German");
        EXPECT_NEAR(placeOf(part), fromTheLeft, 0.5f) << part;
    }
}

}  // namespace
}  // namespace hub
