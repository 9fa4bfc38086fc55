#pragma once
#include <string>

#include "cases/engine/records/PckItem.h"
#include "cases/engine/records/PckItemCommand.h"
#include "cases/engine/scripts/MonoCtrlBase.h"

// What a running case needs of the views that stand in it. The screens' folder has the views themselves; the case makes
// them from their templates and calls nothing but this.
namespace cases {

class CaseView : public MonoCtrlBase {
public:
    virtual void Hide() { node->SetActive(false); }
    virtual void PutAway() { Hide(); }  // unless the player would miss something
    FIELDS(CaseView)
};

// The strip with what the player can use. Init: [case key, receiver of its touches].
class InventoryBar : public CaseView {
public:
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

// A text of a hint. Init: [hint id, std::shared_ptr<const TipInfo>].
class HintBox : public CaseView {
public:
    Action<> CloseClickCall;
    Action<const std::string&> OkClickCall;  // with the hint whose puzzle is to be skipped
    FIELDS(HintBox)
};

// Points at something: Init with [trigger] or [node, SceneTargetDir].
class HintArrow : public CaseView {
public:
    virtual void ChangeMark() = 0;  // the player is there: it rests
    FIELDS(HintArrow)
};

// Init: [trigger, whether it is open].
class DoorMark : public CaseView {
public:
    virtual void ChangeState(bool open) = 0;
    FIELDS(DoorMark)
};

// The button of the piggy bank.
class BankButton : public CaseView {
public:
    virtual void RefreshCount() = 0;  // it is seen while there is something in the bank
    FIELDS(BankButton)
};

class CaptureFlash : public CaseView {
public:
    virtual void PlayCapture(Action<> flashed) = 0;
    FIELDS(CaptureFlash)
};

// Guides through the first case. Init: [LevelConfigAssetData, controller, panel, unsafe height at the top, scale].
class FirstCaseGuide : public CaseView {
public:
    virtual void ShowStep(int step, int subStep) = 0;
    FIELDS(FirstCaseGuide)
};

}  // namespace cases
