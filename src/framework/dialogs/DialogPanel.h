#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"

// Base of pop-ups with something to read and a few buttons: grows when it opens, and is closed by its cross
// or the back key. See content/ui/Dialog.xml for its looks.
class DialogPanel : public UIPanelBase {
public:
    void Started() final;
    void EnterAnimation() override { EnterByScale(); }
    bool Escape() override;

protected:
    virtual void Close();  // hides it

    Ref<ButtonPro> closeBtn;
    FIELDS(DialogPanel, closeBtn)
};
