#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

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
    void Choose(int count);
    void OkBtnClick();
    void CarBtnClick();

    Color colAct, colInact;
    Ref<Image> detailImg, addImg, reduceImg;
    Ref<ButtonPro> okBtn, carBtn, addBtn, reduceBtn;
    Ref<TextBlend> diamondText, operateNumText, titleText, okText;
    FIELDS(ServiceItemPanel, colAct, colInact, detailImg, addImg, reduceImg, okBtn, carBtn, addBtn, reduceBtn, diamondText, operateNumText,
           titleText, okText)

    std::shared_ptr<ServiceData> serviceData;
    int tempCount = 1;
};

}  // namespace hotel
