#pragma once
#include "dressup/figure/StoreFigure.h"
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"

namespace dressup {

// The card of the man or the woman, in their default outfit. The chosen one waves.
class GenderChooseItem : public MonoBase {
public:
    Gender gender = Gender::man;
    Ref<ButtonPro> bgBtn;

    void Create();
    void SetSelected(bool selected);

private:
    Ref<Image> bgImg;
    Ref<Node> selectCon;
    Ref<StoreFigure> figure;
    FIELDS(GenderChooseItem, gender, bgBtn, bgImg, selectCon, figure)
};

}  // namespace dressup
