/*
 * Shows the picture of one service, and hides the image if there is no picture for its texture.
 */
#include "hotel/handbook/FavoriteOption.h"

#include "hotel/economy/HotelResources.h"

namespace hotel {

COMPONENT(FavoriteOption)

void FavoriteOption::InitDisplay(const ServiceData& service) {
    Picture picture = HotelResources::I().GetServiceSprite(service.texture);
    detailImg->SetPicture(picture);
    detailImg->node->SetActive(bool(picture));
}

}  // namespace hotel
