#pragma once
#include "travel/screens/NumberPanel.h"

namespace travel {

// Invites a player by the number on their page of friends.
class InvitePanel : public NumberPanel {
    void Confirm(const std::string& roleId) override;
    void NobodyHas(const std::string& number);
    FIELDS(InvitePanel)
};

}  // namespace travel
