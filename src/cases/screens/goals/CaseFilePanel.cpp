/*
 * Lays out a case file page: the bar goes to the top, and the list ends above the banner and safe
 * area.
 */
#include "cases/screens/goals/CaseFilePanel.h"

#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

void CaseFilePanel::InitLayout() {
    DialogPanel::InitLayout();
    Node& pages = *scroll->node;
    PlaceTopBar(*topConRect, &pages);
    // The upper edge is read back and kept; only the lower one changes.
    pages.SetOffsets({0, SDKManager::GetBannerHeight() + UIPanelManager::I().GetSafeAreaBottom()}, pages.OffsetMax());
}

}  // namespace cases
