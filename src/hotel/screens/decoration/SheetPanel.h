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
    virtual float Foot() const { return 0; }  // how far above the screen's lower edge it comes to rest

private:
    std::vector<Ref<Node>> fesObjs_Xmas;
    FIELDS(SheetPanel, fesObjs_Xmas)
};

}  // namespace hotel
