/*
 * Records what triggers ask of the case around them, as one line of text. It gathers the triggers
 * below its node into the lists that the trigger controller works with, answers what the player
 * has from three public vectors that a test can fill, and notes other calls through Note().
 * Reading with Said() also empties the record, so a check sees what came since the check before
 * it.
 */
#pragma once
#include <fmt/format.h>

#include "cases/engine/scripts/DecodeLevelBase.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/scene/FieldText.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Stands in for the case around a scene: finds its triggers, and notes what their events set off, in order. What each result
// does is played in a real case: see ResultsTest.cpp.
class RecordingAdapter : public IJqTriggerAdapter {
public:
    std::vector<std::string> items, suspects, hints;  // what the player has
    std::string Said() { return std::exchange(said_, {}); }

    Node* This() override { return node; }
    // Gives every trigger its window before the controller gets the list. Where two triggers share
    // an id or a focusKey, the later one takes the place in the lookup, while `all` keeps both.
    SceneTriggers InitTriggers(DecodeLevelBase* script) override {
        SceneTriggers triggers;
        for (JqTrigger* trigger : node->AllInTree<JqTrigger>()) {
            trigger->SetWindow(this, script);
            byId_[trigger->id] = trigger;
            if (trigger->focus) triggers.focus[trigger->focusKey] = trigger;
            triggers.all.push_back(trigger);
        }
        return triggers;
    }
    JqTrigger* GetTriggerScriptByID(int id) override {
        auto* found = byId_.Get(id);
        return found ? found->Get() : nullptr;
    }

    bool HintUnlock(const std::string& hintID) override { return std::ranges::count(hints, hintID) > 0; }
    bool SuspectCollect(const std::string& key) override { return std::ranges::count(suspects, key) > 0; }
    bool PckItemCollect(const std::string& key) override { return std::ranges::count(items, key) > 0; }
    // From here on PckItemCollect answers true for this tag, since both use `items`.
    void ClickGoalItemHandle(JqTrigger* trigger) override {
        items.push_back(trigger->itemTag);
        Note("ClickGoalItemHandle " + trigger->node->Name());
    }

    void PlaySound(SoundClip clip, bool, float) override { Note("PlaySound " + clip.Name()); }
    void OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset) override {
        Note(fmt::format("OpenMonolog {} {}", anchor->node->Name(), fmt::join(asset->keys, " ")));
    }
    void TipMark(const std::string& key) override { Note("TipMark " + key); }
    void CloseMonolog() override { Note("CloseMonolog"); }
    void PlayCapture() override { Note("PlayCapture"); }
    void PlayerComeIn(float, SceneTargetDir, Color) override { Note("PlayerComeIn"); }
    void DramaFinish() override { Note("DramaFinish"); }
    void ComicFinish() override { Note("ComicFinish"); }
    void LevelCompleted() override { Note("LevelCompleted"); }

    FIELDS(RecordingAdapter)

private:
    // The separator stands only between entries, so a single note equals its bare text.
    void Note(const std::string& what) { said_ += (said_.empty() ? "" : "; ") + what; }

    std::string said_;
    OrderedMap<int, Ref<JqTrigger>> byId_;
};

}  // namespace cases
