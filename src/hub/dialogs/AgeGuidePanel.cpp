/*
 * Takes one action from the show arguments and keeps it until the panel hides.
 */
#include "hub/dialogs/AgeGuidePanel.h"

#include "framework/panels/UICommon.h"

namespace hub {

COMPONENT(AgeGuidePanel)

void AgeGuidePanel::Show(const Args& args) {
    std::tie(action) = UICommon::AGE_GUIDE_PANEL.Read(args);
    DialogPanel::Show(args);
}

}  // namespace hub
