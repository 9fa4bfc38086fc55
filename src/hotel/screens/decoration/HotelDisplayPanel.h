#pragma once
#include "hotel/screens/decoration/FurnitureDisplayOptionView.h"
#include "hotel/screens/decoration/SheetPanel.h"

namespace hotel {

// The sheet of decoration mode, for one slot of one room. The first time, a guide has the player place the bed that was a gift.
class HotelDisplayPanel : public SheetPanel {
public:
    void OnAwake() override;
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnUpdate() override;
    void OnHide() override;
    bool Escape() override { return !tutFlag && SheetPanel::Escape(); }

private:
    void Arrived() override;
    void GuidedClick(const std::string& piece);
    void RefreshDiamond();

    Ref<Text> diamondText, coinText;
    Ref<ButtonPro> diamondBtn;
    Ref<FurnitureDisplayOptionView> view;
    FIELDS(HotelDisplayPanel, diamondText, coinText, diamondBtn, view)

    FurnitureSlot slot;
    bool tutFlag = false;
};

}  // namespace hotel
