/*
 * Hooks up the button of a list cell and fills the cell with a picture and its label.
 */
#include "hotel/house/building/furniture/FurnitureOptions.h"

#include "hotel/records/HotelEnums.h"

namespace hotel {

COMPONENT(FurnitureOption)
COMPONENT(FurnitureLogoOption)
COMPONENT(FurniturePreOption)

void FurnitureOption::Started() {
    button->onClick.Add({this, [this] { BtnClickCall(); }});
}

void FurnitureLogoOption::InitDisplay(Picture picture, FurnitureType furniture) {
    constexpr const char* LABELS[] = {"套装", "浴帘", "马桶", "洗手池", "大床", "餐桌", "沙发", "壁灯", "画"};  // from None on
    // A value of -1 gives index 0. Anything lower wraps round to a huge size_t and, like one past
    // the ninth label, gets an empty text.
    auto index = static_cast<size_t>(static_cast<int>(furniture) + 1);
    nameText->SetText(index < std::size(LABELS) ? LABELS[index] : "");
    detailImg->SetPicture(picture);
    if (picture) detailImg->SetNativeSize();
}

}  // namespace hotel
