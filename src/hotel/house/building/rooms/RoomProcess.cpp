/*
 * Adds no logic; the bar and text are public, to be set directly.
 */
#include "hotel/house/building/rooms/RoomProcess.h"

namespace hotel {

COMPONENT(RoomProcess)

}  // namespace hotel
