#pragma once
#include "framework/dialogs/DialogPanel.h"

namespace store {

// The older way to ask for a rating: one button to rate, one to write to the team.
class RatePanel : public DialogPanel {
public:
    void OnStart() override;
    void UpdatePanel() override;

private:
    void Close() override { HideThis(true); }

    Ref<ButtonPro> fbBtn, rateBtn;
    FIELDS(RatePanel, fbBtn, rateBtn)
};

}  // namespace store
