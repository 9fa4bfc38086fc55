#pragma once
#include "framework/widgets/TextBlend.h"
#include "travel/screens/NumberPanel.h"

namespace travel {

// The number of the player's room, whether others may join by it, and the way into another's room.
class RoomInfoPanel : public NumberPanel {
public:
    void OnAwake() override;
    void OnStart() override;
    void UpdatePanel() override;
    void OnHide() override;

private:
    void Confirm(const std::string& room) override;
    void Switch();

    Ref<ButtonPro> copyBtn, switchBtn;
    Ref<TextBlend> roomIdText;
    FIELDS(RoomInfoPanel, copyBtn, switchBtn, roomIdText)
};

}  // namespace travel
