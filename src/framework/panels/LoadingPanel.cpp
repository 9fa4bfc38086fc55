#include "framework/panels/LoadingPanel.h"

#include "framework/panels/UIPanelManager.h"

COMPONENT(LoadingPanel)

void LoadingPanel::UpdatePanel() {
    UIPanelBase::UpdatePanel();
    constexpr float SPOT_ABOVE_MIDDLE = 80;
    spotLightRect->SetHeight(UIPanelManager::I().RealCanvasSize().y * 0.5f + SPOT_ABOVE_MIDDLE);
}

void LoadingPanel::SetProcess(float value) {
    constexpr float EMPTY_WIDTH = 90, FULL_WIDTH = 634;
    curProcess = value;
    fillImg->node->SetWidth(Lerp(EMPTY_WIDTH, FULL_WIDTH, std::clamp(value, 0.0f, 1.0f)));
}
