#pragma once
#include <memory>
#include <string>

#include "cases/engine/panel/CaseViews.h"

namespace cases {

class DecodePanel;

// What a case says to the player: talks, thoughts, the texts of hints, and that a closer look takes energy.
// A talk closes thoughts and the word of energy; the text of a hint closes thoughts.
class CaseTalk {
public:
    explicit CaseTalk(DecodePanel& panel) : panel_(panel) {}
    void OnStart();

    void OpenDialog(std::shared_ptr<DialogAsset> asset);
    void CloseDialog();
    void PutDialogAway();  // only if nothing more is to be said
    void OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset, Action<> suspectTaken);
    void CloseMonolog();
    bool TellsOfSuspect() const;  // who was just noted

    void ShowTipText(const std::string& hintID, std::shared_ptr<const TipInfo> step);
    void TipTextCloseClick();
    void HideTipMask();

    void ShowApGuide(Action<> paid);
    void HideApGuide();

private:
    void TipTextOkClick(const std::string& hint);

    DecodePanel& panel_;
    Ref<DialogView> DialogCtrl;
    Ref<MonologView> MonologCtrl;
    Ref<CaseView> TipMaskCtrl;  // keeps touches from the scene while a hint is being read
    Ref<EnergyGuide> ApGuideCtrl;
};

}  // namespace cases
