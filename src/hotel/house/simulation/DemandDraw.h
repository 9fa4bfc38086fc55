#pragma once
#include <memory>

namespace hotel {

struct DemandCommand;
struct RoomSaveData;
struct ServicesPoolData;

// What an idle guest of that room asks for next: in a room of seats, the one who has waited longest. None when nobody waits
// there, or when there is nothing that the room could serve.
std::shared_ptr<DemandCommand> DrawDemand(const RoomSaveData& room, const ServicesPoolData& pool);

}  // namespace hotel
