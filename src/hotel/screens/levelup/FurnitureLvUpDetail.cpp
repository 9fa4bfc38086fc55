#include "hotel/screens/levelup/FurnitureLvUpDetail.h"

#include "hotel/economy/HotelResources.h"

namespace hotel {

COMPONENT(FurnitureLvUpDetail)

void FurnitureLvUpDetail::InitDisplay(FurnitureType type, int index, const RoomSaveData& room) {
    HotelResources& resources = HotelResources::I();
    auto piece = room.GetFurnitureSaveData(type, index);
    if (auto look = piece ? resources.GetFurnitureDisplayData(piece->ID) : nullptr)
        detailImg->SetPicture(resources.GetStampSpriteFurniture(look->stamp));
}

}  // namespace hotel
