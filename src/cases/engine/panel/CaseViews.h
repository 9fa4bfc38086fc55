#pragma once
#include <memory>
#include <string>

#include "cases/engine/records/DialogAsset.h"
#include "cases/engine/records/PckItem.h"
#include "cases/engine/records/PckItemCommand.h"
#include "cases/engine/records/TriggerEnums.h"
#include "cases/engine/scripts/MonoCtrlBase.h"

// What a running case needs of the views that stand in it. The screens' folder has the views themselves; the case makes
// them from their templates and calls nothing but this.
namespace cases {

class CtrlPanelBase;
class DecodeCtrl;
class DecodePanel;
struct LevelConfigAssetData;
struct TipInfo;

class CaseView : public MonoCtrlBase {
public:
    virtual void Hide() { node->SetActive(false); }
    FIELDS(CaseView)
};

// The strip with what the player can use.
class InventoryBar : public CaseView {
public:
    virtual void Init(Component& touched) = 0;  // empties it; who gets the touches on its cells
    virtual void Refresh(const PckItemCommand& change) = 0;
    virtual void ShowTips(const std::string& tag) = 0;  // what that item is
    virtual void CloseTips() = 0;
    virtual void Fit(float heightOff) = 0;   // what covers the screen's lower edge
    virtual Node* GetFirstGridOption() = 0;  // nullptr while it is empty
    FIELDS(InventoryBar)
};

// One thing in it.
class InventoryCell : public MonoCtrlBase {
public:
    std::string Value;  // its tag; empty: nothing is there
    PckItemType curPckType = PckItemType::usable;
    Ref<PckItem> curPckItem;                 // its picture
    virtual void ChangeMask(bool mask) = 0;  // shown while its picture is away
    virtual void RecoveItem() = 0;           // takes the picture back
    FIELDS(InventoryCell)
};

// ---- talk ----

class DialogView : public CaseView {
public:
    // The scene hears of each bubble that comes, and of the end.
    virtual void Init(std::shared_ptr<DialogAsset> asset, CtrlPanelBase& scene) = 0;
    virtual void PutAway() = 0;  // unless the player would miss something
    FIELDS(DialogView)
};

class MonologView : public CaseView {
public:
    virtual void Init(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset, Action<> suspectTaken) = 0;
    virtual bool TellsOfSuspect() const = 0;  // who was just noted
    FIELDS(MonologView)
};

// ---- hints ----

// A text of one.
class HintBox : public CaseView {
public:
    Action<> CloseClickCall;
    Action<const std::string&> OkClickCall;  // with the hint whose puzzle is to be skipped
    virtual void Init(const std::string& hintID, std::shared_ptr<const TipInfo> step) = 0;
    FIELDS(HintBox)
};

class HintArrow : public CaseView {
public:
    virtual void Init(JqTrigger& thing) = 0;
    virtual void Init(Node& place, SceneTargetDir direction, Vec2 offset = {}) = 0;  // none: beside it
    virtual void ChangeMark() = 0;                                                   // the player is there: it rests
    FIELDS(HintArrow)
};

// ---- marks on things ----

class DoorMark : public CaseView {
public:
    virtual void Init(JqTrigger& door, bool open) = 0;
    virtual void ChangeState(bool open) = 0;
    FIELDS(DoorMark)
};

class DialogMark : public CaseView {
public:
    virtual void Init(JqTrigger& speaker) = 0;
    FIELDS(DialogMark)
};

// ---- around the scene ----

// The button of the piggy bank.
class BankButton : public CaseView {
public:
    virtual void Init(bool inCase, float lift) = 0;  // of the bank's pop-up
    virtual void RefreshCount() = 0;                 // it is seen while there is something in the bank
    FIELDS(BankButton)
};

class CaptureFlash : public CaseView {
public:
    virtual void PlayCapture(Action<> flashed) = 0;
    FIELDS(CaptureFlash)
};

// A suspect who was just found flies into the suspects' button.
class SuspectCard : public CaseView {
public:
    virtual void Init(std::shared_ptr<PckItemCommand> found, Node& button, Node& closeUps) = 0;
    FIELDS(SuspectCard)
};

// Asks for energy.
class EnergyGuide : public CaseView {
public:
    virtual void Init(Action<> paid) = 0;
    FIELDS(EnergyGuide)
};

// Guides through the first case.
class FirstCaseGuide : public CaseView {
public:
    virtual void Init(const LevelConfigAssetData& config, DecodeCtrl& scene, DecodePanel& panel, float unsafeTop) = 0;
    virtual void ShowStep(int step, int subStep) = 0;
    FIELDS(FirstCaseGuide)
};

}  // namespace cases
