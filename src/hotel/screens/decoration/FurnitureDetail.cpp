#include "hotel/screens/decoration/FurnitureDetail.h"

#include "engine/scene/Node.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/screens/decoration/SlotTexts.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(FurnitureDetail)

void FurnitureDetail::InitDisplay(const FurnitureDisplayData& piece, bool open) {
    detailImg->SetPicture(HotelResources::I().GetStampSpriteFurniture(piece.stamp));
    nameText->SetText(open ? I18n::GetText(piece.nameKey) : "");
    detailText->SetText(open ? I18n::GetText(piece.detailKey) : "");
    guideText->SetText(open ? "" : SlotPurpose(piece.type));
}

}  // namespace hotel
