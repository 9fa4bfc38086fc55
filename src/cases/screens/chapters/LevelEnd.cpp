/*
 * Makes room for the native ad card only when one is loaded: the item is then 600 high instead of
 * 345.
 */
#include "cases/screens/chapters/LevelEnd.h"

#include "platform/services/SDKManager.h"

namespace cases {

COMPONENT(LevelEnd)

void LevelEnd::Woken() { moreBtn->onClick.Add(&SDKManager::OpenNativeAdCard); }

void LevelEnd::Fit() {
    constexpr float HEIGHT_WITH_CARD = 600, HEIGHT = 345;
    bool hasCard = SDKManager::LoadNativeAdCard();
    moreBtn->node->SetActive(hasCard);
    node->SetHeight(hasCard ? HEIGHT_WITH_CARD : HEIGHT);
}

}  // namespace cases
