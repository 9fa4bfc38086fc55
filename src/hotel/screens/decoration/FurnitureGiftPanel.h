#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"

namespace hotel {

// Gives a second bed once the first room is furnished, and leads on to the guide of decorating.
class FurnitureGiftPanel : public DialogPanel {
public:
    void OnStart() override;
    void UpdatePanel() override;
    void OnHide() override;

private:
    Ref<Image> detailImg;
    Ref<ButtonPro> okBtn;
    FIELDS(FurnitureGiftPanel, detailImg, okBtn)
};

}  // namespace hotel
