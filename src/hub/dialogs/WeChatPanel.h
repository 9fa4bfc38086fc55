#pragma once
#include "engine/text/Text.h"
#include "framework/dialogs/DialogPanel.h"

namespace hub {

// Names the account under which the players' chat group is found.
class WeChatPanel : public DialogPanel {
public:
    void UpdatePanel() override;

    FIELDS(WeChatPanel, accountText)

private:
    Ref<Text> accountText;
};

}  // namespace hub
