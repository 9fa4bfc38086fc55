#pragma once
#include "engine/draw/Image.h"
#include "hotel/records/RoomSaveData.h"
#include "hotel/screens/levelup/FurnitureLvUp.h"

namespace hotel {

// The same box for one piece, with its picture.
class FurnitureLvUpDetail : public FurnitureLvUp {
public:
    void InitDisplay(FurnitureType type, int index, const RoomSaveData& room);

private:
    Ref<Image> detailImg;
    FIELDS(FurnitureLvUpDetail, detailImg)
};

}  // namespace hotel
