#include "HotelOnScreen.h"

#include "engine/scene/Template.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"

namespace hotel {

COMPONENT(WatchedPanel)

FurnitureHighLight& HotelOnScreen::Frame(int room, FurnitureType type, int seat) {
    for (FurnitureHighLight* frame : View(room).room->node->AllInTree<FurnitureHighLight>())
        if (frame->FType == type && frame->FuncIndex == seat) return *frame;
    throw std::runtime_error("The room has no such furniture");
}

void HotelOnScreen::Watch(const AnyPanel& panel) { Session::Get<Templates>().Add(std::string("UIPanel/") + panel.name, "<WatchedPanel/>"); }

void HotelOnScreen::LookAt(int room) {
    Panels().Notification(Hotel_moveTo, room);
    Pass(0.4);
}

}  // namespace hotel
