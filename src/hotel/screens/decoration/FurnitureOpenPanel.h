#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/screens/decoration/FurnitureSlot.h"

namespace hotel {

// Offers to build an empty slot for coins. The first table is a step of the guide, and brings the first guest.
class FurnitureOpenPanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnHide() override;
    bool Escape() override;

private:
    bool IsGuided() const;
    void OkBtnClick();

    Ref<TextBlend> starText, coinText, titleText;
    Ref<Image> detailImg;
    Ref<ButtonPro> okBtn, backBtn;
    FIELDS(FurnitureOpenPanel, starText, coinText, titleText, detailImg, okBtn, backBtn)

    FurnitureSlot slot;
};

}  // namespace hotel
