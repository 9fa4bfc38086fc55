#pragma once
#include <optional>

#include "store/core/GoodsInfo.h"

namespace store {

// What a suit costs without the pieces that the hotel has already; nothing when it has them all.
std::optional<int> SuitPrice(const GoodsInfo& row);

}  // namespace store
