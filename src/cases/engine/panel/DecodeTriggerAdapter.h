#pragma once
#include <memory>

#include "cases/engine/records/DecodeCommand.h"
#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/LevelListData.h"
#include "cases/engine/records/PckItemCommand.h"
#include "cases/engine/records/TipAsset.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/TargetCtrl.h"
#include "engine/draw/Image.h"
#include "framework/player/AudioManager.h"

namespace cases {

class DecodeCtrl;

// What triggers and scripts see of the case around them. It finds things in the scene, keeps what was found and marked, and
// passes everything else on to the controller that runs the scene, as a DecodeCommand.
class DecodeTriggerAdapter : public IJqTriggerAdapter {
public:
    // For a case, `args` holds [std::shared_ptr<DecodeLevelSaveData>].
    void Init(TriggerCtrlType kind, std::shared_ptr<LevelListData> listData, MonoCtrlBase* controller, const Args& args) override;
    SceneTriggers InitTriggers(DecodeLevelBase* script) override;
    // Those that were found, and all once the piggy bank takes none any more.
    void HideDeposits();
    void Dispose() override;
    bool IsDecode() const { return CtrlType == TriggerCtrlType::decode && LevelSaveData && mono; }

    // Whatever a finger drags returns to where it belongs.
    void LetGo();
    // For the save: what is on its way into the inventory counts as arrived.
    void FinishFlights(std::vector<DecodeClipData>& triggers);

    Node* This() override { return mono ? mono->node : nullptr; }
    const OrderedMap<int, Ref<HelperCtrl>>& HelpCtrlPairs() override { return helpCtrls; }
    cases::PlayerCtrl* playerCtrl() override;
    cases::SupportCtrl* supportCtrl() override;
    TargetCtrl* targetCtrl() override;
    TargetSeatInfo* GetSeatInfo(CurTargetType type) override;
    Node* FindObjWithName(const std::string& path) override { return mono ? mono->node->Child(path) : nullptr; }
    using IJqTriggerAdapter::GetTriggerScriptBySearchKey;
    JqTrigger* GetTriggerScriptBySearchKey(const std::string& key) override;
    JqTrigger* GetTriggerScriptByID(int id) override;
    // By its id, or without one by its search key.
    JqTrigger* Find(int id, const std::string& searchKey) {
        return id > 0 ? GetTriggerScriptByID(id) : GetTriggerScriptBySearchKey(searchKey);
    }

    void CloseTips() override {}
    bool HintUnlock(const std::string& hintID) override;
    void ClickGoalItemHandle(JqTrigger* trigger) override;
    Vec2 GetLayersScale() override;
    std::string GetTipsStrByTag(const std::string& tag) override;

    void PlaySound(SoundClip clip, bool loop, float volume) override { AudioManager::PlaySound(clip, loop, volume); }
    void StopSound(SoundClip clip) override { AudioManager::StopSound(clip); }
    void PauseSound(SoundClip clip) override { AudioManager::PauseSound(clip); }
    void ResumeSound(SoundClip clip) override { AudioManager::ResumeSound(clip); }
    void KillSound(SoundClip clip) override { AudioManager::KillSound(clip); }
    void PlayVibrate() override { AudioManager::Vibrate(); }

    void OpenDecodeIncentiveVideo(JqTrigger* trigger) override;
    void FadeIn() override;
    void FadeOut() override;
    void OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset) override;
    void UsePckItem(const std::string& tag) override;
    RoutineHandle StartCoroutine(Routine routine) override;
    void TipMark(const std::string& key) override;
    void RemoveTipMark(const std::string& key) override;
    void TipMarkStep(const std::string& hintID, int step) override;
    bool SuspectCollect(const std::string& key) override;
    void DeletePckItems(const std::vector<std::string>& tags) override;
    bool PckItemCollect(const std::string& key) override;
    const ExitDoorInfo* GetCurHintExitDoorInfo(const TipAsset& asset, const TipEntityAsset& hint) override;
    void RefreshText(TextBlend* text, const std::string& key, Color color, float width) override;
    void UnlockMapLevelID(const std::string& sceneID) override;
    void ResetTargetSeatSceneID(CurTargetType type) override;
    void ResetTipMarkStep(const std::string& hintID, int step) override;
    void SetTimeLimitTotal(int seconds) override;

    // ---- passed on to the controller that runs the scene ----
    void PlayCapture() override { Tell(DecodeCtrl_Capture); }
    void LevelCompleted() override { Tell(DecodeCtrl_levelFinish); }
    void SwitchLevels(int sceneID) override { Tell(DecodeCtrl_switchLevel, {sceneID}); }
    void OpenDialog(std::shared_ptr<DialogAsset> asset) override;
    void CloseMonolog() override;
    void RefreshRoadBlocks() override { Tell(DecodeCtrl_refreshRoadBlock); }
    void PlayerComeIn(float scale, SceneTargetDir direction, Color color) override {
        Tell(DecodeCtrl_detectiveComeIn, {scale, direction, color});
    }
    void LevelFreeze() override { Tell(DecodeCtrl_freezeLevel); }
    void ChangeDetectiveSkin(DetectiveSkin skin) override { Tell(DecoceCtrl_detectiveSkin, {skin}); }
    void DisplayCtrlFadeImg(bool show) override { Tell(DecoceCtrl_ctrlMask, {show}); }
    void SwitchPlayerMove(bool canMove, bool kill) override { Tell(DecodeCtrl_detectivePause, {canMove, kill}); }
    void PlayerMove(Vec3 position, JqTrigger* shownOnArrival, CurTargetType type) override {
        Tell(DecodeCtrl_targetMove, {position, shownOnArrival, type});
    }
    void ChangePlayerScale(float scale, bool animate) override { Tell(DecodeCtrl_detectiveScale, {scale, animate}); }
    void DramaFinish() override { Tell(DecodeCtrl_dramaFinish); }
    void DramaCtrlMask(bool show) override { Tell(DecodeCtrl_dramaCtrlMask, {show}); }
    void CtrlContent(bool show) override { Tell(DecodeCtrl_showCtrlContent, {show}); }
    void UnlockMap(bool unlock) override { Tell(DecodeCtrl_unlockMap, {unlock}); }
    void DialogMarkCtrl(JqTrigger* trigger, bool show) override { Tell(DecodeCtrl_dialogMarkCtrl, {trigger, show}); }
    void TutorialNextStep(const std::string& value) override { Tell(DecodeCtrl_TutorialNextStep, {value}); }
    void DoorMarkCtrl(JqTrigger* trigger, bool open) override { Tell(DecodeCtrl_openDoor, {trigger, open}); }
    void PlayerAnimation(PlayerState state, bool mirrored) override { Tell(DecodeCtrl_PlayerAnimation, {state, mirrored}); }
    void FocusMarkHide() override { Tell(DecodeCtrl_focusMarkHide); }
    void ChangeDoor(JqTrigger* entrance, JqTrigger* exit) override { Tell(DecodeCtrl_changeDoor, {entrance, exit}); }
    void PlayerPosition(Vec3 position, SceneTargetDir direction, CurTargetType type) override {
        Tell(DecodeCtrl_playerPosition, {position, direction, type});
    }
    void PlayerAlphaTrans(float seconds) override { Tell(DecodeCtrl_playerAlphaTrans, {seconds}); }
    void ChangePassExit(JqTrigger* trigger) override { Tell(DecodeCtrl_changePassExit, {trigger}); }
    void ComicFinish() override { Tell(DecodeCtrl_comicFinish); }
    void RestartLevel() override { Tell(DecodeCtrl_restart); }
    void SupportComeIn(float scale, SceneTargetDir direction, Color color) override {
        Tell(DecodeCtrl_supportComeIn, {scale, direction, color});
    }
    void SaveTargetSeat(TargetCtrl* target, bool isExit) override { Tell(DecodeCtrl_saveTargetSeat, {target, isExit}); }
    void DisplaySwitchRoleBtn(bool show) override { Tell(DecodeCtrl_displaySwitchRoleBtn, {show}); }
    void SwitchPlayer(CurTargetType type, int sceneID) override { Tell(DecodeCtrl_switchPlayer, {type, sceneID}); }

private:
    Node* NodeWithSearchKey(const std::string& key) override;
    DecodeCtrl* Case() const;  // none for opening scenes and comics
    void Tell(int command, const Args& args = {});
    // What is said would cover what comes or goes just now, and waits for it.
    RoutineHandle Say(Action<> say);
    void TakeDeposit(JqTrigger& trigger);
    void TakeSuspect(const std::shared_ptr<MonologAsset>& asset);
    std::shared_ptr<PckItemCommand> ItemCommand(PckItemCtrlType change, PckItemType type, const std::string& tag) const;
    void RememberPlace(JqTrigger& trigger);

    Ref<MonoCtrlBase> mono;
    TriggerCtrlType CtrlType = TriggerCtrlType::decode;
    OrderedMap<int, Ref<JqTrigger>> triggerPair;
    OrderedMap<std::string, Ref<JqTrigger>> searchTriggerDic;
    OrderedMap<int, Ref<HelperCtrl>> helpCtrls;
    std::shared_ptr<DecodeLevelSaveData> LevelSaveData;
    std::shared_ptr<cases::LevelListData> LevelListData;  // only of a case
    OrderedMap<int, DecodeClipData> placeBeforeFlight_;   // by trigger, of what returns to the scene
    RoutineHandle thought_;                               // that waits to be opened
    Ref<Image> fadeImg;                                   // covers the close-ups
};

}  // namespace cases
