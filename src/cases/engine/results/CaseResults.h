#pragma once
#include "cases/engine/scripts/EngineObject.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "engine/base/Action.h"

// What results ask of the case around their scene: talk, finds, hints, its end.
namespace cases::results {

// ---- talk ----

struct OpenDialog : TriggerResult {
    std::shared_ptr<DialogAsset> dialogAsset;
    void Ask(IJqTriggerAdapter& window) override { window.OpenDialog(dialogAsset); }
    bool ChangesWords() const override { return true; }
    void Recover(JqTrigger& trigger) override {
        if (dialogAsset && trigger.AwaitsEndOf(dialogAsset->key)) Run(trigger);
    }
    RESULT(OpenDialog, dialogAsset)
};

// A bubble at a thing or a figure: it speaks, or thinks.
struct OpenMonolog : TriggerResult {
    std::shared_ptr<MonologAsset> monologAsset;
    Optional<JqTrigger> monoAnchorTri;
    void Run(JqTrigger& trigger) override {
        TriggerResult::Run(trigger);
        ReadingTime::I().ComesToMind(trigger, monoAnchorTri.Get());
    }
    void Ask(IJqTriggerAdapter& window) override {
        if (monoAnchorTri) window.OpenMonolog(monoAnchorTri.Get(), monologAsset);
    }
    bool ChangesWords() const override { return true; }
    void Recover(JqTrigger& trigger) override {
        if (trigger.LastWords() == this) Run(trigger);
    }
    RESULT(OpenMonolog, monologAsset, monoAnchorTri)
};

struct CloseMonolog : TriggerResult {
    void Ask(IJqTriggerAdapter& window) override { window.CloseMonolog(); }
    bool ChangesWords() const override { return true; }
    RESULT(CloseMonolog)
};

// The sign at somebody who has something to say.
struct DialogMarkCtrl : TriggerResult {
    Optional<JqTrigger> dialogMarkTrigger;
    bool dialogMarkShow = false;
    void Ask(IJqTriggerAdapter& window) override { window.DialogMarkCtrl(dialogMarkTrigger.Get(), dialogMarkShow); }
    void Recover(JqTrigger& trigger) override {
        if (!dialogMarkShow) Run(trigger);  // a room that starts shows it again
    }
    RESULT(DialogMarkCtrl, dialogMarkTrigger, dialogMarkShow)
};

// ---- finds ----

// Takes it, as a tap does.
struct CollectPckItem : TriggerResult {
    Optional<JqTrigger> collect_pck_item;
    void Run(JqTrigger& trigger) override { trigger.CollectPckItem(collect_pck_item.Get()); }
    RESULT(CollectPckItem, collect_pck_item)
};

struct DeletePckItems : TriggerResult {
    std::vector<std::string> delete_pckItems;
    void Ask(IJqTriggerAdapter& window) override { window.DeletePckItems(delete_pckItems); }
    RESULT(DeletePckItems, delete_pckItems)
};

// The item that was dropped isn't used up.
struct ReturnPckItem : TriggerResult {
    void Run(JqTrigger& trigger) override { trigger.ReturnPckItem(); }
    bool GivesItemBack() const override { return true; }
    RESULT(ReturnPckItem)
};

// The flash with which a find is photographed.
struct PlayCapture : TriggerResult {
    void Ask(IJqTriggerAdapter& window) override { window.PlayCapture(); }
    RESULT(PlayCapture)
};

// ---- hints ----

// Notes that something has happened; hints go by that.
struct TipMark : TriggerResult {
    std::string tipMarkKey;
    void Ask(IJqTriggerAdapter& window) override { window.TipMark(tipMarkKey); }
    RESULT(TipMark, tipMarkKey)
};

struct RemoveTipMark : TriggerResult {
    std::string tipMarkKey;
    void Ask(IJqTriggerAdapter& window) override { window.RemoveTipMark(tipMarkKey); }
    RESULT(RemoveTipMark, tipMarkKey)
};

// That step of the hint is done.
struct TipMarkStep : TriggerResult {
    std::string tipID;
    int tipStep = 0;
    void Ask(IJqTriggerAdapter& window) override { window.TipMarkStep(tipID, tipStep); }
    RESULT(TipMarkStep, tipID, tipStep)
};

// The hint begins again at that step.
struct ResetTipMarkStep : TriggerResult {
    std::string resetTipID;
    int resetTipStep = 0;
    void Ask(IJqTriggerAdapter& window) override { window.ResetTipMarkStep(resetTipID, resetTipStep); }
    RESULT(ResetTipMarkStep, resetTipID, resetTipStep)
};

// Does nothing: cases put no such mark on things.
struct FocusMarkHide : TriggerResult {
    void Ask(IJqTriggerAdapter& window) override { window.FocusMarkHide(); }
    RESULT(FocusMarkHide)
};

// ---- the area of close-ups ----

// Uncovers the close-ups, or covers them.
struct DisplayCtrlFadeImg : TriggerResult {
    bool displayCtrlFadeImg = false;
    void Ask(IJqTriggerAdapter& window) override { window.DisplayCtrlFadeImg(displayCtrlFadeImg); }
    void Recover(JqTrigger& trigger) override { Run(trigger); }
    RESULT(DisplayCtrlFadeImg, displayCtrlFadeImg)
};

// Shows the close-ups in place of a talk, or hides them.
struct CtrlContent : TriggerResult {
    bool showCtrlContent = true;
    bool takesTouches = false;  // also while nobody may walk
    void Ask(IJqTriggerAdapter& window) override { window.CtrlContent(showCtrlContent, takesTouches); }
    bool ChangesWords() const override { return true; }
    void Recover(JqTrigger& trigger) override { Run(trigger); }
    RESULT(CtrlContent, showCtrlContent, takesTouches)
};

struct DramaCtrlMask : TriggerResult {
    bool dramaShowCtrlMask = true;
    void Ask(IJqTriggerAdapter& window) override { window.DramaCtrlMask(dramaShowCtrlMask); }
    RESULT(DramaCtrlMask, dramaShowCtrlMask)
};

// ---- how it goes on ----

struct LevelCompleted : TriggerResult {
    void Ask(IJqTriggerAdapter& window) override { window.LevelCompleted(); }
    RESULT(LevelCompleted)
};

// The case is lost by a wrong step.
struct LevelFreeze : TriggerResult {
    void Ask(IJqTriggerAdapter& window) override { window.LevelFreeze(); }
    RESULT(LevelFreeze)
};

struct RestartLevel : TriggerResult {
    void Ask(IJqTriggerAdapter& window) override { window.RestartLevel(); }
    RESULT(RestartLevel)
};

struct SetTimeLimitTotal : TriggerResult {
    int TimeLimitTotaValue = 0;
    void Ask(IJqTriggerAdapter& window) override { window.SetTimeLimitTotal(TimeLimitTotaValue); }
    RESULT(SetTimeLimitTotal, TimeLimitTotaValue)
};

struct DramaFinish : TriggerResult {
    void Ask(IJqTriggerAdapter& window) override { window.DramaFinish(); }
    RESULT(DramaFinish)
};

struct ComicsFinish : TriggerResult {
    void Ask(IJqTriggerAdapter& window) override { window.ComicFinish(); }
    RESULT(ComicsFinish)
};

struct TutorialNextStep : TriggerResult {
    std::string turMark;
    void Ask(IJqTriggerAdapter& window) override { window.TutorialNextStep(turMark); }
    RESULT(TutorialNextStep, turMark)
};

// Shows an advert; once it was watched, that trigger answers.
struct IncentiveVideo : TriggerResult {
    Optional<JqTrigger> incentiveTrigger;
    void Ask(IJqTriggerAdapter& window) override { window.OpenDecodeIncentiveVideo(incentiveTrigger.Get()); }
    RESULT(IncentiveVideo, incentiveTrigger)
};

// ---- its script ----

// A truth in an authored list.
struct Flag {
    bool value = false;
    std::string ToText() const { return value ? "true" : "false"; }
    bool FromText(std::string_view text);
};

// Calls the script with `actionTrigger` and the list that `paramType` names.
struct InvokeAction : TriggerResult {
    Optional<JqTrigger> actionTrigger;
    ActionParamType paramType = ActionParamType::void_;
    std::vector<int> actParamsInt;
    std::vector<Flag> actParamsBool;
    std::vector<float> actParamsFloat;
    std::vector<std::string> actParamsString;
    std::vector<EngineObject> actParamsObject;

    Action<> actionMessage;  // none when the script has no such form
    void SpawnAction(DecodeLevelBase* script) override;
    void ActionMessageInvoke() const { actionMessage(); }
    void Run(JqTrigger& trigger) override { ActionMessageInvoke(); }
    RESULT(InvokeAction, actionTrigger, paramType, actParamsInt, actParamsBool, actParamsFloat, actParamsString, actParamsObject)
};

}  // namespace cases::results
