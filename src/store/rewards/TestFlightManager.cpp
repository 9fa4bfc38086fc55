#include "store/rewards/TestFlightManager.h"

#include <algorithm>

#include "doors/LvCommon.h"
#include "doors/Main.h"
#include "doors/StorePanels.h"
#include "engine/base/Clock.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/UserManager.h"
#include "store/rewards/Campaign.h"

namespace store {

void TestFlightManager::Init() { config = ReadCampaign<TestFlightConfig>("IOSTestflight_OnlinePara"); }

bool TestFlightManager::Enable() const {
    if (!config || !config->switch_on || std::ranges::count(record->clickIDS, config->id)) return false;
    if (config->showType != FOR_EVERYONE && config->showType != (UserManager::OldUser() ? FOR_OLD_PLAYERS : FOR_NEW_PLAYERS)) return false;
    TimeSpan played = Session::Get<Clock>().Now() - UserManager::UserData().GetDTMark();
    return played.TotalHours() >= config->hour && std::ssize(ModuleManager::I().Invoke(MSG_LvCommon_CompletedLevels)) >= config->offset;
}

bool TestFlightManager::ShowPanel() {
    if (!Enable() || std::ranges::count(record->popIDS, config->id)) return false;
    UIPanelManager::I().EnqueuePanelPop(TEST_FLIGHT_PANEL);
    record.Change().popIDS.push_back(config->id);
    return true;
}

void TestFlightManager::TestFlightClick() {
    if (!config || std::ranges::count(record->clickIDS, config->id)) return;
    record.Change().clickIDS.push_back(config->id);
    ModuleManager::I().Notification(MSG_Main_TestFlightBtn);
}

}  // namespace store
