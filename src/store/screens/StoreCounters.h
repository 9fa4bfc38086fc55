#pragma once
#include "framework/base/Goods.h"
#include "framework/widgets/TextBlend.h"

namespace store {

// What the player has to spend, above a store: content/store/Counters.xml.
class StoreCounters : public Component {
public:
    void Refresh();
    void ShowOnly(EGoodsType kind);  // and the diamonds

private:
    Ref<TextBlend> coins, diamonds, energy, hints;
    FIELDS(StoreCounters, coins, diamonds, energy, hints)
};

}  // namespace store
