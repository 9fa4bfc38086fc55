#pragma once
#include <memory>
#include <string>
#include <vector>

#include "cases/engine/records/DialogAsset.h"
#include "cases/engine/records/TriggerEnums.h"
#include "cases/engine/scripts/EngineObject.h"
#include "engine/base/Action.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/sound/SoundClip.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

class DecodeLevelBase;
class JqTrigger;

// A truth in an authored list.
struct Flag {
    bool value = false;
    std::string ToText() const { return value ? "true" : "false"; }
    bool FromText(std::string_view text);
};

// One step that a fired event performs. `resultType` says which; it reads only the fields under its name. A target that
// is left out is the trigger that fires, unless it says otherwise.
struct TriggerResult {
    std::string descript;  // the author's note
    ResultType resultType = ResultType::Animation;

    // Animation: plays, stops ... the node's trigger animation with that number. `callItem` is shown when it ends.
    Optional<JqTrigger> animItem, callItem;
    AnimationOperationType animOpeType = AnimationOperationType::Play;
    int animID = 0;
    // ChangeSprite
    std::vector<Ref<JqTrigger>> showItems, hideItems;
    // ChangeState
    Optional<JqTrigger> stateTargetGo;
    OperationType operationType = OperationType::Set;
    int stateValue = 0;
    // ChangeColor
    Optional<JqTrigger> colorTargetGo;
    Color targetColor{0, 0, 0, 0};
    // AddToDragList: `dragItem` follows the finger until its release, inside `dragLimitRect`.
    Optional<JqTrigger> dragItem, dragLimitRect;
    bool dragChangeScale = false;
    float dragItemScale = 1;
    bool dragItemEndReset = false, moveCanvas = false;
    // RemoveTpDragList
    Optional<JqTrigger> noDragItem;
    // ChangePosition, ChangeScale, ChangeRotate: nothing without `tsfItem`.
    Optional<JqTrigger> tsfItem;
    Vec3 endValue{1, 1, 1};
    bool increment = false;
    // ChangeRayCast
    Optional<JqTrigger> raycastItem;
    std::vector<Ref<JqTrigger>> raycastItems;
    bool enable = false;
    // PlaySound
    SoundClip soundClip;
    AnimationOperationType soundOpeType = AnimationOperationType::Play;
    bool soundLoop = false;
    float volume = 1;
    // ChangeSibling: -1 is in front of all.
    Optional<JqTrigger> sibingItem;
    int sibingindex = -1;
    // MobileVibration
    int vibCount = 1;
    // ResetDurTimmer, IncentiveVideo
    Optional<JqTrigger> durTarItem, incentiveTrigger;
    // InvokeAction: calls the case's script with `actionTrigger` and the list that `paramType` names.
    Optional<JqTrigger> actionTrigger;
    ActionParamType paramType = ActionParamType::void_;
    std::vector<int> actParamsInt;
    std::vector<Flag> actParamsBool;
    std::vector<float> actParamsFloat;
    std::vector<std::string> actParamsString;
    std::vector<EngineObject> actParamsObject;
    // ChangeLogicID: 0 is the next clause.
    Optional<JqTrigger> logicItem;
    int logicid = 0;
    // OpenDialog, OpenMonolog
    std::shared_ptr<DialogAsset> dialogAsset;
    std::shared_ptr<MonologAsset> monologAsset;
    Optional<JqTrigger> monoAnchorTri;
    // OsseoAnimation
    Optional<Skeleton> osseo;
    AnimationOperationType osseoAnimationOperationType = AnimationOperationType::Play;
    std::string osseoAnimationName;
    bool osseoAnimationLoop = true;
    // PlayerComeIn
    float playerScale = 0.9f;
    Color playerColor;
    SceneTargetDir playerDir = SceneTargetDir::Down;
    // ChangeDetictiveSkin, SwitchLevels, DisplayCtrlFadeImg
    DetectiveSkin detectiveSkin = DetectiveSkin::normal;
    int switchLevelID = -1;
    bool displayCtrlFadeImg = false;
    // SwitchPlayerMove
    bool PlayerCanMove = false, killAction = false;
    // PlayerMove: `moveCb` is shown on arrival.
    Vec3 playerMovePos;
    CurTargetType playerMoveType = CurTargetType::Player;
    Optional<JqTrigger> moveCb;
    // ChangePlayerScale, DramaCtrlMask
    float changePlayerScale = 1;
    bool changePlayerAnim = true, dramaShowCtrlMask = true;
    // TipMark, RemoveTipMark; TipMarkStep
    std::string tipMarkKey, tipID;
    int tipStep = 0;
    // CtrlContent, UnlockMap
    bool showCtrlContent = true, unlockMap = true;
    // DialogMarkCtrl
    Optional<JqTrigger> dialogMarkTrigger;
    bool dialogMarkShow = false;
    // TutorialNextStep
    std::string turMark;
    // DoorMark
    Optional<JqTrigger> doorMarkTrigger;
    bool doorOpen = false;
    // PlayerAnimation
    PlayerState playerState = PlayerState::dance;
    bool playerAnimFilpX = false;
    // ChangeDoor, ChangePass_Exit
    Optional<JqTrigger> door_entrance, door_exit, pass_exit;
    // PlayerPosition, PlayerAlphaTrans
    Vec3 playerPos;
    CurTargetType playerPosRole = CurTargetType::None;
    SceneTargetDir playerPosDir = SceneTargetDir::Down;
    float playerAlphaTransDua = 1;
    // CollectPckItem, DeletePckItems
    Optional<JqTrigger> collect_pck_item;
    std::vector<std::string> delete_pckItems;
    // RefreshText
    Optional<TextBlend> refreshTextTarget;
    std::string refreshTextKey;
    Color refreshTextColor;
    float refreshTextWidth = 0;
    // SupportComeIn
    float supportScale = 1;
    Color supportColor;
    SceneTargetDir supportDir = SceneTargetDir::Down;
    // UnlockMapLevelID, DisplaySwitchRoleBtn, ResetTargetSeatSceneID, ResetTipMarkStep, SwitchPlayer, SetTimeLimitTotal
    std::string unlockMapLevelID;
    bool displaySwitchRoleBtn = true;
    CurTargetType resetSeatSceneIDType = CurTargetType::Player;
    std::string resetTipID;
    int resetTipStep = 0;
    CurTargetType switchPlayerType = CurTargetType::Player;
    int switchPlayerSceneID = -1;
    int TimeLimitTotaValue = 0;

    // ---- while the case runs ----
    Action<> actionMessage;  // the script's answer to it; none when the script has no such form
    void SpawnAction(DecodeLevelBase* script);
    void ActionMessageInvoke() const { actionMessage(); }
    void Run(JqTrigger& trigger);

private:
    void AnimateSkeleton() const;
    void AskCase(class IJqTriggerAdapter& window) const;

public:
    static constexpr std::string_view NAMED_BY = "resultType";
    FIELDS(TriggerResult, descript, resultType, animItem, callItem, animOpeType, animID, showItems, hideItems, stateTargetGo, operationType,
           stateValue, colorTargetGo, targetColor, dragItem, dragLimitRect, dragChangeScale, dragItemScale, dragItemEndReset, moveCanvas,
           noDragItem, tsfItem, endValue, increment, raycastItem, raycastItems, enable, soundClip, soundOpeType, soundLoop, volume,
           sibingItem, sibingindex, vibCount, durTarItem, incentiveTrigger, actionTrigger, paramType, actParamsInt, actParamsBool,
           actParamsFloat, actParamsString, actParamsObject, logicItem, logicid, dialogAsset, monologAsset, monoAnchorTri, osseo,
           osseoAnimationOperationType, osseoAnimationName, osseoAnimationLoop, playerScale, playerColor, playerDir, detectiveSkin,
           switchLevelID, displayCtrlFadeImg, PlayerCanMove, killAction, playerMovePos, playerMoveType, moveCb, changePlayerScale,
           changePlayerAnim, dramaShowCtrlMask, tipMarkKey, tipID, tipStep, showCtrlContent, unlockMap, dialogMarkTrigger, dialogMarkShow,
           turMark, doorMarkTrigger, doorOpen, playerState, playerAnimFilpX, door_entrance, door_exit, pass_exit, playerPos, playerPosRole,
           playerPosDir, playerAlphaTransDua, collect_pck_item, delete_pckItems, refreshTextTarget, refreshTextKey, refreshTextColor,
           refreshTextWidth, supportScale, supportColor, supportDir, unlockMapLevelID, displaySwitchRoleBtn, resetSeatSceneIDType,
           resetTipID, resetTipStep, switchPlayerType, switchPlayerSceneID, TimeLimitTotaValue)
};

}  // namespace cases
