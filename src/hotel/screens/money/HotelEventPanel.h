#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/records/HotelTables.h"
#include "store/widgets/ADButton.h"
#include "store/widgets/DiamondButton.h"

namespace hotel {

// The offer of an event's character, for diamonds or an advert. The character waits while it is open.
class HotelEventPanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnHide() override;

protected:
    std::shared_ptr<HotelEventData> hotelEventData;

private:
    size_t Kind() const { return static_cast<size_t>(hotelEventData->type) - 1; }
    void DiamondBtnClick();
    void Accept();

    Ref<Node> logos;  // one child for each character
    Ref<TextBlend> guideText, closeText;
    Ref<DiamondButton> diamondButton;
    Ref<ADButton> rvAdBtn;
    FIELDS(HotelEventPanel, logos, guideText, closeText, diamondButton, rvAdBtn)

    bool completed = false;
};

}  // namespace hotel
