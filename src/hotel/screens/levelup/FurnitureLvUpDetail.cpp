#include "hotel/screens/levelup/FurnitureLvUpDetail.h"

namespace hotel {

COMPONENT(FurnitureLvUpDetail)

}  // namespace hotel
