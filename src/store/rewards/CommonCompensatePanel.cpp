/*
 * Pays the diamonds named in the panel's arguments and notes in the save that they were given.
 */
#include "store/rewards/CommonCompensatePanel.h"

#include "doors/StorePanels.h"
#include "framework/player/PropertyManager.h"
#include "platform/services/ProfitReport.h"
#include "store/core/StoreRecords.h"

namespace store {

COMPONENT(CommonCompensatePanel)

void CommonCompensatePanel::Show(const Args& args) {
    std::tie(diamondNum) = COMMON_COMPENSATE_PANEL.Read(args);
    diamondText->SetText("+" + std::to_string(diamondNum));
    UIPanelBase::Show(args);
}

// The button and Escape both end here, so either way out pays. The diamonds and the flag are
// settled before the panel hides.
void CommonCompensatePanel::OkBtnClick() {
    PropertyManager::GiveDiamonds(diamondNum, "compensate");
    StoreRecords::ChangeStoreData().compensatePass = true;
    HideThis(true);
    ProfitReport{"pass_compensate"}.Gained({{LevelRewardType::diamond, diamondNum}});
}

}  // namespace store
