/*
 * Ties a cell to one of the goods and sends a tap on to the payment.
 */
#include "store/screens/older/OlderCell.h"

#include "engine/base/Enum.h"
#include "store/core/StoreManager.h"

namespace store {

void OlderCell::SetGoods(GoodsEnum goods) {
    curType = goods;
    node->SetName(NameOf(goods));
    node->SetOpacity(1);
}

void OlderCell::BtnClick() {
    bool mustWait = StoreManager::DiamondsUsedUp() || StoreManager::DiamondPerLimit();
    // The wait holds back just the diamonds for an advert; other goods go on to Payment.
    if (curType != GoodsEnum::diamond_1 || !mustWait) StoreManager::Payment(curType, mainStore, diamondCost, {}, callBack);
}

}  // namespace store
