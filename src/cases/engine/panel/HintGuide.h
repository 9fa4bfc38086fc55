#pragma once
#include <utility>
#include <vector>

#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/panel/TipCtrl.h"

namespace cases {

class DecodeCtrl;
class JqTrigger;

// Leads the player through a hint, step by step: first to its room and its figure, then to its place, then to what is to be
// done there. Follows what the player does, and drops a hint that the case has moved past. Whoever opens a hint charges for it.
class HintGuide {
public:
    explicit HintGuide(DecodeCtrl& ctrl) : ctrl_(ctrl) {}
    void Init(size_t rooms);

    // The hint to open, or nullptr. A hint that was bought in this case is free.
    const TipEntityAsset* CheckTip(bool& mustPay);
    void OpenTip(const TipEntityAsset* hint);
    // After the room or the figure has changed.
    void RecoverTips();
    void ExitTipModeUI();

    // ---- what happens in the case ----
    void TipMark(const std::string& mark);
    void RemoveTipMark(const std::string& mark);
    void TipMarkStep(const std::string& hintID, int step);  // is done
    void ResetTipMarkStep(const std::string& hintID, int step);
    void OnPassExit(JqTrigger* exit);
    void OnFocusOpened();
    void OnArrived();

private:
    struct Start {
        int step;
        bool found;
    };
    const TipEntityAsset* Here() const;  // the one that is open in this room
    void GoOn();
    int GetCurTipStep(int start, const TipEntityAsset* hint) const;
    Start GetTipsStartStep(const TipEntityAsset& hint) const;
    void ShowTipByStep(const TipEntityAsset* hint);
    void HideLastTip(int step, const TipEntityAsset& hint);
    void SetupExitDoorArrow(const TipEntityAsset& hint);
    void CancelSceneTip(size_t room, const std::string& removedMark);
    const TipInfo* FindTipSeatInfo(const TipEntityAsset& hint) const;
    bool OutOfView(const TipInfo& step) const;
    JqTrigger* TargetOf(const TipInfo& step) const;
    JqTrigger* PassExit() const;

    DecodeCtrl& ctrl_;
    cases::TipCtrl TipCtrl;
    Ref<HintArrow> tipArrowBoard, tipArrowSeat, tipArrowHL;  // at a button; where to walk; what to use
    std::vector<const TipEntityAsset*> curTipEntities;       // by room
    int curTipStep = 0;                                      // -1: it is in another room
    TipType lastTipType = TipType::none;
};

}  // namespace cases
