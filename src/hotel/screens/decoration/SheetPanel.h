#pragma once
#include "framework/dialogs/DialogPanel.h"

namespace hotel {

// Base of the sheets that slide up over the lower part of the hotel, and wear snow at Christmas.
class SheetPanel : public DialogPanel {
public:
    void UpdatePanel() override;
    void EnterAnimation() override;

protected:
    virtual void Arrived() {}

private:
    std::vector<Ref<Node>> fesObjs_Xmas;
    FIELDS(SheetPanel, fesObjs_Xmas)
};

}  // namespace hotel
