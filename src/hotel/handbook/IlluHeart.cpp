#include "hotel/handbook/IlluHeart.h"

namespace hotel {

COMPONENT(IlluHeart)

}  // namespace hotel
