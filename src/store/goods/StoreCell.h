#pragma once
#include "framework/panels/ListPiece.h"

namespace store {

// Base of whatever a store sells in one cell.
class StoreCell : public ListPiece {
public:
    virtual void RefreshInfo() {}  // prices have arrived from the phone's shop
};

}  // namespace store
