#pragma once
#include "engine/motion/Tween.h"
#include "engine/scene/LayoutGroup.h"
#include "framework/widgets/ScrollRectHotel.h"

namespace hotel {

// The window on the hotel's floors: how tall they are, whether a finger may scroll them, and the moves that bring one of
// them into view.
class FloorView : public Component {
public:
    enum class Sheet { decoration, service };  // that covers the lower part of the screen

    Ref<ScrollRectHotel> floorScrollRect;
    Ref<VerticalGroup> floorLayout;

    void SetScrolling(bool on) { floorScrollRect->vertical = on; }
    void RefreshFloor();  // after a floor was added
    // To the middle of the screen, as far as the building's ends allow.
    void SimpleFocusRoom(const Node& target, Action<> arrived = {}, bool force = false);
    // To just above the sheet, where it stays until scrolling is switched on again.
    void FocusRoom(const Node& target, Sheet sheet);

    FIELDS(FloorView, floorScrollRect, floorLayout)

private:
    float HeightOf(const Node& target) const;
    float RepairTarPos(float y) const;
    void MoveTo(float y, Action<> arrived, bool force);

    Tween floorTween;
};

}  // namespace hotel
