#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "store/widgets/ADButton.h"
#include "travel/screens/TravelDisplayManager.h"

namespace travel {

// The train on its way through days and nights, and how long that still takes. The journey goes on when it is closed.
class TravelPanel : public UIPanelBase {
public:
    void OnStart() override;
    void InitLayout() override;
    void UpdatePanel() override;
    void OnHide() override;
    bool Escape() override;

private:
    void SeatTravellers();
    void EmptySeats();

    Ref<TextBlend> timmerText;
    Ref<ADButton> adButton;
    Ref<ButtonPro> closeBtn;
    Ref<Node> bgView, topCon;
    std::vector<Ref<Node>> seats;  // behind the windows of the carriage
    std::vector<TravelDisplayManager::Piece> heads;
    std::string journey;  // its hash
    FIELDS(TravelPanel, timmerText, adButton, closeBtn, bgView, topCon, seats)
};

}  // namespace travel
