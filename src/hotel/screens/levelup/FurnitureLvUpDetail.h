#pragma once
#include "hotel/screens/levelup/FurnitureLvUp.h"

namespace hotel {

// The same box for one piece.
class FurnitureLvUpDetail : public FurnitureLvUp {
    FIELDS(FurnitureLvUpDetail)
};

}  // namespace hotel
