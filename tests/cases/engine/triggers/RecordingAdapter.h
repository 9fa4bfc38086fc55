#pragma once
#include <fmt/format.h>

#include "cases/engine/records/DecodeClipData.h"
#include "cases/engine/scripts/DecodeLevelBase.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/scene/FieldText.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Plays the case around a scene: finds its triggers, and notes in `said` what they ask for.
class RecordingAdapter : public IJqTriggerAdapter {
public:
    explicit RecordingAdapter(Node& scene) : scene_(scene) {
        for (HelperCtrl* helper : scene.AllInTree<HelperCtrl>()) {
            helper->Init({});
            helpers_[helper->ID] = helper;
        }
    }

    std::vector<std::string> said;
    std::string Said() {
        std::string all = fmt::format("{}", fmt::join(said, "; "));
        said.clear();
        return all;
    }
    std::vector<std::string> items, suspects, hints;  // what the player has

    SceneTriggers InitTriggers(DecodeLevelBase* script) override {
        SceneTriggers triggers;
        for (JqTrigger* trigger : scene_.AllInTree<JqTrigger>()) {
            trigger->SetWindow(this, script);
            byId_[trigger->id] = trigger;
            if (trigger->canSearch) byKey_[trigger->searchKey] = trigger;
            if (trigger->focus) triggers.focus[trigger->focusKey] = trigger;
            triggers.all.push_back(trigger);
        }
        return triggers;
    }
    void Init(TriggerCtrlType, std::shared_ptr<LevelListData>, MonoCtrlBase*, const Args&) override {}
    Node* This() override { return &scene_; }
    const OrderedMap<int, Ref<HelperCtrl>>& HelpCtrlPairs() override { return helpers_; }
    PlayerCtrl* playerCtrl() override { return nullptr; }
    SupportCtrl* supportCtrl() override { return nullptr; }
    TargetCtrl* targetCtrl() override { return nullptr; }
    TargetSeatInfo* GetSeatInfo(CurTargetType) override { return nullptr; }
    Node* FindObjWithName(const std::string& path) override { return scene_.Child(path); }
    JqTrigger* GetTriggerScriptBySearchKey(const std::string& key) override { return Find(byKey_, key); }
    JqTrigger* GetTriggerScriptByID(int id) override { return id > 0 ? Find(byId_, id) : nullptr; }

    bool HintUnlock(const std::string& hintID) override { return Has(hints, hintID); }
    bool SuspectCollect(const std::string& key) override { return Has(suspects, key); }
    bool PckItemCollect(const std::string& key) override { return Has(items, key); }
    void ClickGoalItemHandle(JqTrigger* trigger) override {
        items.push_back(trigger->itemTag);
        Note("ClickGoalItemHandle", trigger);
    }

    Vec2 GetLayersScale() override { return {1, 1}; }
    std::string GetTipsStrByTag(const std::string&) override { return ""; }
    RoutineHandle StartCoroutine(Routine routine) override { return Run(&scene_, std::move(routine)); }
    const ExitDoorInfo* GetCurHintExitDoorInfo(const TipAsset&, const TipEntityAsset&) override { return nullptr; }

    void CloseTips() override { Note("CloseTips"); }
    void PlaySound(SoundClip clip, bool loop, float volume) override { Note("PlaySound", clip, loop, volume); }
    void StopSound(SoundClip clip) override { Note("StopSound", clip); }
    void PauseSound(SoundClip clip) override { Note("PauseSound", clip); }
    void ResumeSound(SoundClip clip) override { Note("ResumeSound", clip); }
    void KillSound(SoundClip clip) override { Note("KillSound", clip); }
    void PlayVibrate() override { Note("PlayVibrate"); }
    void Dispose() override { Note("Dispose"); }
    void OpenDecodeIncentiveVideo(JqTrigger* trigger) override { Note("OpenDecodeIncentiveVideo", trigger); }
    void FadeIn() override { Note("FadeIn"); }
    void FadeOut() override { Note("FadeOut"); }
    void OpenDialog(std::shared_ptr<DialogAsset> asset) override { Note("OpenDialog", asset->key, asset->dialogs.size()); }
    void OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset) override { Note("OpenMonolog", anchor, asset->keys); }
    void CloseMonolog() override { Note("CloseMonolog"); }
    void RefreshRoadBlocks() override { Note("RefreshRoadBlocks"); }
    void UsePckItem(const std::string& tag) override { Note("UsePckItem", tag); }
    void LevelCompleted() override { Note("LevelCompleted"); }
    void SwitchLevels(int sceneID) override { Note("SwitchLevels", sceneID); }
    void PlayerComeIn(float scale, SceneTargetDir direction, Color color) override { Note("PlayerComeIn", scale, direction, color); }
    void LevelFreeze() override { Note("LevelFreeze"); }
    void ChangeDetectiveSkin(DetectiveSkin skin) override { Note("ChangeDetectiveSkin", skin); }
    void DisplayCtrlFadeImg(bool show) override { Note("DisplayCtrlFadeImg", show); }
    void SwitchPlayerMove(bool canMove, bool kill) override { Note("SwitchPlayerMove", canMove, kill); }
    void PlayerMove(Vec3 position, JqTrigger* shownOnArrival, CurTargetType type) override {
        Note("PlayerMove", position, shownOnArrival, type);
    }
    void ChangePlayerScale(float scale, bool animate) override { Note("ChangePlayerScale", scale, animate); }
    void DramaFinish() override { Note("DramaFinish"); }
    void DramaCtrlMask(bool show) override { Note("DramaCtrlMask", show); }
    void TipMark(const std::string& key) override { Note("TipMark", key); }
    void RemoveTipMark(const std::string& key) override { Note("RemoveTipMark", key); }
    void TipMarkStep(const std::string& hintID, int step) override { Note("TipMarkStep", hintID, step); }
    void PlayCapture() override { Note("PlayCapture"); }
    void CtrlContent(bool show) override { Note("CtrlContent", show); }
    void UnlockMap(bool unlock) override { Note("UnlockMap", unlock); }
    void DialogMarkCtrl(JqTrigger* trigger, bool show) override { Note("DialogMarkCtrl", trigger, show); }
    void TutorialNextStep(const std::string& value) override { Note("TutorialNextStep", value); }
    void DoorMarkCtrl(JqTrigger* trigger, bool open) override { Note("DoorMarkCtrl", trigger, open); }
    void PlayerAnimation(PlayerState state, bool mirrored) override { Note("PlayerAnimation", state, mirrored); }
    void FocusMarkHide() override { Note("FocusMarkHide"); }
    void ChangeDoor(JqTrigger* entrance, JqTrigger* exit) override { Note("ChangeDoor", entrance, exit); }
    void PlayerPosition(Vec3 position, SceneTargetDir direction, CurTargetType type) override {
        Note("PlayerPosition", position, direction, type);
    }
    void PlayerAlphaTrans(float seconds) override { Note("PlayerAlphaTrans", seconds); }
    void ChangePassExit(JqTrigger* trigger) override { Note("ChangePassExit", trigger); }
    void DeletePckItems(const std::vector<std::string>& tags) override { Note("DeletePckItems", tags); }
    void ComicFinish() override { Note("ComicFinish"); }
    void RestartLevel() override { Note("RestartLevel"); }
    void RefreshText(TextBlend* text, const std::string& key, Color color, float width) override {
        Note("RefreshText", text, key, color, width);
    }
    void SupportComeIn(float scale, SceneTargetDir direction, Color color) override { Note("SupportComeIn", scale, direction, color); }
    void SaveTargetSeat(TargetCtrl*, bool isExit) override { Note("SaveTargetSeat", isExit); }
    void UnlockMapLevelID(const std::string& sceneID) override { Note("UnlockMapLevelID", sceneID); }
    void DisplaySwitchRoleBtn(bool show) override { Note("DisplaySwitchRoleBtn", show); }
    void ResetTargetSeatSceneID(CurTargetType type) override { Note("ResetTargetSeatSceneID", type); }
    void ResetTipMarkStep(const std::string& hintID, int step) override { Note("ResetTipMarkStep", hintID, step); }
    void SwitchPlayer(CurTargetType type, int sceneID) override { Note("SwitchPlayer", type, sceneID); }
    void SetTimeLimitTotal(int seconds) override { Note("SetTimeLimitTotal", seconds); }

private:
    Node* NodeWithSearchKey(const std::string& key) override {
        JqTrigger* trigger = GetTriggerScriptBySearchKey(key);
        return trigger ? trigger->node : nullptr;
    }
    template <class Map, class Key>
    static JqTrigger* Find(Map& map, const Key& key) {
        auto* found = map.Get(key);
        return found ? found->Get() : nullptr;
    }
    static bool Has(const std::vector<std::string>& list, const std::string& one) {
        return std::find(list.begin(), list.end(), one) != list.end();
    }

    template <class T>
    static std::string Text(const T& value) {
        if constexpr (std::is_pointer_v<T>) return value ? value->node->Name() : "none";
        else if constexpr (std::is_enum_v<T>) return std::string(TypeOf<T>().EnumNameOf(static_cast<int64_t>(value)));
        else if constexpr (std::is_same_v<T, Color>) return WriteColor(value);
        else if constexpr (std::is_same_v<T, Vec3>) return fmt::format("({}, {})", value.x, value.y);
        else if constexpr (std::is_same_v<T, SoundClip>) return value.Name();
        else if constexpr (std::is_same_v<T, std::vector<std::string>>) return fmt::format("[{}]", fmt::join(value, ", "));
        else return fmt::format("{}", value);
    }
    template <class... T>
    void Note(const char* operation, const T&... arguments) {
        std::string text = operation;
        ((text += " " + Text(arguments)), ...);
        said.push_back(text);
    }

    Node& scene_;
    OrderedMap<int, Ref<JqTrigger>> byId_;
    OrderedMap<std::string, Ref<JqTrigger>> byKey_;
    OrderedMap<int, Ref<HelperCtrl>> helpers_;
};

}  // namespace cases
