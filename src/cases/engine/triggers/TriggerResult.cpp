#include "cases/engine/triggers/TriggerResult.h"

#include "cases/engine/scripts/DecodeLevelBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

bool Flag::FromText(std::string_view text) {
    value = text == "true";
    return value || text == "false";
}

// ---- calls of the case's script ----

namespace {

template <class... T>
Action<> CallTo(DecodeLevelBase* script, const Ref<JqTrigger>& trigger, const std::vector<T>&... values) {
    auto* form = dynamic_cast<IActionEvent<T...>*>(script);
    if (!form) return nullptr;
    return {script, [form, trigger, values...] { form->InvokeAction(trigger.Get(), values...); }};
}

}  // namespace

void TriggerResult::SpawnAction(DecodeLevelBase* script) {
    actionMessage = nullptr;
    if (!script || resultType != ResultType::InvokeAction) return;
    std::vector<bool> truths;
    for (Flag flag : actParamsBool) truths.push_back(flag.value);
    switch (paramType) {
        case ActionParamType::void_: actionMessage = CallTo(script, actionTrigger); break;
        case ActionParamType::bool_: actionMessage = CallTo(script, actionTrigger, truths); break;
        case ActionParamType::int_: actionMessage = CallTo(script, actionTrigger, actParamsInt); break;
        case ActionParamType::float_: actionMessage = CallTo(script, actionTrigger, actParamsFloat); break;
        case ActionParamType::string: actionMessage = CallTo(script, actionTrigger, actParamsString); break;
        case ActionParamType::Object: actionMessage = CallTo(script, actionTrigger, actParamsObject); break;
        case ActionParamType::objectArray: {
            std::vector<Value> all;
            auto add = [&](const auto& list) {
                if (!list.empty()) all.push_back(list);
            };
            add(truths), add(actParamsFloat), add(actParamsInt), add(actParamsString), add(actParamsObject);
            actionMessage = CallTo(script, actionTrigger, all);
        }
    }
}

// ---- what it does ----

void TriggerResult::Run(JqTrigger& trigger) {
    auto on = [&](const Ref<JqTrigger>& target) -> JqTrigger& { return target ? *target : trigger; };
    switch (resultType) {
        case ResultType::Animation: return on(animItem).AnimaitonOperate(animOpeType, animID, callItem.Get());
        case ResultType::ChangeSprite:
            for (auto& item : showItems) trigger.ChangeSprites(item.Get(), true);
            for (auto& item : hideItems) trigger.ChangeSprites(item.Get(), false);
            return;
        case ResultType::ChangeState: return on(stateTargetGo).ChangeStateValue(operationType, stateValue);
        case ResultType::ChangeColor: return on(colorTargetGo).ChangeColor(targetColor);
        case ResultType::AddToDragList:
            return trigger.AddToDragList(dragItem.Get(), dragLimitRect.Get(), dragChangeScale, dragItemScale, dragItemEndReset, moveCanvas);
        case ResultType::RemoveTpDragList: return trigger.RemoveDragList(noDragItem.Get());
        case ResultType::ChangePosition: return tsfItem ? tsfItem->ChangePosition(endValue, increment) : void();
        case ResultType::ChangeScale: return tsfItem ? tsfItem->ChangeScale(endValue, increment) : void();
        case ResultType::ChangeRotate: return tsfItem ? tsfItem->ChangeRotate(endValue, increment) : void();
        case ResultType::ChangeRayCast:
            on(raycastItem).ChangeRaycast(enable);
            for (auto& item : raycastItems)
                if (item) item->ChangeRaycast(enable);
            return;
        case ResultType::ChangeSibling: return on(sibingItem).ChangeSibing(sibingindex);
        case ResultType::MobileVibration: return trigger.MobileVibration(vibCount);
        case ResultType::ResetDurTimmer: return durTarItem ? durTarItem->ResetDurTimmerForce() : void();
        case ResultType::InvokeAction: return ActionMessageInvoke();
        case ResultType::ChangeLogicID: return on(logicItem).ChangeLogicID(logicid);
        case ResultType::OsseoAnimation: return AnimateSkeleton();
        case ResultType::ReturnPckItem: return trigger.ReturnPckItem();
        case ResultType::CollectPckItem: return trigger.CollectPckItem(collect_pck_item.Get());
        default:
            if (trigger.window) AskCase(*trigger.window);
    }
}

void TriggerResult::AnimateSkeleton() const {
    if (!osseo) return;
    if (osseoAnimationName.empty()) osseo->Empty();
    else if (osseoAnimationOperationType == AnimationOperationType::Stop) osseo->ClearTracks();
    else if (osseoAnimationOperationType == AnimationOperationType::Play) osseo->Play(osseoAnimationName, osseoAnimationLoop);
}

void TriggerResult::AskCase(IJqTriggerAdapter& window) const {
    switch (resultType) {
        case ResultType::PlaySound:
            switch (soundOpeType) {
                case AnimationOperationType::Play: return window.PlaySound(soundClip, soundLoop, volume);
                case AnimationOperationType::Stop: return window.StopSound(soundClip);
                case AnimationOperationType::Pause: return window.PauseSound(soundClip);
                case AnimationOperationType::Resume: return window.ResumeSound(soundClip);
                case AnimationOperationType::Kill: return window.KillSound(soundClip);
            }
            return;
        case ResultType::IncentiveVideo: return window.OpenDecodeIncentiveVideo(incentiveTrigger.Get());
        case ResultType::OpenDialog: return window.OpenDialog(dialogAsset);
        case ResultType::OpenMonolog: return monoAnchorTri ? window.OpenMonolog(monoAnchorTri.Get(), monologAsset) : void();
        case ResultType::CloseMonolog: return window.CloseMonolog();
        case ResultType::RefreshRoadBlock: return window.RefreshRoadBlocks();
        case ResultType::LevelCompleted: return window.LevelCompleted();
        case ResultType::SwitchLevels: return window.SwitchLevels(switchLevelID);
        case ResultType::PlayerComeIn: return window.PlayerComeIn(playerScale, playerDir, playerColor);
        case ResultType::ChangeDetictiveSkin: return window.ChangeDetectiveSkin(detectiveSkin);
        case ResultType::LevelFreeze: return window.LevelFreeze();
        case ResultType::DisplayCtrlFadeImg: return window.DisplayCtrlFadeImg(displayCtrlFadeImg);
        case ResultType::SwitchPlayerMove: return window.SwitchPlayerMove(PlayerCanMove, killAction);
        case ResultType::PlayerMove: return window.PlayerMove(playerMovePos, moveCb.Get(), playerMoveType);
        case ResultType::ChangePlayerScale: return window.ChangePlayerScale(changePlayerScale, changePlayerAnim);
        case ResultType::DramaFinish: return window.DramaFinish();
        case ResultType::DramaCtrlMask: return window.DramaCtrlMask(dramaShowCtrlMask);
        case ResultType::TipMark: return window.TipMark(tipMarkKey);
        case ResultType::RemoveTipMark: return window.RemoveTipMark(tipMarkKey);
        case ResultType::TipMarkStep: return window.TipMarkStep(tipID, tipStep);
        case ResultType::PlayCapture: return window.PlayCapture();
        case ResultType::PlayerAnimation: return window.PlayerAnimation(playerState, playerAnimFilpX);
        case ResultType::PlayerPosition: return window.PlayerPosition(playerPos, playerPosDir, playerPosRole);
        case ResultType::PlayerAlphaTrans: return window.PlayerAlphaTrans(playerAlphaTransDua);
        case ResultType::DeletePckItems: return window.DeletePckItems(delete_pckItems);
        case ResultType::ComicsFinish: return window.ComicFinish();
        case ResultType::CtrlContent: return window.CtrlContent(showCtrlContent);
        case ResultType::UnlockMap: return window.UnlockMap(unlockMap);
        case ResultType::DialogMarkCtrl: return window.DialogMarkCtrl(dialogMarkTrigger.Get(), dialogMarkShow);
        case ResultType::TutorialNextStep: return window.TutorialNextStep(turMark);
        case ResultType::DoorMark: return window.DoorMarkCtrl(doorMarkTrigger.Get(), doorOpen);
        case ResultType::FocusMarkHide: return window.FocusMarkHide();
        case ResultType::ChangeDoor: return window.ChangeDoor(door_entrance.Get(), door_exit.Get());
        case ResultType::ChangePass_Exit: return window.ChangePassExit(pass_exit.Get());
        case ResultType::RestartLevel: return window.RestartLevel();
        case ResultType::RefreshText:
            return window.RefreshText(refreshTextTarget.Get(), refreshTextKey, refreshTextColor, refreshTextWidth);
        case ResultType::SupportComeIn: return window.SupportComeIn(supportScale, supportDir, supportColor);
        case ResultType::UnlockMapLevelID: return window.UnlockMapLevelID(unlockMapLevelID);
        case ResultType::DisplaySwitchRoleBtn: return window.DisplaySwitchRoleBtn(displaySwitchRoleBtn);
        case ResultType::ResetTargetSeatSceneID: return window.ResetTargetSeatSceneID(resetSeatSceneIDType);
        case ResultType::ResetTipMarkStep: return window.ResetTipMarkStep(resetTipID, resetTipStep);
        case ResultType::SwitchPlayer: return window.SwitchPlayer(switchPlayerType, switchPlayerSceneID);
        case ResultType::SetTimeLimitTotal: return window.SetTimeLimitTotal(TimeLimitTotaValue);
        default: return;
    }
}

}  // namespace cases
