/*
 * Opens and closes the views through which a case speaks, and keeps them out of each other's way.
 * Talk, thoughts, the mask and the word of energy are made when first needed and then used again;
 * the hint box belongs to the panel and is only wired up here. Talks also work with the notebook:
 * opening one uncovers the close-ups, closing one lets it dissolve.
 */
#include "cases/engine/panel/CaseTalk.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"

namespace cases {

void CaseTalk::OnStart() {
    HintBox& box = *panel_.TipTextCtrl;
    box.OnStart();
    box.CloseClickCall = {&panel_, [this] { TipTextCloseClick(); }};
    box.OkClickCall = {&panel_, [this](const std::string& hint) { TipTextOkClick(hint); }};
}

// ---- talks and thoughts ----

void CaseTalk::OpenDialog(std::shared_ptr<DialogAsset> asset) {
    if (!panel_.IsLoaded()) return;
    if (!DialogCtrl) DialogCtrl = panel_.MakeInCtrlContent("DialogCtrl")->Get<DialogView>();
    CloseMonolog();
    HideApGuide();
    panel_.fades.Uncover();
    DialogCtrl->Init(std::move(asset), *panel_.Scene());
}

void CaseTalk::CloseDialog() {
    // Without an open talk there is nothing to blend, and the close-ups are left alone.
    if (!DialogCtrl || !DialogCtrl->node->IsActive()) return;
    // The blend comes before Hide, while the talk can still be seen and so can dissolve.
    panel_.fades.BlendCloseUps(*panel_.Scene()->ctrlRect);
    DialogCtrl->Hide();
}

void CaseTalk::PutDialogAway() {
    if (DialogCtrl) DialogCtrl->PutAway();
}

void CaseTalk::OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset, Action<> suspectTaken) {
    if (!panel_.IsLoaded()) return;  // whoever leaves hears no more
    if (!MonologCtrl) MonologCtrl = MakeCaseView<MonologView>("cases/views/MonologCtrl", panel_.caseArea.Get());
    MonologCtrl->Init(anchor, std::move(asset), std::move(suspectTaken));
}

void CaseTalk::CloseMonolog() {
    if (MonologCtrl) MonologCtrl->Hide();
}

bool CaseTalk::TellsOfSuspect() const { return MonologCtrl && MonologCtrl->TellsOfSuspect(); }

// ---- the texts of hints ----

void CaseTalk::ShowTipText(const std::string& hintID, std::shared_ptr<const TipInfo> step) {
    DecodeCtrl& scene = *panel_.Scene();
    if (!TipMaskCtrl) {
        TipMaskCtrl = MakeCaseView<CaseView>("cases/views/TipMaskCtrl", scene.GetSceneContent());
        TipMaskCtrl->InitLayout();
    }
    TipMaskCtrl->node->SetActive(true);
    if (panel_.tutorials.HintsAreNew()) return;
    CloseMonolog();  // the hint lies where thoughts do
    panel_.TipTextCtrl->Init(hintID, std::move(step));
    constexpr float OVER_ROOM = 342, OVER_CLOSE_UPS = -429;  // an open close-up is what the hint speaks of
    panel_.TipTextCtrl->node->SetAnchoredPosition({0, scene.curFocusKey.empty() ? OVER_CLOSE_UPS : OVER_ROOM});
}

void CaseTalk::TipTextOkClick(const std::string& hint) {
    if (panel_.Scene()) panel_.Scene()->HintSkip(hint);
}

void CaseTalk::TipTextCloseClick() {
    panel_.TipTextCtrl->node->SetActive(false);
    HideTipMask();
}

// Hides the mask alone; TipTextCloseClick takes the box away together with it.
void CaseTalk::HideTipMask() {
    if (TipMaskCtrl) TipMaskCtrl->Hide();
}

// ---- energy ----

void CaseTalk::ShowApGuide(Action<> paid) {
    if (!ApGuideCtrl) ApGuideCtrl = panel_.MakeInCtrlContent("ApGuideCtrl")->Get<EnergyGuide>();
    ApGuideCtrl->Init(std::move(paid));
}

void CaseTalk::HideApGuide() {
    if (ApGuideCtrl) ApGuideCtrl->Hide();
}

}  // namespace cases
