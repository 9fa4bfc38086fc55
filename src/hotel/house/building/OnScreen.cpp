/*
 * Fades a group fully in or out by whether its two marks are visible; the node stays active either
 * way.
 */
#include "hotel/house/building/OnScreen.h"

#include "framework/panels/UIPanelManager.h"

namespace hotel {

void DrawWhileOnScreen(Node& group, Node& top, Node& bottom) { group.SetOpacity(UIPanelManager::I().Visible(&top, &bottom) ? 1 : 0); }

}  // namespace hotel
