/*
 * Stores the bag before the dialog opens, as UpdateText draws from it.
 */
#include "store/rewards/NewRewardPanel.h"

#include "doors/StorePanels.h"

namespace store {

COMPONENT(NewRewardPanel)

void NewRewardPanel::Show(const Args& args) {
    std::tie(bag) = NEW_REWARD_PANEL.Read(args);
    DialogPanel::Show(args);
}

}  // namespace store
