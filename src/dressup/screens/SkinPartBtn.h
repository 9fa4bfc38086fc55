#pragma once
#include "dressup/outfit/CloakData.h"
#include "framework/widgets/ButtonPro.h"

namespace dressup {

// The tab of one part of the outfit, above an ItemGrid.
class SkinPartBtn : public ButtonPro {
public:
    ShopPart Part = ShopPart::all;
    FIELDS(SkinPartBtn, Part)
};

}  // namespace dressup
