#include "hub/dialogs/AgeGuidePanel.h"

namespace hub {

COMPONENT(AgeGuidePanel)

void AgeGuidePanel::Show(const Args& args) {
    action = args.Get<Action<>>(0, {});
    DialogPanel::Show(args);
}

}  // namespace hub
