#pragma once
#include "engine/text/Text.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"

namespace hotel {

// How many the player wants: a number between a minus and a plus, each of which is dimmed at its end of the range.
class UnitCounter : public MonoBase {
public:
    void Started() override;
    void Offer(int most, Action<> changed);  // begins at one, and calls at once
    int Count() const { return count; }

private:
    void Choose(int units);

    Ref<ButtonPro> addBtn, reduceBtn;
    Ref<Text> operateNumText;
    Color colAct, colInact;
    FIELDS(UnitCounter, addBtn, reduceBtn, operateNumText, colAct, colInact)

    int count = 1, limit = 1;
    Action<> changedCall;
};

}  // namespace hotel
