/*
 * Shows a button to the bank while the incentive is on, firstFlag is unset and the count is above
 * zero. RefreshCount reads the saved record anew, so it has to be called after the count changes.
 */
#include "cases/screens/views/FirstPayBtn.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/LevelListData.h"
#include "cases/engine/records/UICommon.h"
#include "framework/base/ABTestManager.h"

namespace cases {

void ShowBankArt(const std::vector<Ref<Node>>& lvObjs, int count) {
    // Limits of zero or less don't count. With limits 0, 100 and 300, a count of 150 reaches one,
    // so the first picture shows.
    size_t reached = std::ranges::count_if(LevelCommon::PAY_INCENTIVE_LIMIT, [&](int limit) { return limit > 0 && count >= limit; });
    for (size_t i = 0; i < lvObjs.size(); ++i) lvObjs[i]->SetActive(i + 1 == reached);
}

void FirstPayBtn::OnStart() {
    thisBtn->onClick.Add({this, [this] { UIPanelManager::I().ShowPanel(UICommon::FIRST_GUIDE_PANEL, inCase, lift); }});
}

void FirstPayBtn::RefreshCount() {
    const LevelSundrySaveData& bank = *LevelRecords::I().sundry;
    node->SetActive(ABTestManager::PayIncentive && !bank.firstFlag && bank.firstPayCount > 0);
    ShowBankArt(lvObjs, bank.firstPayCount);
}

COMPONENT(FirstPayBtn)

}  // namespace cases
