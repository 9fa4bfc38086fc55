/*
 * Takes a case from its solution or its losing move to the last screen, or back to its beginning.
 * Solving and losing both save the progress before their screen comes up; solving also records the
 * case and pays its coins first, so the win screen finds them booked. A restart unloads the case,
 * resets its record and lets the panel begin it anew.
 */
#include "cases/engine/panel/CaseEnd.h"

#include "cases/engine/panel/CaseReward.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/CaseList.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "framework/base/Common.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

void CaseEnd::LevelCompleted(bool real) {
    LevelListData& data = panel_.ListData();
    if (data.restartMark) return;  // the clock was faster
    CaseList::I().levelCompleted(data, real);
    CaseReward::I().Pay(panel_.Config());
    panel_.SaveProcess();
    Panels().HidePanel(UICommon::TIME_BUBBLE_PANEL, true);
    if (real) Run(panel_.Scene()->node, {&panel_, [this] { return WinAfterSilence(); }});  // whoever leaves meanwhile has seen enough
    else Panels().ShowPanel(UICommon::WIN_PANEL, panel_.CurLevelCommand);
}

// The panel takes no touches for as long as the wait lasts, and takes them again just before the
// win screen shows.
Routine CaseEnd::WinAfterSilence() {
    panel_.node->SetTouchable(false);
    co_await ReadingTime::I().Passes(panel_.Scene()->node);
    panel_.node->SetTouchable(true);
    Panels().ShowPanel(UICommon::WIN_PANEL, panel_.CurLevelCommand);
}

void CaseEnd::FreezeLevel() {
    panel_.CurLevelSaveData->freeze = true;
    panel_.SaveProcess();
    Panels().ShowPanel(UICommon::LOSE_PANEL, LoseType::Operate, panel_.Config().key);
}

void CaseEnd::Restart(bool winRestart, bool skipDrama) {
    LevelListData& data = panel_.ListData().Change();
    SDKManager::ShowInterstitialAds(data.index, Common::InterstitialAd_replay);
    panel_.UnLoadLevel();
    // LevelCompleted returns at once while restartMark is set, so the mark is cleared before the
    // case begins anew.
    data.completed = data.restartMark = data.skipFlag = false;
    data.timeLimitTotal = 0;
    data.ResetStartDTMark();
    data.SetStartDTMark();
    panel_.BeginAnew(skipDrama);
    CaseList::I().levelRestart(data, winRestart);
}

}  // namespace cases
