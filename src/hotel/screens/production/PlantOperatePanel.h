#pragma once
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "framework/base/BigNum.h"
#include "framework/dialogs/DialogPanel.h"
#include "hotel/records/HotelTables.h"
#include "hotel/screens/services/UnitCounter.h"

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
    BigNum Cost() const { return serviceData->cost * units->Count(); }
    void OkBtnClick();

    Ref<Text> coinText;
    Ref<Image> detailImg;
    Ref<UnitCounter> units;
    Ref<ButtonPro> okBtn, backBtn;
    FIELDS(PlantOperatePanel, coinText, detailImg, units, okBtn, backBtn)

    std::shared_ptr<ServiceData> serviceData;
};

}  // namespace hotel
