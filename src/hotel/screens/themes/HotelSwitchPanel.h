#pragma once
#include "framework/panels/UIPanelBase.h"
#include "hotel/screens/themes/HotelSwitchSubContent.h"

namespace hotel {

// The player's hotels, a card each, and the way into those that are open.
class HotelSwitchPanel : public UIPanelBase {
public:
    void OnStart() override;
    void UpdatePanel() override;
    bool Escape() override;

    void ChangeSub(bool left);

private:
    void ShowContent(int side);
    void OKBtnClick();

    Ref<HotelSwitchSubContent> sub1, sub2;
    Ref<ButtonPro> leftBtn, rightBtn;
    Ref<Node> leftMark, rightMark;  // there coins wait
    FIELDS(HotelSwitchPanel, sub1, sub2, leftBtn, rightBtn, leftMark, rightMark)

    HotelTheme subTheme{};  // whose card is in front
    int subIndex = 0;       // cards since it was shown
};

}  // namespace hotel
