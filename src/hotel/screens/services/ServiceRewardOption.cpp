/*
 * Shows a reward as a picture with a plus sign and an amount; both InitDisplay overloads end in
 * Draw and differ in picture and size.
 */
#include "hotel/screens/services/ServiceRewardOption.h"

#include "hotel/economy/HotelResources.h"

namespace hotel {

COMPONENT(ServiceRewardOption)

constexpr float SIZE_COIN = 156, SIZE_SERVICE = 200;

void ServiceRewardOption::InitDisplay(BigNum coins) { Draw(coinSp, SIZE_COIN, coins.ToString()); }

void ServiceRewardOption::InitDisplay(const std::string& service, int count) {
    auto data = HotelResources::I().GetServiceData(service);
    // An unknown service gets an empty picture but still shows its count.
    Draw(data ? HotelResources::I().GetServiceSprite(data->texture) : Picture{}, SIZE_SERVICE, std::to_string(count));
}

void ServiceRewardOption::Draw(Picture picture, float side, const std::string& amount) {
    detailImg->SetPicture(picture);
    detailImg->node->SetSize({side, side});
    numText->SetText("+" + amount);
}

}  // namespace hotel
