#pragma once
#include "framework/dialogs/DialogPanel.h"

namespace hub {

// Says from which age on the game is meant to be played, for the regions that ask for that.
class AgeGuidePanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void OnHide() override { std::exchange(action, {})(); }

    FIELDS(AgeGuidePanel)

protected:
    void Close() override { HideThis(true); }

private:
    Action<> action;
};

}  // namespace hub
