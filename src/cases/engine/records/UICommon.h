#pragma once

#include "doors/TutorialPanel.h"

// The panels of a case by their names.
namespace cases::UICommon {

constexpr const char *MULTI_REWARD_PANEL = "MultiRewardPanel", *INTERROGATE_PANEL = "InterrogatePanel", *COMIC_PANEL = "ComicPanel",
                     *TIME_LIMIT_PANEL = "TimeLimitPanel", *TIME_OUT_PANEL = "TimeOutPanel", *TIME_FREE_PANEL = "TimeFreePanel",
                     *TIME_BUBBLE_PANEL = "TimeBubblePanel", *DECODE_SUBLEVEL_PANEL = "SubLevelPanel", *DECODE_PANEL = "DecodePanel",
                     *CLUE_RESULT_PANEL = "ClueResultPanel", *CLUE_SORTOUT_PANEL = "ClueSortOutPanel",
                     *DECODE_SUSPECT_DETAIL_PANEL = "SuspectDetailPanel", *DECODE_TARGET_CLUE_DETAIL_PANEL = "TargetClueDetailPanel",
                     *MULTI_TARGET_DETAIL_PANEL = "MultiTargetDetailPanel", *DECODE_TARGET_DETAIL_PANEL = "TargetDetailPanel",
                     *CLUE_READY_PANEL = "ClueReadyPanel", *LOSE_PANEL = "LosePanel", *CLUE_PANEL = "CluePanel", *SKIP_PANEL = "SkipPanel";

// They leave with the case.
constexpr const char* DECODE_EXIT_PANELS[] = {MULTI_REWARD_PANEL,
                                              INTERROGATE_PANEL,
                                              COMIC_PANEL,
                                              TIME_LIMIT_PANEL,
                                              TIME_OUT_PANEL,
                                              TIME_FREE_PANEL,
                                              TIME_BUBBLE_PANEL,
                                              DECODE_SUBLEVEL_PANEL,
                                              DECODE_PANEL,
                                              CLUE_RESULT_PANEL,
                                              CLUE_SORTOUT_PANEL,
                                              DECODE_SUSPECT_DETAIL_PANEL,
                                              DECODE_TARGET_CLUE_DETAIL_PANEL,
                                              MULTI_TARGET_DETAIL_PANEL,
                                              DECODE_TARGET_DETAIL_PANEL,
                                              CLUE_READY_PANEL,
                                              LOSE_PANEL,
                                              CLUE_PANEL,
                                              SKIP_PANEL};

// Before and after a case.
constexpr const char *WIN_PANEL = "WinPanel", *DECODE_PAUSE_PANEL = "DecodePausePanel", *DECODE_RESTART_PANEL = "DecodeRestartPanel",
                     *FREEZE_PANEL = "FreezePanel", *LEVEL_PANEL = "LevelPanel", *MURDER_UNLOCK_PANEL = "MurderUnlockPanel",
                     *BOX_REWARD_PANEL = "BoxRewardPanel", *FIRST_GUIDE_PANEL = "FirstGuidePanel",
                     *FIRST_CONFIRM_PANEL = "FirstConfirmPanel", *FIRST_ANIMATION_PANEL = "FirstAnimationPanel",
                     *NO_MORE_LEVEL_PANEL = "NoMoreLevelPanel";

// Those go when a case begins, these when it ends or begins anew.
constexpr const char* ENTER_PANELS[] = {FREEZE_PANEL, FIRST_GUIDE_PANEL, FIRST_CONFIRM_PANEL,
                                        "PassPanel",  "PassRewardPanel", "PassTipsPanel"};
constexpr const char* EXIT_PANELS[] = {TUTORIAL_PANEL.name,  WIN_PANEL,        DECODE_PAUSE_PANEL,
                                       DECODE_RESTART_PANEL, BOX_REWARD_PANEL, FIRST_ANIMATION_PANEL};

}  // namespace cases::UICommon
