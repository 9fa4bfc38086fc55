#pragma once
#include "../life/RunningHotel.h"
#include "doors/HotelPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/house/building/lobby/BaseHall.h"

namespace hotel {

// Stands in for a pop-up, and keeps what it was shown with.
class WatchedPanel : public UIPanelBase {
public:
    Args shownWith;
    void Show(const Args& args) override {
        shownWith = args;
        UIPanelBase::Show(args);
    }
    FIELDS(WatchedPanel)
};

// The running hotel, for tests of what is seen and touched.
class HotelOnScreen : public RunningHotel {
protected:
    static Node& Screen() { return *Panels().Live(HOTEL_PANEL.name)->node; }
    static BaseHall& Lobby() { return *Screen().GetInTree<BaseHall>(); }
    static std::vector<Room*> Rooms() { return Screen().AllInTree<Room>(); }  // from the top
    static Node& Part(int room, const char* name) { return *View(room).room->node->FindBelow(name); }
    static FurnitureHighLight& Frame(int room, FurnitureType type, int seat = 0);

    static void Watch(const AnyPanel& panel);  // before it is first shown
    static const Args& ShownWith(const AnyPanel& panel) { return dynamic_cast<WatchedPanel&>(*Panels().Live(panel.name)).shownWith; }

    static std::string Place(Vec2 point) { return std::to_string(point.x) + " " + std::to_string(point.y); }
    void Tap(const Node& node) { Play("tap " + Place(node.WorldRect().Center())); }
    void LookAt(int room);
};

}  // namespace hotel
