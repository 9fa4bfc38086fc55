#include "hotel/house/building/lobby/RoofSea.h"

namespace hotel {

COMPONENT(RoofSea)

}  // namespace hotel
