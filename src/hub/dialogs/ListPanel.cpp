/*
 * Places a head and a scrolling list below the safe area, and lets the close button do the same as
 * Escape.
 */
#include "hub/dialogs/ListPanel.h"

#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"

namespace hub {

void ListPanel::OnStart() { closeBtn->onClick.Add({this, &ListPanel::Escape}); }

void ListPanel::InitLayout() {
    UIPanelBase::InitLayout();
    float top = UIPanelManager::I().GetSafeAreaTop();
    topRect->SetAnchoredPosition({0, UICommon::TOP_POS_Y - top});
    // With TOP_POS_Y at -60 and a safe area of 40, the head sits at -100 and the list's offset is
    // -160.
    scrollRect->node->SetOffsets({}, {0, 2 * UICommon::TOP_POS_Y - top});
}

bool ListPanel::Escape() {
    HideThis();
    return true;
}

void ListPanel::ScrollToTop() {
    scrollRect->StopMoving();
    scrollRect->content->SetAnchoredY(0);
}

}  // namespace hub
