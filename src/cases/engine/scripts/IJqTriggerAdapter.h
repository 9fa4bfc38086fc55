#pragma once
#include <string>
#include <vector>

#include "cases/engine/records/DialogAsset.h"
#include "cases/engine/records/TriggerEnums.h"
#include "cases/engine/scripts/HelperCtrl.h"
#include "engine/motion/Routine.h"

class TextBlend;

namespace cases {

class Consequences;
class DecodeLevelBase;
class JqTrigger;
class PlayerCtrl;
class SupportCtrl;
class TargetCtrl;
struct ExitDoorInfo;
struct TargetSeatInfo;
struct TipAsset;
struct TipEntityAsset;

// The triggers of a scene, inactive ones included, in drawing order.
struct SceneTriggers {
    std::vector<Ref<JqTrigger>> all;
    OrderedMap<std::string, Ref<JqTrigger>> focus;  // close-ups by their key
};

// All that triggers and case scripts may ask of what runs their scene: a case, an opening scene or a comic. What one of
// these doesn't have does nothing, and answers nothing.
class IJqTriggerAdapter : public MonoCtrlBase {
public:
    // ---- what there is in the scene ----
    virtual SceneTriggers InitTriggers(DecodeLevelBase* script) { return {}; }
    virtual Node* This() { return nullptr; }
    virtual const OrderedMap<int, Ref<HelperCtrl>>& HelpCtrlPairs();
    virtual Node* FindObjWithName(const std::string& path) { return nullptr; }
    virtual JqTrigger* GetTriggerScriptByID(int id) { return nullptr; }
    virtual JqTrigger* GetTriggerScriptBySearchKey(const std::string& key) { return nullptr; }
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
    virtual Vec2 GetLayersScale() { return {1, 1}; }
    virtual void RefreshText(TextBlend* text, const std::string& key, Color color, float width) {}
    virtual RoutineHandle StartCoroutine(Routine routine) { return {}; }  // ends with the scene
    virtual void FadeIn() {}                                              // the close-ups are uncovered
    virtual void FadeOut() {}

    // ---- sound ----
    virtual void PlaySound(SoundClip clip, bool loop, float volume) {}
    virtual void StopSound(SoundClip clip) {}
    virtual void PauseSound(SoundClip clip) {}
    virtual void ResumeSound(SoundClip clip) {}
    virtual void KillSound(SoundClip clip) {}
    virtual void PlayVibrate() {}

    // ---- the detective and the second figure ----
    virtual cases::PlayerCtrl* playerCtrl() { return nullptr; }
    virtual cases::SupportCtrl* supportCtrl() { return nullptr; }
    virtual TargetCtrl* targetCtrl() { return nullptr; }  // the one that the player moves
    virtual TargetSeatInfo* GetSeatInfo(CurTargetType type) { return nullptr; }
    virtual void PlayerComeIn(float scale, SceneTargetDir direction, Color color) {}
    virtual void SupportComeIn(float scale, SceneTargetDir direction, Color color) {}
    virtual void PlayerMove(Vec3 position, JqTrigger* shownOnArrival, CurTargetType type) {}
    virtual void PlayerPosition(Vec3 position, SceneTargetDir direction, CurTargetType type) {}
    // Whom the player has sent stops when he may not walk; with `kill` also whom a trigger has sent.
    virtual void SwitchPlayerMove(bool canMove, bool kill) {}
    virtual void BringIntoView(const JqTrigger& trigger) {}  // its room, with a figure that is there
    virtual void ReopenCloseUp() {}                          // as the game was closed; without the old thought that it opens with
    virtual void Arrived(JqTrigger* thing) {}                // the one that the player moves; opens the thing's close-up, if it has one
    virtual void PlayerAnimation(PlayerState state, bool mirrored) {}
    virtual void PlayerAlphaTrans(float seconds) {}
    virtual void ChangePlayerScale(float scale, bool animate) {}
    virtual void ChangeDetectiveSkin(DetectiveSkin skin) {}
    virtual void SwitchPlayer(CurTargetType type, int sceneID) {}
    virtual void DisplaySwitchRoleBtn(bool show) {}
    virtual void SaveTargetSeat(TargetCtrl* target, bool isExit) {}
    virtual void ResetTargetSeatSceneID(CurTargetType type) {}

    // ---- rooms ----
    virtual void SwitchLevels(int sceneID) {}
    virtual void ChangeDoor(JqTrigger* entrance, JqTrigger* exit) {}
    virtual void ChangePassExit(JqTrigger* trigger) {}
    virtual void DoorMarkCtrl(JqTrigger* trigger, bool open) {}
    virtual void RefreshRoadBlocks() {}
    virtual void UnlockMap(bool unlock) {}
    virtual void UnlockMapLevelID(const std::string& sceneID) {}

    // ---- talk ----
    virtual void OpenDialog(std::shared_ptr<DialogAsset> asset) {}
    virtual void OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset) {}
    virtual void CloseMonolog() {}
    virtual void DialogMarkCtrl(JqTrigger* trigger, bool show) {}

    // ---- finds ----
    virtual void ClickGoalItemHandle(JqTrigger* trigger) {}
    virtual bool PckItemCollect(const std::string& key) { return false; }
    virtual bool SuspectCollect(const std::string& key) { return false; }
    virtual void UsePckItem(const std::string& tag) {}
    virtual void DeletePckItems(const std::vector<std::string>& tags) {}
    virtual void PlayCapture() {}
    virtual Consequences* OfDrop() const { return nullptr; }  // while an item that was dropped takes effect

    // ---- hints ----
    virtual bool HintUnlock(const std::string& hintID) { return false; }
    virtual void TipMark(const std::string& key) {}
    virtual void RemoveTipMark(const std::string& key) {}
    virtual void TipMarkStep(const std::string& hintID, int step) {}
    virtual void ResetTipMarkStep(const std::string& hintID, int step) {}
    virtual const ExitDoorInfo* GetCurHintExitDoorInfo(const TipAsset& asset, const TipEntityAsset& hint) { return nullptr; }
    virtual std::string GetTipsStrByTag(const std::string& tag) { return ""; }
    virtual void CloseTips() {}
    virtual void FocusMarkHide() {}

    // ---- how it goes on ----
    virtual void LevelCompleted() {}
    virtual void LevelFreeze() {}
    virtual void RestartLevel() {}
    virtual void SetTimeLimitTotal(int seconds) {}
    virtual void DisplayCtrlFadeImg(bool show) {}  // uncovers the close-ups, or covers them
    virtual void CtrlContent(bool show, bool takesTouches) {}
    virtual void DramaFinish() {}
    virtual void DramaCtrlMask(bool show) {}
    virtual void ComicFinish() {}
    virtual void TutorialNextStep(const std::string& value) {}
    virtual void OpenDecodeIncentiveVideo(JqTrigger* trigger) {}

    FIELDS(IJqTriggerAdapter)

protected:
    virtual Node* NodeWithSearchKey(const std::string& key) { return nullptr; }
};

// How a script holds it: once the scene has ended, whatever is still asked for does nothing.
class SceneWindow {
public:
    SceneWindow& operator=(IJqTriggerAdapter* window) {
        window_ = window;
        return *this;
    }
    IJqTriggerAdapter* Get() const;
    IJqTriggerAdapter* operator->() const { return Get(); }
    IJqTriggerAdapter& operator*() const { return *Get(); }

private:
    Ref<IJqTriggerAdapter> window_;
};

}  // namespace cases
