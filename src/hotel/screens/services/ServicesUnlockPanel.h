#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

namespace hotel {

struct ServiceData;

// Sells a service for coins, and gives its stars. No screen leads here.
class ServicesUnlockPanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdateText() override;

private:
    void OkBtnClick();

    Ref<Image> detailImg;
    Ref<ButtonPro> okBtn, backBtn;
    Ref<TextBlend> coinText, starText, titleText;
    FIELDS(ServicesUnlockPanel, detailImg, okBtn, backBtn, coinText, starText, titleText)

    std::shared_ptr<ServiceData> serviceData;
};

}  // namespace hotel
