#pragma once
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "framework/panels/MonoBase.h"
#include "hotel/records/RoomData.h"

namespace hotel {

// The box about a slot's piece: why to build it, or once it stands, what it is.
class FurnitureDetail : public MonoBase {
public:
    void InitDisplay(const FurnitureDisplayData& piece, bool open);

private:
    Ref<Text> nameText, detailText, guideText;
    Ref<Image> detailImg;
    FIELDS(FurnitureDetail, nameText, detailText, guideText, detailImg)
};

}  // namespace hotel
