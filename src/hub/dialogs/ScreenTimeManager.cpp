/*
 * Leads from the request for a player's identity to the phone's answer and the single reward. Init
 * keeps the completion in the session's Flow, and CheckResult takes it from there.
 */
#include "hub/dialogs/ScreenTimeManager.h"

#include "engine/store/Store.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/services/SDKManager.h"

namespace hub {

namespace {

struct Flow : Object {
    Action<> completedCall;
    bool ignore = false;
};

}  // namespace

bool ScreenTimeManager::CanPop() { return !Session::Get<Store>().Has(REWARD_KEY); }
bool ScreenTimeManager::Ignore() { return Session::Get<Flow>().ignore; }

void ScreenTimeManager::Init(Action<> completed) {
    if (!CanPop()) {
        // Once the reward is paid there is nothing to ask: the caller goes on at once and only the
        // time check follows.
        completed();
        return SDKManager::CheckScreenTime();
    }
    Session::Get<Flow>().completedCall = completed;
    // Only the exact text "1" allows closing.
    Session::Get<Flow>().ignore = SDKManager::GetOnlineParam("ScreenTimeIgnore") == "1";
    UIPanelManager::I().ShowPanel(UICommon::SCREEN_TIME_PANEL, completed);
}

void ScreenTimeManager::Attent() { UIPanelManager::I().ShowPanel(UICommon::SCREEN_TIME_ATTENT_PANEL); }

void ScreenTimeManager::CheckResult(int state) {
    // REWARD_KEY, written at the end, makes later answers stop here, so the diamonds are given
    // once.
    if (state != 1 || !CanPop()) return;
    UIPanelManager::I().HidePanel(UICommon::SCREEN_TIME_PANEL, true);
    std::exchange(Session::Get<Flow>().completedCall, {})();
    PropertyManager::GiveDiamonds(rewardNum, "screen_time");
    UIPanelManager::I().EnqueueRewardPop({IncentiveType::diamond, GoodsEnum::none, rewardNum});
    Session::Get<Store>().SetInt(REWARD_KEY, 1);
}

}  // namespace hub
