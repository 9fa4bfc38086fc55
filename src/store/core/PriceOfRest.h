#pragma once
#include <optional>

#include "store/core/GoodsInfo.h"

namespace store {

// What a good costs without what the player has of it: a suit without the pieces that are in the hotel, a team without what its
// waiters were hired for already. Nothing when all of it is there.
std::optional<int> PriceOfRest(const GoodsInfo& row);

}  // namespace store
