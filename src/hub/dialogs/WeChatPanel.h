#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "engine/text/Text.h"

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
