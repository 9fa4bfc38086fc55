#include "store/core/GoodsInfo.h"

#include "framework/base/GoodsTables.h"

namespace store {

std::span<const int> WaitersOf(EWaiterGift gift) {
    using namespace Common;
    constexpr std::span<const int> GIFTS[] = {WAITER_GIFT_1, WAITER_GIFT_2, WAITER_GIFT_3, WAITER_GIFT_4,
                                              WAITER_GIFT_5, WAITER_GIFT_6, WAITER_GIFT_7};
    auto index = static_cast<size_t>(gift);
    return index < std::size(GIFTS) ? GIFTS[index] : std::span<const int>();
}

}  // namespace store
