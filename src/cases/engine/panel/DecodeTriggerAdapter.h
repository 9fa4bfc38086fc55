#pragma once
#include <memory>

#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/LevelListData.h"
#include "cases/engine/records/PckItemCommand.h"
#include "cases/engine/records/TipAsset.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "engine/draw/Image.h"

namespace cases {

class CtrlPanelBase;

// What triggers and scripts see of the case around them. It finds things in the scene, keeps what was found and marked, and
// passes everything else on to the controller that runs the scene, as a DecodeCommand.
class DecodeTriggerAdapter : public IJqTriggerAdapter {
public:
    // For a case, `args` holds [std::shared_ptr<DecodeLevelSaveData>].
    void Init(TriggerCtrlType kind, std::shared_ptr<LevelListData> listData, MonoCtrlBase* controller, const Args& args) override;
    SceneTriggers InitTriggers(DecodeLevelBase* script) override;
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
    JqTrigger* Find(int id, const std::string& searchKey) { return id > 0 ? GetTriggerScriptByID(id) : GetTriggerScriptBySearchKey(searchKey); }

    void CloseTips() override {}
    bool HintUnlock(const std::string& hintID) override;
    void ClickGoalItemHandle(JqTrigger* trigger) override;
    Vec2 GetLayersScale() override;
    std::string GetTipsStrByTag(const std::string& tag) override;

    void PlaySound(SoundClip clip, bool loop, float volume) override;
    void StopSound(SoundClip clip) override;
    void PauseSound(SoundClip clip) override;
    void ResumeSound(SoundClip clip) override;
    void KillSound(SoundClip clip) override;
    void PlayVibrate() override;

    void OpenDecodeIncentiveVideo(JqTrigger* trigger) override;
    void FadeIn() override;
    void FadeOut() override;
    void OpenDialog(std::shared_ptr<DialogAsset> asset) override;
    void OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset) override;
    void CloseMonolog() override;
    void RefreshRoadBlocks() override;
    void UsePckItem(const std::string& tag) override;
    void LevelCompleted() override;
    void SwitchLevels(int sceneID) override;
    void PlayerComeIn(float scale, SceneTargetDir direction, Color color) override;
    RoutineHandle StartCoroutine(Routine routine) override;
    void LevelFreeze() override;
    void ChangeDetectiveSkin(DetectiveSkin skin) override;
    void DisplayCtrlFadeImg(bool show) override;
    void SwitchPlayerMove(bool canMove, bool kill) override;
    void PlayerMove(Vec3 position, JqTrigger* shownOnArrival, CurTargetType type) override;
    void ChangePlayerScale(float scale, bool animate) override;
    void DramaFinish() override;
    void DramaCtrlMask(bool show) override;
    void TipMark(const std::string& key) override;
    void RemoveTipMark(const std::string& key) override;
    void TipMarkStep(const std::string& hintID, int step) override;
    void PlayCapture() override;
    void CtrlContent(bool show) override;
    void UnlockMap(bool unlock) override;
    void DialogMarkCtrl(JqTrigger* trigger, bool show) override;
    void TutorialNextStep(const std::string& value) override;
    void DoorMarkCtrl(JqTrigger* trigger, bool open) override;
    void PlayerAnimation(PlayerState state, bool mirrored) override;
    void FocusMarkHide() override;
    void ChangeDoor(JqTrigger* entrance, JqTrigger* exit) override;
    bool SuspectCollect(const std::string& key) override;
    void PlayerPosition(Vec3 position, SceneTargetDir direction, CurTargetType type) override;
    void PlayerAlphaTrans(float seconds) override;
    void ChangePassExit(JqTrigger* trigger) override;
    void DeletePckItems(const std::vector<std::string>& tags) override;
    void ComicFinish() override;
    bool PckItemCollect(const std::string& key) override;
    const ExitDoorInfo* GetCurHintExitDoorInfo(const TipAsset& asset, const TipEntityAsset& hint) override;
    void RestartLevel() override;
    void RefreshText(TextBlend* text, const std::string& key, Color color, float width) override;
    void SupportComeIn(float scale, SceneTargetDir direction, Color color) override;
    void SaveTargetSeat(TargetCtrl* target, bool isExit) override;
    void UnlockMapLevelID(const std::string& sceneID) override;
    void DisplaySwitchRoleBtn(bool show) override;
    void ResetTargetSeatSceneID(CurTargetType type) override;
    void ResetTipMarkStep(const std::string& hintID, int step) override;
    void SwitchPlayer(CurTargetType type, int sceneID) override;
    void SetTimeLimitTotal(int seconds) override;

private:
    Node* NodeWithSearchKey(const std::string& key) override;
    void Tell(int command, const Args& args = {});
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
    Ref<Image> fadeImg;                                   // covers the close-ups
};

}  // namespace cases
