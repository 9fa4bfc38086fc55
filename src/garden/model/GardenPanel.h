#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/UICommon.h"

namespace garden {

// Base of the garden's screens and pop-ups. The back key does nothing while a guide is on the screen.
class GardenPanel : public DialogPanel {
public:
    void OnStart() override;
    bool Escape() final;

protected:
    virtual void Back() { Close(); }

    Optional<Node> btns;  // a bar at the upper edge
    FIELDS(GardenPanel, btns)
};

}  // namespace garden
