#pragma once
#include <memory>

// What messages to and from the hotel carry.
namespace hotel {

enum class FurnitureType;
enum class HotelEventType;
enum class HotelMode;
enum class TaskStatus;
struct BaseHallVisitorCommand;
struct BaseHallWaiterCommand;
struct DemandCommand;
struct EventAvatarCommand;
struct RoomSaveData;
struct ServiceData;
class Visitor;

}  // namespace hotel
