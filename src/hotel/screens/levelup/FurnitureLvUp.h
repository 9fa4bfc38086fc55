#pragma once
#include "framework/base/BigNum.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"

namespace hotel {

// The box that would improve all of a room's furniture. Furniture has no levels, so it shows what its template holds, for nothing.
class FurnitureLvUp : public MonoBase {
public:
    Action<BigNum> BtnClickCall;  // with the price

    void Started() override;
    Node* GetAllLvUpBtn() const { return lvUpBtn->node; }

private:
    Ref<ButtonPro> lvUpBtn;
    FIELDS(FurnitureLvUp, lvUpBtn)

    BigNum costNum;
};

}  // namespace hotel
