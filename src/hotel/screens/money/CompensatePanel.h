#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

// Pays for the floors that a player lost to an update of the game, however it is closed.
class CompensatePanel : public DialogPanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;

private:
    void Close() override;

    Ref<Text> coinText, diamondText;
    Ref<ButtonPro> okBtn;
    FIELDS(CompensatePanel, coinText, diamondText, okBtn)

    std::shared_ptr<CompensateData> compensateData;
};

}  // namespace hotel
