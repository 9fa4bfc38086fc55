/*
 * Sizes the scrolling tower of floors and moves it to a chosen room. The focusing methods work out
 * which height of the content should lie in the middle of the view, and MoveTo animates there.
 */
#include "hotel/screens/FloorView.h"

#include "framework/base/ModuleType.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

COMPONENT(FloorView)

void FloorView::RefreshFloor() {
    float height = std::max(floorLayout->PreferredHeight(), floorScrollRect->Viewport().Height());
    floorLayout->node->SetHeight(height);
    floorScrollRect->content->SetHeight(height);
}

float FloorView::HeightOf(const Node& target) const { return floorScrollRect->content->FromWorld(target.Position()).y; }

float FloorView::RepairTarPos(float y) const {
    float half = floorScrollRect->Viewport().Height() / 2;
    // With a view of 1000 and a content of 3000, y stays within 500 and 2500, so no space shows
    // beyond the ends.
    return std::max(half, std::min(y, floorScrollRect->content->Height() - half));
}

void FloorView::SimpleFocusRoom(const Node& target, Action<> arrived, bool force) {
    MoveTo(RepairTarPos(HeightOf(target)), std::move(arrived), force);
}

void FloorView::FocusRoom(const Node& target, Sheet sheet) {
    SetScrolling(false);
    float sheetHeight = sheet == Sheet::service ? UICommon::HOTEL_OPERATE_HEIGHT_MIN + UIPanelManager::I().GetSafeAreaBottom()
                                                : UICommon::HOTEL_OPERATE_HEIGHT;
    float foot = HeightOf(target) - target.Height() * target.Scale().y / 2;
    // Puts the room's foot on the upper edge of the sheet: foot 900, sheet 400 and view 1000 give
    // 1000, so the view begins at 500.
    MoveTo(foot - sheetHeight + floorScrollRect->Viewport().Height() / 2, {}, false);
}

// The content hangs by its foot on the middle of the view.
void FloorView::MoveTo(float y, Action<> arrived, bool force) {
    floorTween.Kill();
    floorScrollRect->StopMoving();
    floorScrollRect->pause = true;
    floorTween = Tween::AnchoredMoveY(floorScrollRect->content.Get(), -y, 0.35f)
                     .Ease(Ease::OutQuint)
                     .SetModuleType(ModuleType::Hotel)
                     .OnComplete({this, [this, arrived] {
        // Released before the callback, so that a new move begun there keeps its own pause.
        floorScrollRect->pause = false;
        arrived();
    }});
    if (force) floorTween.Complete();
}

}  // namespace hotel
