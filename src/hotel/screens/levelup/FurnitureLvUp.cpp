#include "hotel/screens/levelup/FurnitureLvUp.h"

namespace hotel {

COMPONENT(FurnitureLvUp)

void FurnitureLvUp::Started() {
    lvUpBtn->onClick.Add({this, [this] { BtnClickCall(costNum); }});
}

}  // namespace hotel
