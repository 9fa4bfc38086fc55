#pragma once
#include "framework/dialogs/DialogPanel.h"

namespace store {

// The invitation to test the next edition: see TestFlightManager.
class TestFlightPanel : public DialogPanel {
public:
    void OnStart() override { okBtn->onClick.Add({this, &TestFlightPanel::OkBtnClick}); }
    void UpdatePanel() override;

private:
    void Close() override { HideThis(true); }
    void OkBtnClick();

    Ref<ButtonPro> okBtn;
    FIELDS(TestFlightPanel, okBtn)
};

}  // namespace store
