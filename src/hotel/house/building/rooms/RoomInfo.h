#pragma once
#include <vector>

#include "doors/HotelTypes.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"

class Node;

namespace hotel {

enum class PlantEquipType;
class Furniture;
class Room;
class RoomUnlock;

// What a room's view hands to its controller: where things are put, where people walk, and the furniture.
struct RoomInfo {
    int ID = 0;
    Ref<Room> room;
    Ref<Node> VisitorContent, VisitorContentUp;  // people stand at y 0 of these
    Ref<Node> Obstacle;                          // nobody lingers in front of it
    Ref<Node> CoinContent, EventCon, DemandCon, FuncCtrlCon, ServiceBubbleCon, DisplayCon;
    std::vector<Ref<Node>> anchors;        // the ends of an idle walk, then the door
    std::vector<Ref<Node>> anchorsUp;      // its ends upstairs; the second is the landing
    std::vector<Ref<Node>> coinAnchors;    // the ends of the line of coins
    std::vector<Ref<Node>> waiterAnchors;  // where a waiter stands, and where the guest meets them
    OrderedMap<FurnitureType, Ref<Furniture>> furniturePair;
    OrderedMap<FurnitureType, std::vector<Ref<Furniture>>> allFurniture;  // of rooms that have a kind several times
    OrderedMap<int, Ref<Furniture>> funcFurnPair;                         // by seat
    OrderedMap<PlantEquipType, Ref<Furniture>> plantFurnPair;
    Ref<RoomUnlock> roomUnlock;
};

}  // namespace hotel
