#include "store/screens/StoreSections.h"

#include <algorithm>

namespace store {

const StoreSection& CurrencySection(StoreType asked) {
    bool isCurrency = asked >= StoreType::Diamond && asked <= StoreType::Coins;
    return *std::ranges::find(STORE_SECTIONS, isCurrency ? asked : StoreType::Coins, &StoreSection::asked);
}

}  // namespace store
