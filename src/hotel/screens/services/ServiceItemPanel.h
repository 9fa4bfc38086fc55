#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/screens/services/UnitCounter.h"

namespace hotel {

struct ServiceData;

// Sells up to ten items of a service that has run out, or shows the way to the car.
class ServiceItemPanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;

private:
    int Price() const;
    void ShowPrice();
    void OkBtnClick();
    void CarBtnClick();

    Ref<Image> detailImg;
    Ref<UnitCounter> units;
    Ref<ButtonPro> okBtn, carBtn;
    Ref<TextBlend> diamondText, titleText, okText;
    FIELDS(ServiceItemPanel, detailImg, units, okBtn, carBtn, diamondText, titleText, okText)

    std::shared_ptr<ServiceData> serviceData;
};

}  // namespace hotel
