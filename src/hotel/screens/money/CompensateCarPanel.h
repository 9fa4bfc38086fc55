#pragma once
#include "framework/dialogs/DialogPanel.h"

namespace hotel {

// Tells a player of an older version that service items were put into their stock.
class CompensateCarPanel : public DialogPanel {
public:
    void OnStart() override;

private:
    void Close() override { HideThis(true); }

    Ref<ButtonPro> okBtn;
    FIELDS(CompensateCarPanel, okBtn)
};

}  // namespace hotel
