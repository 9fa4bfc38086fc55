#pragma once
#include <string>
#include <vector>

#include "cases/engine/records/DialogAsset.h"
#include "cases/engine/records/TriggerEnums.h"
#include "cases/engine/scripts/HelperCtrl.h"
#include "engine/motion/Routine.h"

class TextBlend;

namespace cases {

class DecodeLevelBase;
class JqTrigger;
class PlayerCtrl;
class SupportCtrl;
class TargetCtrl;
struct ExitDoorInfo;
struct LevelListData;
struct TargetSeatInfo;
struct TipAsset;
struct TipEntityAsset;

// The triggers of a scene, inactive ones included, in drawing order.
struct SceneTriggers {
    std::vector<Ref<JqTrigger>> all;
    OrderedMap<std::string, Ref<JqTrigger>> focus;  // close-ups by their key
};

// All that triggers and case scripts may ask of the case around them. Without an answer an operation returns nothing, and
// one that a kind of case doesn't have does nothing.
class IJqTriggerAdapter : public Object {
public:
    // ---- set-up, by the controller that runs the scene ----
    virtual SceneTriggers InitTriggers(DecodeLevelBase* script) = 0;
    virtual void Init(TriggerCtrlType kind, std::shared_ptr<LevelListData> listData, MonoCtrlBase* controller, const Args& args) = 0;

    // ---- what there is in the scene ----
    virtual Node* This() = 0;
    virtual const OrderedMap<int, Ref<HelperCtrl>>& HelpCtrlPairs() = 0;
    virtual PlayerCtrl* playerCtrl() = 0;
    virtual SupportCtrl* supportCtrl() = 0;
    virtual TargetCtrl* targetCtrl() = 0;
    virtual TargetSeatInfo* GetSeatInfo(CurTargetType type) = 0;
    virtual Node* FindObjWithName(const std::string& path) = 0;
    virtual JqTrigger* GetTriggerScriptBySearchKey(const std::string& key) = 0;
    // A component beside that trigger.
    template <class T>
    T* GetTriggerScriptBySearchKey(const std::string& key) {
        Node* found = NodeWithSearchKey(key);
        return found ? found->Get<T>() : nullptr;
    }
    // The group, each of its objects as that type (see EngineObject::As); empty when there is no such group.
    template <class T>
    std::vector<T> GetObjInHelpCtrl(const std::string& key, int id) {
        auto* helper = HelpCtrlPairs().Get(id);
        std::vector<T> all;
        if (const Entity* group = helper && *helper ? (*helper)->GetEntity(key) : nullptr)
            for (const EngineObject& object : group->paramMonoObj) all.push_back(object.As<T>());
        return all;
    }

    // ---- items and hints ----
    virtual void CloseTips() = 0;
    virtual bool HintUnlock(const std::string& hintID) = 0;
    virtual void ClickGoalItemHandle(JqTrigger* trigger) = 0;
    virtual Vec2 GetLayersScale() = 0;
    virtual std::string GetTipsStrByTag(const std::string& tag) = 0;
    virtual JqTrigger* GetTriggerScriptByID(int id) = 0;

    // ---- sound ----
    virtual void PlaySound(SoundClip clip, bool loop, float volume) = 0;
    virtual void StopSound(SoundClip clip) = 0;
    virtual void PauseSound(SoundClip clip) = 0;
    virtual void ResumeSound(SoundClip clip) = 0;
    virtual void KillSound(SoundClip clip) = 0;
    virtual void PlayVibrate() = 0;

    // ---- the case ----
    virtual void Dispose() = 0;
    virtual void OpenDecodeIncentiveVideo(JqTrigger* trigger) = 0;
    virtual void FadeIn() = 0;  // the scene is uncovered
    virtual void FadeOut() = 0;
    virtual void OpenDialog(std::shared_ptr<DialogAsset> asset) = 0;
    virtual void OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset) = 0;
    virtual void CloseMonolog() = 0;
    virtual void RefreshRoadBlocks() = 0;
    virtual void UsePckItem(const std::string& tag) = 0;
    virtual void LevelCompleted() = 0;
    virtual void SwitchLevels(int sceneID) = 0;
    virtual void PlayerComeIn(float scale, SceneTargetDir direction, Color color) = 0;
    virtual RoutineHandle StartCoroutine(Routine routine) = 0;  // ends with the case
    virtual void LevelFreeze() = 0;
    virtual void ChangeDetectiveSkin(DetectiveSkin skin) = 0;
    virtual void DisplayCtrlFadeImg(bool show) = 0;
    virtual void SwitchPlayerMove(bool canMove, bool kill) = 0;
    virtual void PlayerMove(Vec3 position, JqTrigger* shownOnArrival, CurTargetType type) = 0;
    virtual void ChangePlayerScale(float scale, bool animate) = 0;
    virtual void DramaFinish() = 0;
    virtual void DramaCtrlMask(bool show) = 0;
    virtual void TipMark(const std::string& key) = 0;
    virtual void RemoveTipMark(const std::string& key) = 0;
    virtual void TipMarkStep(const std::string& hintID, int step) = 0;
    virtual void PlayCapture() = 0;
    virtual void CtrlContent(bool show) = 0;
    virtual void UnlockMap(bool unlock) = 0;
    virtual void DialogMarkCtrl(JqTrigger* trigger, bool show) = 0;
    virtual void TutorialNextStep(const std::string& value) = 0;
    virtual void DoorMarkCtrl(JqTrigger* trigger, bool open) = 0;
    virtual void PlayerAnimation(PlayerState state, bool mirrored) = 0;
    virtual void FocusMarkHide() = 0;
    virtual void ChangeDoor(JqTrigger* entrance, JqTrigger* exit) = 0;
    virtual bool SuspectCollect(const std::string& key) = 0;
    virtual void PlayerPosition(Vec3 position, SceneTargetDir direction, CurTargetType type) = 0;
    virtual void PlayerAlphaTrans(float seconds) = 0;
    virtual void ChangePassExit(JqTrigger* trigger) = 0;
    virtual void DeletePckItems(const std::vector<std::string>& tags) = 0;
    virtual void ComicFinish() = 0;
    virtual bool PckItemCollect(const std::string& key) = 0;
    virtual const ExitDoorInfo* GetCurHintExitDoorInfo(const TipAsset& asset, const TipEntityAsset& hint) = 0;
    virtual void RestartLevel() = 0;
    virtual void RefreshText(TextBlend* text, const std::string& key, Color color, float width) = 0;
    virtual void SupportComeIn(float scale, SceneTargetDir direction, Color color) = 0;
    virtual void SaveTargetSeat(TargetCtrl* target, bool isExit) = 0;
    virtual void UnlockMapLevelID(const std::string& sceneID) = 0;
    virtual void DisplaySwitchRoleBtn(bool show) = 0;
    virtual void ResetTargetSeatSceneID(CurTargetType type) = 0;
    virtual void ResetTipMarkStep(const std::string& hintID, int step) = 0;
    virtual void SwitchPlayer(CurTargetType type, int sceneID) = 0;
    virtual void SetTimeLimitTotal(int seconds) = 0;

protected:
    virtual Node* NodeWithSearchKey(const std::string& key) = 0;
};

}  // namespace cases
