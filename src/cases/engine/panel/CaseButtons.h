#pragma once

class Node;
class TextBlend;

namespace cases {

class DecodePanel;

// The buttons around a case: which of them it has, and what each does.
class CaseButtons {
public:
    explicit CaseButtons(DecodePanel& panel) : panel_(panel) {}
    void OnStart();
    void CaseOpens();  // it is still to be loaded
    void CaseBegins();

    void BackBtnClick();

    void RefreshMapBtn();
    void UnlockMap(bool show);
    void DisplaySwitchRoleBtn(bool show);
    void SwitchRoleBtnRefresh();
    void FirstBtnRefresh();  // of the piggy bank

    // In a bubble that is as high as its text.
    static void Explain(Node& bubble, TextBlend& text, const char* key, float padding);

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
