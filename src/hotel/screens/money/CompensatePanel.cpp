#include "hotel/screens/money/CompensatePanel.h"

#include "framework/player/PropertyManager.h"
#include "hotel/house/simulation/Compensation.h"
#include "hotel/records/HotelPanels.h"
#include "platform/services/ProfitReport.h"

namespace hotel {

COMPONENT(CompensatePanel)

void CompensatePanel::OnStart() { okBtn->onClick.Add({this, &CompensatePanel::Close}); }

void CompensatePanel::Show(const Args& args) {
    std::tie(compensateData) = COMPENSATE_PANEL.Read(args);
    DialogPanel::Show(args);
}

void CompensatePanel::UpdatePanel() {
    coinText->SetText("+" + BigNum(compensateData->coin).ToString());
    diamondText->SetText("+" + BigNum(compensateData->diamond).ToString());
}

void CompensatePanel::Close() {
    int coins = compensateData->coin, diamonds = compensateData->diamond;
    SettleOwedRooms();
    PropertyManager::UserAddProfit(coins);
    PropertyManager::GiveDiamonds(diamonds, "compensate");
    HideThis(true);
    ProfitReport{"hotel_compensate"}.Gained({{LevelRewardType::coin, coins}, {LevelRewardType::diamond, diamonds}});
}

}  // namespace hotel
