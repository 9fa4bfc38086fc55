#pragma once
#include <memory>
#include <optional>
#include <string>

#include "doors/StorePanels.h"
#include "doors/TutorialPanel.h"
#include "framework/panels/UICommon.h"

class Node;

// The panels of a case and their messages. What the case's own panel is told stands in UICommand.h.
namespace cases {

struct ClueResultData;
struct DecodeLevelCommand;
struct DecodeLevelSaveData;
struct DecodeTipInfo;
struct InterrogateAsset;
struct InterrogateCommand;
struct LevelConfigAssetData;
struct LevelListData;
struct LevelRewardData;
struct MultiTargetAsset;
struct PckItemCommand;

// By a wrong step, or by accusing the wrong one.
enum class LoseType { Operate = 1, Interrogate };

namespace UICommon {

using namespace ::UICommon;

using Command = std::shared_ptr<DecodeLevelCommand>;
using Config = std::shared_ptr<LevelConfigAssetData>;
using ListData = std::shared_ptr<LevelListData>;
using Progress = std::shared_ptr<DecodeLevelSaveData>;
using Murder = std::shared_ptr<const InterrogateAsset>;

// ---- in a case ----
constexpr Panel<Command> DECODE_PANEL{"DecodePanel"};
constexpr Panel<Command, Progress, std::shared_ptr<DecodeTipInfo>> DECODE_SUBLEVEL_PANEL{"SubLevelPanel"};
constexpr Panel<Config, Action<>> DECODE_TARGET_DETAIL_PANEL{"TargetDetailPanel"};  // called when it closes
constexpr Panel<Config, Progress, std::shared_ptr<const MultiTargetAsset>> MULTI_TARGET_DETAIL_PANEL{"MultiTargetDetailPanel"};
constexpr Panel<Config, std::shared_ptr<PckItemCommand>, Node*> CLUE_PANEL{"CluePanel"};  // where the clue flies to
constexpr Panel<ListData> SKIP_PANEL{"SkipPanel"};
constexpr Panel<LoseType, std::string> LOSE_PANEL{"LosePanel"};  // the case's key
constexpr Panel<std::string> COMIC_PANEL{"ComicPanel"};          // the chapter's key

// ---- against the clock ----
constexpr Panel<Action<>> TIME_LIMIT_PANEL{"TimeLimitPanel"};  // called when it closes
constexpr Panel<float> TIME_BUBBLE_PANEL{"TimeBubblePanel"};   // the height at which it floats
constexpr Panel<> TIME_OUT_PANEL{"TimeOutPanel"}, TIME_FREE_PANEL{"TimeFreePanel"};

// ---- a murder ----
constexpr Panel<Config, Progress, Murder> DECODE_SUSPECT_DETAIL_PANEL{"SuspectDetailPanel"};
constexpr Panel<Config, Progress, Murder, Command> DECODE_TARGET_CLUE_DETAIL_PANEL{"TargetClueDetailPanel"};
constexpr Panel<Config, Progress, Murder, std::string, Command> CLUE_SORTOUT_PANEL{"ClueSortOutPanel"};  // with the question's key
constexpr Panel<Config, Progress, Murder, Command> CLUE_READY_PANEL{"ClueReadyPanel"};
constexpr Panel<InterrogateCommand> CLUE_SORT_PANEL{"ClueSortPanel"};
constexpr Panel<ClueResultData> CLUE_RESULT_PANEL{"ClueResultPanel"};
constexpr Panel<InterrogateCommand> INTERROGATE_PANEL{"InterrogatePanel"};
constexpr Panel<int> MULTI_REWARD_PANEL{"MultiRewardPanel"};  // the case's number

// ---- before and after a case ----
constexpr Panel<Command> WIN_PANEL{"WinPanel"};
constexpr Panel<std::optional<bool>> DECODE_PAUSE_PANEL{"DecodePausePanel"};           // false: it is there at once
constexpr Panel<Action<>> DECODE_RESTART_PANEL{"DecodeRestartPanel"};                  // what restarts, unless it is the running case
constexpr Panel<ListData, Action<>> FREEZE_PANEL{"FreezePanel"};                       // what follows a watched video
constexpr Panel<LevelRewardData, Action<>, float> BOX_REWARD_PANEL{"BoxRewardPanel"};  // called when it closes; an advert's height
constexpr Panel<> MURDER_UNLOCK_PANEL{"MurderUnlockPanel"}, NO_MORE_LEVEL_PANEL{"NoMoreLevelPanel"};

// ---- the piggy bank ----
constexpr Panel<bool, float> FIRST_GUIDE_PANEL{"FirstGuidePanel"};  // whether it is inside a case, and how much higher it stands
constexpr Panel<> FIRST_CONFIRM_PANEL{"FirstConfirmPanel"};
constexpr Panel<Node*> FIRST_ANIMATION_PANEL{"FirstAnimationPanel"};  // where the deposit was found

// They leave with the case.
constexpr AnyPanel DECODE_EXIT_PANELS[] = {MULTI_REWARD_PANEL,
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
// Those go when a case begins, these when it ends or begins anew.
constexpr AnyPanel ENTER_PANELS[] = {FREEZE_PANEL, FIRST_GUIDE_PANEL, FIRST_CONFIRM_PANEL, PASS_PANEL, PASS_REWARD_PANEL, PASS_TIPS_PANEL};
constexpr AnyPanel EXIT_PANELS[] = {TUTORIAL_PANEL,       WIN_PANEL,        DECODE_PAUSE_PANEL,
                                    DECODE_RESTART_PANEL, BOX_REWARD_PANEL, FIRST_ANIMATION_PANEL};

}  // namespace UICommon

constexpr PanelMessage<void()> InterrogatePanel_reset{UICommon::INTERROGATE_PANEL, 1};
constexpr PanelMessage<void()> InterrogatePanel_refreshPropertyText{UICommon::INTERROGATE_PANEL, 2};
constexpr PanelMessage<void()> SortOutPanel_back_to_detail{UICommon::CLUE_SORTOUT_PANEL, 1};
constexpr PanelMessage<void()> SortOutPanel_reset{UICommon::CLUE_SORTOUT_PANEL, 2};
constexpr PanelMessage<void()> SortOutPanel_ap_refresh{UICommon::CLUE_SORTOUT_PANEL, 3};
constexpr PanelMessage<void()> SortOutPanel_back_to_level{UICommon::CLUE_SORTOUT_PANEL, 4};
constexpr PanelMessage<void()> ClueDetailPanel_refresh_UI{UICommon::DECODE_TARGET_CLUE_DETAIL_PANEL, 1};
constexpr PanelMessage<void()> ClueDetailPanel_back_to_level{UICommon::DECODE_TARGET_CLUE_DETAIL_PANEL, 2};
constexpr PanelMessage<void()> WinPanel_Coin_Refresh{UICommon::WIN_PANEL, 1};
constexpr PanelMessage<void()> WinPanel_FirstPay_Refresh{UICommon::WIN_PANEL, 2};

}  // namespace cases
