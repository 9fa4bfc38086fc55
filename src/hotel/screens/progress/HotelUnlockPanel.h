#pragma once
#include "hotel/screens/progress/KeepsakePanel.h"

namespace hotel {

// The hotel is the player's now: its key shows for a second, and flies into its tab.
class HotelUnlockPanel : public KeepsakePanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnHide() override { std::exchange(hideCall, {})(); }
    bool Escape() override { return true; }  // it goes by itself

private:
    void CloseBtnClick();

    Ref<Node> keyRect;
    FIELDS(HotelUnlockPanel, keyRect)

    Action<> hideCall;
};

}  // namespace hotel
