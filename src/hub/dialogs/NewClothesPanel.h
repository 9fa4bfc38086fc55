#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/dialogs/DialogPanel.h"

namespace hub {

// Tells that new clothes wait in the dressing room. Closing it, by its button or the back key, starts the guide that leads there.
class NewClothesPanel : public DialogPanel {
public:
    void UpdatePanel() override;

    FIELDS(NewClothesPanel, manClothesSp, womanClothesSp, clothesImg, holoRect, titleText)

protected:
    void Close() override;

private:
    Picture manClothesSp, womanClothesSp;
    Ref<Image> clothesImg;
    Ref<Node> holoRect, titleText;
    Tween flight;
};

}  // namespace hub
