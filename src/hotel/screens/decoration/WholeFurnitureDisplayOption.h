#pragma once
#include "framework/widgets/GreyEffect.h"
#include "hotel/screens/decoration/DecorCell.h"

namespace hotel {

// A square cell for a piece: grey while it is for sale, dimmed while it is in use. The sheet lists rows in its place.
class WholeFurnitureDisplayOption : public MonoBase {
public:
    Action<> BtnClickCall;

    void Started() override;
    void Focus(OptionState state);

private:
    Ref<GreyEffect> grey;
    std::vector<Ref<Image>> dimmedImgs;
    Ref<ButtonPro> button;
    FIELDS(WholeFurnitureDisplayOption, grey, dimmedImgs, button)
};

}  // namespace hotel
