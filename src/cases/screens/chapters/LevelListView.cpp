/*
 * Hides by opacity alone, so the node stays active and keeps checking.
 */
#include "cases/screens/chapters/LevelListView.h"

#include "framework/panels/UIPanelManager.h"

namespace cases {

void LevelListView::OnUpdate() { canvasGroup->SetOpacity(UIPanelManager::I().Visible(tAnchor.Get(), bAnchor.Get()) ? 1 : 0); }

}  // namespace cases
