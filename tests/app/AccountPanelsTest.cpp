#include <gtest/gtest.h>

#include "app/PlayScript.h"
#include "framework/modules/ModuleManager.h"
#include "helpers/TestFolder.h"
#include "platform/accounts/AccountManager.h"

namespace {

// The travel server, asked to delete the player: it fails the first time.
struct MoodyTravel : IModule {
    int asked = 0;
    void Notification(int id, const Args& args) override {
        if (id == 12) args.Get<Action<bool>>(0)(++asked > 1);
    }
};

PLAY_COMMAND("need login", "", [](const PlayWords&) {
    ModuleManager::I().AddModule(ModuleType::Travel, std::make_shared<MoodyTravel>());
    ModuleManager::I().ModuleEnter(ModuleType::Account);
    AccountManager::I().RefreshToken();
})
PLAY_COMMAND("expect player", "somebody|nobody", [](const PlayWords& words) {
    auto& account = AccountManager::I().AccountSaveData();
    std::string player = account.Token.empty() ? "nobody" : "somebody";
    if (player != words.at(0)) throw PlayFailure(words[0], player);
})

TEST(AccountPanels, LogInLogOutAndDelete) {
    TestFolder folder;
    auto script = folder.Write("account.play", R"(
case test
until TargetDetailPanel
need login
until LoginPanel
wait 0.5
tap googleBtn
wait 0.5
expect no LoginPanel
expect no NetworkTipsPanel
expect text TipsPanel/guideText "You are logged in!"
restart
until DecodePanel
need login                       # as last time, without a question
wait 0.5
expect no LoginPanel
expect event Login 1
expect player somebody

panel LogoutPanel
wait 0.5
online off
tap LogoutPanel/confirmBtn
expect NetworkTipsPanel/error
expect player somebody
online on
tap LogoutPanel/confirmBtn
expect no LogoutPanel
expect event Logout 1
expect player nobody

need login
until LoginPanel
wait 0.5
tap facebookBtn
wait 0.5
panel DeleteTravelDataPanel
wait 11
tap DeleteTravelDataPanel/confirmBtn
wait 0.1
expect text TipsPanel/guideText "That didn't work. Please try again."
expect player somebody
tap DeleteTravelDataPanel/confirmBtn
expect no DeleteTravelDataPanel
expect player nobody
)");
    EXPECT_TRUE(PlayScript(script, "build/content", folder.path).Play());
}

}  // namespace
