/*
 * Turns module messages into panel work: entering shows the chat's panel with its command, and the
 * other messages are passed on as notifications to the panels that listen.
 */
#include "cases/chat/TAVGModule.h"

#include "cases/chat/TAVGCommon.h"
#include "cases/engine/records/DecodeLevelCommand.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

void TAVGModule::Init() {
    On(MSG_TAVG_enter, {this, [](std::shared_ptr<DecodeLevelCommand> command) { UIPanelManager::I().ShowPanel(TAVG_PANEL, command); }});
    On(MSG_TAVG_fakeHide, {this, [] { UIPanelManager::I().Notification(TAVGEvent::Main_fake_hide); }});
    // The flag arrives in TAVGPanel::ReStart as afterTheEnd.
    On(MSG_TAVG_restart, {this, [](bool fromWinPanel) { UIPanelManager::I().Notification(TAVGEvent::Main_Replay, fromWinPanel); }});
    On(MSG_PROFIT_REFRESH, {this, [] { UIPanelManager::I().Notification(WinPanel_Coin_Refresh); }});
}

void TAVGModule::Exit() {
    // Hiding goes by this list alone, so a new chat panel has to be added here too.
    for (const char* panel : {TAVG_PANEL.name, TAVG_FINISH_PANEL.name, TAVG_SKIP_PANEL.name, TAVG_IMAGE_PANEL.name})
        UIPanelManager::I().HidePanel(panel, true, true);
}

MODULE(Tavg, TAVGModule)

}  // namespace cases
