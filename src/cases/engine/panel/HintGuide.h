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
    static constexpr int IN_OTHER_ROOM = -1;
    struct Start {
        int step;
        bool found;
    };
    DecodeTipInfo& Info() const;
    const TipEntityAsset* Here() const;   // the one that is open in this room
    const TipEntityAsset* Shown() const;  // the same, while its steps are shown
    void GoOn();
    int GetCurTipStep(int start, const TipEntityAsset* hint) const;
    Start GetTipsStartStep(const TipEntityAsset& hint) const;
    void ShowTipByStep(const TipEntityAsset* hint, int first);
    void AskForOtherFigure(const TipEntityAsset& hint);
    void LeadOut(const TipEntityAsset& hint);
    void HideLastTip(int step, const TipEntityAsset& hint);
    void SetupExitDoorArrow(const TipEntityAsset& hint);
    void CancelSceneTip(size_t room, const std::string& removedMark);
    const TipInfo* FindTipSeatInfo(const TipEntityAsset& hint) const;
    bool OutOfView(const TipInfo& step) const;
    bool MarkWayTo(const TipInfo& seat);  // false when the place itself can be pointed at
    JqTrigger* TargetOf(const TipInfo& step) const;
    JqTrigger* PassExit() const;

    DecodeCtrl& ctrl_;
    cases::TipCtrl TipCtrl;
    Ref<HintArrow> tipArrowBoard, tipArrowSeat, tipArrowHL;  // at a button; where to walk; what to use
    std::vector<const TipEntityAsset*> curTipEntities;       // by room
    int curTipStep = 0;                                      // or IN_OTHER_ROOM
    TipType lastTipType = TipType::none;                     // of the step that is shown
};

}  // namespace cases
