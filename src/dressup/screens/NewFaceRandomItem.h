#pragma once
#include "dressup/figure/SkinPreviewItem.h"
#include "framework/widgets/ButtonPro.h"

namespace dressup {

// One of the three heads that the set-up suggests: the default hair over a face, an expression and a skin colour.
class NewFaceRandomItem : public MonoBase {
public:
    Ref<ButtonPro> bgBtn;

    // The first suggestions are chosen by hand, and differ only in their colour; later ones are drawn by lot.
    void Suggest(Gender gender, int headIndex, int press);
    const SkinDic& Head() const { return skinDic; }
    bool IsSelect() const { return isSelect; }
    void SetSelected(bool selected);

private:
    Ref<Image> bgImg;
    Ref<SkinPreviewItem> previewItem;
    SkinDic skinDic;
    bool isSelect = false;
    FIELDS(NewFaceRandomItem, bgBtn, bgImg, previewItem)
};

}  // namespace dressup
