#pragma once
#include "framework/dialogs/FadingPanel.h"

// Shows that an answer of the game's server is on its way, or that there is no network.
class NetworkTipsPanel : public FadingPanel {
public:
    void Show(const Args& args) override;  // its NetworkTipsMode

private:
    Ref<Node> loading, error;
    FIELDS(NetworkTipsPanel, loading, error)
};
