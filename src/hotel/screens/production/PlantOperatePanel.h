#pragma once
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "framework/base/BigNum.h"
#include "framework/dialogs/DialogPanel.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

// Orders units of a product for coins, as many as its machine's line still holds.
class PlantOperatePanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnHide() override;
    bool Escape() override { return IsGuided() || DialogPanel::Escape(); }

private:
    bool IsGuided() const;
    BigNum Cost() const { return serviceData->cost * tempQueueNum; }
    void Choose(int units);
    void OkBtnClick();

    Ref<Text> coinText, operateNumText;
    Ref<Image> detailImg;
    Ref<ButtonPro> okBtn, backBtn, addBtn, reduceBtn;
    Color colAct, colInact;
    FIELDS(PlantOperatePanel, coinText, operateNumText, detailImg, okBtn, backBtn, addBtn, reduceBtn, colAct, colInact)

    std::shared_ptr<ServiceData> serviceData;
    int tempQueueNum = 1;
};

}  // namespace hotel
