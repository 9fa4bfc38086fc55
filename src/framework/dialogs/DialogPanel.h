#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"

// Base of pop-ups with something to read and a few buttons: grows when it opens, shrinks away when it is closed, by its cross
// or the back key. See content/ui/Dialog.xml for its looks.
class DialogPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void EnterAnimation() override { EnterByScale(); }
    void QuitAnimation(bool destroy, bool force) override;
    bool Escape() override;

protected:
    virtual void Close();  // hides it

    Ref<ButtonPro> closeBtn;
    FIELDS(DialogPanel, closeBtn)
};
