#pragma once
#include "hotel/themes/terror/TerrorPiece.h"

namespace hotel {

// An exhibit. Its guest stands at its origin, so it is drawn a little beside that.
class FuncTerrorMuseum : public TerrorPiece {
public:
    Node* GetManAnchor(int) override { return node; }
    Node* GetManSitAnchor(int) override { return node; }

    FIELDS(FuncTerrorMuseum)
};

}  // namespace hotel
