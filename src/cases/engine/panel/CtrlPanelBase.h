#pragma once
#include <memory>

#include "cases/engine/scripts/DecodeLevelBase.h"
#include "cases/engine/triggers/TriggerCtrl.h"
#include "engine/draw/Image.h"
#include "framework/player/AudioManager.h"

namespace cases {

// Base of what runs one scene with its triggers and its script: a case, an opening scene, a comic. Its owner ticks it,
// hands it the touches, and ends it with OnDestrory. Triggers and script ask it for all they need: see IJqTriggerAdapter.
class CtrlPanelBase : public IJqTriggerAdapter {
public:
    bool pause = true;
    TriggerCtrlType CtrlType = TriggerCtrlType::decode;

    // How the screen makes room for it: its scale, and how far it is moved down.
    void SetOffSet(float scale, float down) { offScale = scale, offY = down; }
    virtual void ResourcesLoadCompleted() { InitRect(), InitJqTrigger(); }
    virtual void InitRect();
    virtual void InitJqTrigger() {}
    virtual void InCtrlContent(MonoCtrlBase& view) {}  // puts it over the close-ups
    virtual void HideDeposits() {}                     // what the piggy bank doesn't take any more
    virtual void DialogFocusChanged() {}               // the next bubble of a dialogue has come
    virtual void DialogEffectEnd(const std::string& dialogKey) { TriggerCtrl.DialogEffectEnd(dialogKey); }  // all was revealed

    void OnUpdate() override;
    // The scene is gone when this returns. May be called by one of its own triggers.
    void OnDestrory() override;

    JqTrigger* GetJqTriggerByID(int id) { return GetTriggerScriptByID(id); }
    // By its id, or without one by its search key.
    JqTrigger* Find(int id, const std::string& searchKey) {
        return id > 0 ? GetTriggerScriptByID(id) : GetTriggerScriptBySearchKey(searchKey);
    }

    // ---- for its triggers and its script ----
    SceneTriggers InitTriggers(DecodeLevelBase* script) override;
    Node* This() override { return node; }
    const OrderedMap<int, Ref<HelperCtrl>>& HelpCtrlPairs() override { return helpCtrls; }
    Node* FindObjWithName(const std::string& path) override { return node->Child(path); }
    JqTrigger* GetTriggerScriptByID(int id) override;
    using IJqTriggerAdapter::GetTriggerScriptBySearchKey;
    JqTrigger* GetTriggerScriptBySearchKey(const std::string& key) override;
    Vec2 GetLayersScale() override { return node->Scale(); }
    void RefreshText(TextBlend* text, const std::string& key, Color color, float width) override;
    RoutineHandle StartCoroutine(Routine routine) override { return Run(node, std::move(routine)); }
    void FadeIn() override;
    void FadeOut() override;
    void PlaySound(SoundClip clip, bool loop, float volume) override { AudioManager::PlaySound(clip, loop, volume); }
    void StopSound(SoundClip clip) override { AudioManager::StopSound(clip); }
    void PauseSound(SoundClip clip) override { AudioManager::PauseSound(clip); }
    void ResumeSound(SoundClip clip) override { AudioManager::ResumeSound(clip); }
    void KillSound(SoundClip clip) override { AudioManager::KillSound(clip); }
    void PlayVibrate() override { AudioManager::Vibrate(); }
    const ExitDoorInfo* GetCurHintExitDoorInfo(const TipAsset& asset, const TipEntityAsset& hint) override;
    std::string GetTipsStrByTag(const std::string& tag) override;
    void OpenDecodeIncentiveVideo(JqTrigger* trigger) override;

    FIELDS(CtrlPanelBase)

protected:
    // The triggers and the script come to life, in this order; the saved state is restored in between.
    void StartTriggers(const std::string& scriptName, const std::vector<DecodeClipData>& saved);
    Node* NodeWithSearchKey(const std::string& key) override;

    float offScale = 1, offY = 0;
    cases::TriggerCtrl TriggerCtrl;
    std::shared_ptr<DecodeLevelBase> LevelBase;  // none in most cases
    OrderedMap<int, Ref<JqTrigger>> triggerPair;

private:
    OrderedMap<std::string, Ref<JqTrigger>> searchTriggerDic;
    OrderedMap<int, Ref<HelperCtrl>> helpCtrls;
    Ref<Image> fadeImg;  // covers the close-ups
};

}  // namespace cases
