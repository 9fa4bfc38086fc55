#pragma once

// What panels of a case are told, by number. Their arguments stand where the panel acts on them.
namespace cases {

enum UICommand {
    DecodePanel_showTips = 1,  // of the inventory bar
    DecodePanel_closeTips,
    DecodePanel_openMonolog,
    DecodePanel_closeMonolog,
    DecodePanel_initPck = 6,
    DecodePanel_openDialog,
    DecodePanel_closeDialog,
    DecodePanel_refreshPck,
    DecodePanel_capture,
    DecodePanel_levelCompleted,
    DecodePanel_switchLevel,
    DecodePanel_repairMask,
    DecodePanel_ctrlContentFade,
    DecodePanel_freezeLevel,
    DecodePanel_showClue,
    DecodePanel_dramaFinish,
    DecodePanel_dramaCtrlMask,
    DecodePanel_operateReset,
    DecodePanel_showTipText,
    DecodePanel_saveProcess,
    DecodePanel_restart,
    DecodePanel_muteAllAudio,
    DecodePanel_unlockMap,
    DecodePanel_refreshTipsText,
    DecodePanel_fakeHide,
    DecodePanel_tutorialNextStep,
    DecodePanel_exit,
    DecodePanel_apGuide,
    DecodePanel_apGuide_hide,
    DecodePanel_tipMask_hide,
    DecodePanel_switchLevelInvoke,
    DecodePanel_Func_targetBtn = 34,  // answers the time display's node
    DecodePanel_TimeFree,
    DecodePanel_TipsClose,
    DecodePanel_TipsSkip,
    DecodePanel_FirstBtnRefresh,
    DecodePanel_Func_GetFirstBtn,  // answers the piggy bank's button
    DecodePanel_displaySwitchRoleBtn,

    ComicPanel_dialogEffectCall = 1,
    InterrogatePanel_reset = 1,
    InterrogatePanel_refreshPropertyText = 2,
    SortOutPanel_back_to_detail = 1,
    SortOutPanel_reset = 2,
    SortOutPanel_ap_refresh = 3,
    SortOutPanel_back_to_level = 4,
    ClueDetailPanel_refresh_UI = 1,
    ClueDetailPanel_back_to_level = 2,
    WinPanel_Coin_Refresh = 1,
    WinPanel_FirstPay_Refresh = 2,

    // The inventory bar.
    PckView_addItem = 1,
    PckView_showTips,
    PckView_closeTips,
};

// What "LosePanel" is shown with: by a wrong step, or by accusing the wrong one.
enum class LoseType { Operate = 1, Interrogate };

}  // namespace cases
