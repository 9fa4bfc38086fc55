/*
 * Shared ground for the haunted hotel tests: room numbers, and helpers that work on the running
 * game's save records and scene. Put changes the record first and then sends the notification,
 * because that hands the room's save data on to whoever redraws it.
 */
#pragma once
#include "../life/RunningHotel.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

class HauntedHotel : public RunningHotel {
protected:
    static constexpr int ROOM = 101001, MUSEUM = 101003, BALLROOM = 101005, FAIR = 101007;

    // Brings it into the middle of the screen, clear of the buttons.
    void LookAt(int room) {
        UIPanelManager::I().Notification(Hotel_moveTo, room);
        Pass(0.5);
    }
    static void Put(int room, FurnitureType type, const std::string& id, int index = 0) {
        auto& place = *Record(room).GetFurnitureSaveData(type, index);
        place.ID = id;
        place.EquipType = HotelResources::I().GetFurnitureDisplayData(id)->equipType;
        UIPanelManager::I().Notification(Hotel_furnitureChanged, Controller(room).curRoomSaveData);
    }
    // Searches the room's whole tree, so a guest is found on a piece of furniture as well as on
    // the floor; null if nobody there has that ID.
    static Visitor* Figure(int room, int guest) {
        for (Visitor* figure : View(room).room->node->AllInTree<Visitor>())
            if (figure->ID == guest) return figure;
        return nullptr;
    }
    static bool IsIn(const Visitor* guest, const Node* holder) {
        auto inside = holder->AllInTree<Visitor>();
        return std::ranges::count(inside, guest) > 0;
    }
};

}  // namespace hotel
