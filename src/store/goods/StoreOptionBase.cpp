/*
 * Binds a cell to one row of the catalogue, and pays for that row with the price and callback that
 * were set with it.
 */
#include "store/goods/StoreOptionBase.h"

#include "store/core/StoreManager.h"

namespace store {

void StoreOptionBase::InitDisplay(EGoodsType type, int subType, bool inMainStore, std::optional<int> dCost, Action<bool> result) {
    const GoodsInfo* row = StoreManager::Find(type, subType);
    // Thrown before any field changes, so the cell still holds its former row.
    if (!row) throw std::logic_error("A cell is to show a row that the catalogue lacks");
    curGoodsInfo = *row;
    mainStore = inMainStore;
    diamondCost = dCost.value_or(row->Price());
    coinReward = {};
    callBack = std::move(result);
    node->SetName(row->id);
    node->SetActive(true);
    node->SetScale(1);
    node->SetOpacity(1);
    // Dress and OnRefreshText read the fields above, so these must be set first.
    Dress();
    OnRefreshText();
    RefreshInfo();
}

void StoreOptionBase::BtnClickCall() {
    StoreManager::Payment(curGoodsInfo.type, curGoodsInfo.goodsType, mainStore, diamondCost, coinReward, callBack);
}

}  // namespace store
