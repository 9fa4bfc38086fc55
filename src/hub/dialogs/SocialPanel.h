#pragma once
#include "framework/dialogs/DialogPanel.h"

namespace hub {

// Leads to the players' two chat groups.
class SocialPanel : public DialogPanel {
public:
    void OnStart() override;

    FIELDS(SocialPanel, weChatBtn, qqBtn)

private:
    Ref<ButtonPro> weChatBtn, qqBtn;
};

}  // namespace hub
