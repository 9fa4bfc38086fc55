/*
 * Sets the picture and scales its node until the longer side fits: 200 by 100 becomes 120 by 60.
 * Without a picture the size stays.
 */
#include "hotel/house/simulation/demands/ServiceIcon.h"

#include "engine/draw/Image.h"
#include "engine/scene/Node.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

void ShowServiceIcon(Image& image, const ServiceData& service, float side) {
    image.SetPicture(HotelResources::I().GetServiceSprite(service.texture));
    if (!image.picture) return;
    Vec2 size = image.WantedSize(0);
    image.node->SetSize(size * (side / std::max(size.x, size.y)));
}

}  // namespace hotel
