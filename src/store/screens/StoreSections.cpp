/*
 * Finds a row of STORE_SECTIONS by whichever of its three keys the caller has; one template does
 * the search for the overloads.
 */
#include "store/screens/StoreSections.h"

#include <algorithm>

namespace store {

template <class Name>
static const StoreSection& Find(Name StoreSection::* member, Name name) {
    auto* found = std::ranges::find(STORE_SECTIONS, name, member);
    return found == std::end(STORE_SECTIONS) ? STORE_SECTIONS[0] : *found;
}

const StoreSection& SectionOf(EGoodsType goods) { return Find(&StoreSection::goods, goods); }
const StoreSection& SectionOf(EStoreType type) { return Find(&StoreSection::type, type); }
const StoreSection& SectionOf(StoreType asked) { return Find(&StoreSection::asked, asked); }

const StoreSection& CurrencySection(StoreType asked) {
    // Relies on the order of StoreType: a value put between Diamond and Coins would count as a
    // currency too.
    bool isCurrency = asked >= StoreType::Diamond && asked <= StoreType::Coins;
    return SectionOf(isCurrency ? asked : StoreType::Coins);
}

}  // namespace store
