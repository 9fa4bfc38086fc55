#pragma once
#include "framework/dialogs/NotOpenPanel.h"

namespace cases {

// Tells that the murder cases are open, and flies into the hub's button that leads to them.
class MurderUnlockPanel : public NotOpenPanel {
public:
    void QuitAnimation(bool destroy, bool force) override;

    FIELDS(MurderUnlockPanel, panelBG)

protected:
    void Close() override { HideThis(true); }

private:
    Ref<Node> panelBG;
};

}  // namespace cases
