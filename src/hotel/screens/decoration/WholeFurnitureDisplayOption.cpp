#include "hotel/screens/decoration/WholeFurnitureDisplayOption.h"

#include "hotel/records/HotelCommon.h"

namespace hotel {

COMPONENT(WholeFurnitureDisplayOption)

void WholeFurnitureDisplayOption::Started() {
    button->onClick.Add({this, [this] { BtnClickCall(); }});
}

void WholeFurnitureDisplayOption::Focus(OptionState state) {
    grey->SetEnabled(state == OptionState::lock);
    for (auto& image : dimmedImgs) image->SetColor(state == OptionState::use ? HotelCommon::OPTION_FOCUS_COLOR : Color{1, 1, 1, 1});
}

}  // namespace hotel
