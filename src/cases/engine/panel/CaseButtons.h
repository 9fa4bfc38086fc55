#pragma once

namespace cases {

class DecodePanel;

// The buttons around a case: which of them it has, and what each does.
class CaseButtons {
public:
    explicit CaseButtons(DecodePanel& panel) : panel_(panel) {}
    void OnStart();
    void CaseOpens();  // it is still to be loaded
    void CaseBegins();
    void OfferAccusation();  // in place of the goal and the suspects

    void BackBtnClick();

    void RefreshMapBtn();
    void UnlockMap(bool show);
    void DisplaySwitchRoleBtn(bool show);
    void SwitchRoleBtnRefresh();
    void FirstBtnRefresh();  // of the piggy bank

private:
    void FixTargetStamp();  // what the case is about, on its button
    void TarBtnClick();
    void ClueSortBtnClick();
    void TipBtnClick();
    void SuspectBtnClick();
    void SwitchRoleBtnClick();
    void MapBtnClick();
    void SwitchRoleGuide();

    DecodePanel& panel_;
};

}  // namespace cases
