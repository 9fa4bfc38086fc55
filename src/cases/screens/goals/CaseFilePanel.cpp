#include "cases/screens/goals/CaseFilePanel.h"

#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

void CaseFilePanel::OnStart() { closeBtn->onClick.Add({this, &CaseFilePanel::Close}); }

void CaseFilePanel::InitLayout() {
    constexpr float TOP_BAR = 155;
    UIPanelBase::InitLayout();
    UIPanelManager& panels = UIPanelManager::I();
    topConRect->SetAnchoredPosition({0, -TOP_BAR / 2 - panels.GetSafeAreaTop()});
    scroll->node->SetOffsets({0, SDKManager::GetBannerHeight() + panels.GetSafeAreaBottom()}, {0, -TOP_BAR - panels.GetSafeAreaTop()});
}

bool CaseFilePanel::Escape() {
    Close();
    return true;
}

void CaseFilePanel::Close() { UIPanelManager::I().HidePanel(PanelName()); }

}  // namespace cases
