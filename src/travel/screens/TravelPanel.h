#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "store/widgets/ADButton.h"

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
    Ref<TextBlend> timmerText;
    Ref<ADButton> adButton;
    Ref<ButtonPro> closeBtn;
    Ref<Node> bgView, topCon;
    std::string journey;  // its hash
    FIELDS(TravelPanel, timmerText, adButton, closeBtn, bgView, topCon)
};

}  // namespace travel
