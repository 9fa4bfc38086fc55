/*
 * Looks up a guest's data by ID; timers and state keep their defaults.
 */
#include "hotel/house/simulation/figures/VisitorStatus.h"

#include "hotel/economy/HotelResources.h"

namespace hotel {

VisitorStatus::VisitorStatus(int vID) : VisitorData(HotelResources::I().GetVisitorData(vID)) {}

}  // namespace hotel
