#pragma once
#include "framework/dialogs/DialogPanel.h"

namespace dressup {

// Base of the pop-ups of these screens: they leave at once, so that the figure behind is seen changing.
class DressupDialog : public DialogPanel {
public:
    void QuitAnimation(bool destroy, bool force) override { UIPanelBase::QuitAnimation(destroy, force); }
    FIELDS(DressupDialog)
};

}  // namespace dressup
