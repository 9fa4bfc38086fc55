/*
 * Checks how a player's settings file is merged into the shipped settings, and what the game shows
 * and reports when it starts. The settings tests call WithPlayerSettings on files in a temporary
 * folder and compare the resulting JSON text exactly. The others build a TestPhone, call StartGame
 * and let frames settle until a panel appears, with a limit of 600 so that a missing panel fails
 * instead of hanging.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "app/PlayerSettings.h"
#include "app/StartGame.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"
#include "platform/bridge/NativeBridge.h"
#include "testing/TestPhone.h"

namespace {

constexpr const char* SHIPPED = R"({"channel":"shop","services":{"a":"1","b":"2"}})";

TEST(PlayerSettings, AddToTheShippedOnes) {
    TestFolder folder{{"settings.json", R"({"services":{"b":"3","c":"4"}})"}};
    // Nested objects are merged key by key: "a" stays, "b" is replaced and "c" is added.
    EXPECT_EQ(WithPlayerSettings(SHIPPED, folder / "settings.json"), R"({"channel":"shop","services":{"a":"1","b":"3","c":"4"}})");
    EXPECT_EQ(WithPlayerSettings(SHIPPED, folder / "none.json"), SHIPPED);
}

TEST(PlayerSettings, WithAMistakeAreNamedAndLeftOut) {
    // Broken syntax, a wrong type, an unknown key and two roots that are no object: each gives
    // back the shipped text unchanged and logs one line that begins with the file's path.
    for (const char* text : {R"({"services":{"b" "3"}})", R"({"parameters":7})", R"({"servics":{}})", "null", "[]"}) {
        TestFolder folder{{"settings.json", text}};
        LoggedErrors errors;
        EXPECT_EQ(WithPlayerSettings(SHIPPED, folder / "settings.json"), SHIPPED);
        ASSERT_EQ(errors.lines.size(), 1u) << text;
        EXPECT_TRUE(errors.lines[0].starts_with(std::string(folder / "settings.json"))) << errors.lines[0];
    }
}

TEST(PlayerSettings, LeaveRoomForTheGame) {
    TestFolder folder{{"settings.json", R"({"safeTop":2000,"safeBottom":-5})"}};
    LoggedErrors errors;
    // Numbers out of range are not left out but brought to the nearest limit, 2000 to 200 and -5
    // to 0, with one logged line for each.
    EXPECT_EQ(WithPlayerSettings("{}", folder / "settings.json"), R"({"safeBottom":0,"safeTop":200})");
    ASSERT_EQ(errors.lines.size(), 2u);
    for (const std::string& line : errors.lines) EXPECT_TRUE(line.starts_with(std::string(folder / "settings.json"))) << line;
}

TEST(NotSavedPanel, TellsOnceThatTheGameIsNoLongerKept) {
    TestPhone phone("{}", "build/content");
    auto shown = [] { return UIPanelManager::I().CheckPanelShow("NotSavedPanel"); };
    auto play = [&] {
        for (int frame = 0; frame < 600 && !shown(); ++frame) phone.Settle();
    };
    StartGame({});
    // Runs all 600 frames here, since no panel ends the loop early.
    play();
    EXPECT_FALSE(shown());
    Session::Get<Store>().Abandon();
    play();
    EXPECT_TRUE(shown());
    UIPanelManager::I().HidePanel("NotSavedPanel");
    phone.Settle();
    EXPECT_FALSE(shown());
}

TEST(SaveDamagedPanel, TellsOnceOfEachFileThatWasSetAside) {
    TestPhone phone("{}", "build/content");
    LoggedErrors errors;
    auto startTells = [&](bool damaged) {
        // The session closes before the file is damaged, so nothing it writes on closing can
        // replace the damage. The stream is a temporary and is closed before Restart reads the
        // folder.
        phone.session.reset();
        if (damaged) std::ofstream(phone.folder / "save") << "This is no save at all, and long enough to be taken for a damaged one.";
        phone.Restart();
        StartGame({});
        for (int frame = 0; frame < 600 && !UIPanelManager::I().CheckPanelShow("NewFacePanel"); ++frame) phone.Settle();
        return UIPanelManager::I().CheckPanelShow("SaveDamagedPanel");
    };
    // The third start shows that a damaged file is not told of again, the fourth that a newly
    // damaged one is.
    for (bool damaged : {false, true, false, true}) EXPECT_EQ(startTells(damaged), damaged);
}

// However early something is reported, and whatever a case still says while it is closed.
TEST(NativeLibrary, HearsFirstAndOnceThatTheGameRuns) {
    // Static because the lambdas below become plain function pointers and so cannot capture
    // anything.
    static std::string heard;
    for (const char* caseKey : {"", "001"}) {
        heard.clear();
        TestPhone phone("{}", "build/content");
        auto& library = Session::Get<NativeBridge>();
        library.CorvaneStarted = +[] { heard += "started "; };
        library.CallNative = +[](int32_t, const void*, int32_t) {
            // Leaves a mark only if nothing was heard yet, so a call ahead of the start would give
            // "a call started ". Later calls add nothing, while a second start would.
            if (heard.empty()) heard = "a call ";
        };
        StartGame({.caseKey = caseKey});
        const char* screen = *caseKey ? "DecodePanel" : "NewFacePanel";
        for (int frame = 0; frame < 600 && !UIPanelManager::I().CheckPanelShow(screen); ++frame) phone.Settle();
        EXPECT_TRUE(UIPanelManager::I().CheckPanelShow(screen));
        // Closed before the check, so that whatever is reported on closing counts too.
        phone.session.reset();
        EXPECT_EQ(heard, "started ") << caseKey;
    }
}

}  // namespace
