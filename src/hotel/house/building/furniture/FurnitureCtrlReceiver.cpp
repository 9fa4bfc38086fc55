/*
 * Holds only the COMPONENT line; the touch area's members are inline.
 */
#include "hotel/house/building/furniture/FurnitureCtrlReceiver.h"

namespace hotel {

COMPONENT(FurnitureCtrlReceiver)

}  // namespace hotel
