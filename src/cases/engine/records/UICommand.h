#pragma once

// What the case's own panel is told by its scene and its pop-ups. Their arguments stand where the panel acts on them.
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

    // The inventory bar.
    PckView_addItem = 1,
    PckView_showTips,
    PckView_closeTips,
};

}  // namespace cases
