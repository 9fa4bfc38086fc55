#include "hotel/screens/money/NewHotelEventPanel.h"

#include <cmath>

#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(NewHotelEventPanel)

static int StarsOf(const HotelEventValueData& event) {
    float multiple = HotelPropertyManager::I().GetProfitMulti(false, RoomType::normal);
    return static_cast<int>(std::nearbyint(HotelCrossResources::CurrentStarData()->serviceStar * event.starOutput * multiple));
}

void NewHotelEventPanel::UpdateText() {
    HotelEventPanel::UpdateText();
    const HotelEventValueData& event = hotelEventData->value;
    HotelEventType type = hotelEventData->type;
    bool stars = type == HotelEventType::star, paysAtOnce = stars || type == HotelEventType::coin;
    valueCon->SetActive(paysAtOnce);
    guideText2->node->SetActive(!paysAtOnce);
    if (paysAtOnce) {
        valueLogo->SetPicture(valueLogoSps.at(stars));
        valueText->SetText("+" + (stars ? std::to_string(StarsOf(event))
                                        : HotelPropertyManager::I().GetOfflineProfitWithSecond(event.coinOutput).ToString()));
    } else {
        guideText2->SetText(I18n::GetFormattedText(type == HotelEventType::speed ? "Hotel_rewardofflinecollect" : "Hotel_guestauto",
                                                   {event.duration / 60, event.incomeMultiple}));
    }
}

}  // namespace hotel
