#pragma once
#include "framework/widgets/TextBlend.h"
#include "hub/dialogs/ScreenTimeDialog.h"

namespace hub {

// Asks the player to confirm their name with the phone's services. It stays until ScreenTimeManager hears that they did.
class ScreenTimePanel : public ScreenTimeDialog {
public:
    void OnStart() override;
    void Show(const Args& args) override;

    FIELDS(ScreenTimePanel, detailText, coinNumText)

protected:
    void Close() override;

private:
    Ref<Text> detailText, coinNumText;
    Action<> callBack;
};

}  // namespace hub
