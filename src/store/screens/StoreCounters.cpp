#include "store/screens/StoreCounters.h"

#include "engine/scene/Node.h"
#include "framework/player/PropertyManager.h"

namespace store {

COMPONENT(StoreCounters)

void StoreCounters::Refresh() {
    if (!node->IsActiveInTree()) return;
    coins->SetText(PropertyManager::ShownProfit().ToString());
    diamonds->SetText(std::to_string(PropertyManager::UserGetDiamond()));
    energy->SetText(std::to_string(PropertyManager::UserGetAP()));
    hints->SetText(std::to_string(PropertyManager::UserGetTips()));
}

void StoreCounters::ShowOnly(EGoodsType kind) {
    coins->node->Parent()->SetActive(kind == EGoodsType::coin);
    energy->node->Parent()->SetActive(kind == EGoodsType::ap);
    hints->node->Parent()->SetActive(kind == EGoodsType::tip);
}

}  // namespace store
