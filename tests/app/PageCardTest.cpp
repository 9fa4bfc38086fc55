/*
 * Opens a PageCard through each of four SDK calls and checks its title, then closes it with the
 * back key, okBtn or closeBtn. The settings command turns a word of the script into the matching
 * call, and the script fails at the first expectation that doesn't hold.
 */
#include <gtest/gtest.h>

#include "app/PlayScript.h"
#include "engine/base/Session.h"
#include "helpers/TestFolder.h"
#include "platform/services/SDKManager.h"

namespace {

PLAY_COMMAND("settings", "privacy|terms|rate|share", [](const PlayWords& words) {
    // The at() throws on an empty list of words, so the plain words[0] in the lines below can't
    // read past its end.
    if (words.at(0) == "privacy") SDKManager::PrivatePolicy();
    if (words[0] == "terms") SDKManager::TermsOfService();
    if (words[0] == "rate") SDKManager::Rate(SDKManager::Rate_External);
    if (words[0] == "share") SDKManager::Share();
})

TEST(PageCard, SaysWhatAPhoneWouldShow) {
    TestFolder folder;
    auto script = folder.Write("pages.play", R"(
fresh
wait 6
settings privacy
wait 0.1
expect text PageCard/title "Privacy"
tap 540 100                      # nothing of the game behind it
expect PageCard
key back
expect no PageCard
settings terms
wait 0.1
expect text PageCard/title "Terms of use"
tap okBtn
settings rate
wait 0.1
expect text PageCard/title "Thank you!"
tap PageCard/closeBtn
settings share
wait 0.1
expect text PageCard/title "A picture for friends"
tap okBtn
wait 0.1
expect no PageCard
)");
    EXPECT_TRUE(PlayScript(script, "build/content", folder.path).Play());
}

}  // namespace
