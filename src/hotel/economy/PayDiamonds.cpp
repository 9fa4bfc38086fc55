/*
 * Passes the payment to PropertyManager and, when that returns false, opens the diamond store and
 * then shows the tip; the caller must hand nothing over on false.
 */
#include "hotel/economy/PayDiamonds.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"

namespace hotel {

bool PayDiamonds(int price, const char* purpose) {
    if (PropertyManager::PayDiamonds(price, purpose)) return true;
    UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, false);
    UIPanelManager::I().ShowTips(I18n::GetText("Shop_text_noDiamond"));
    return false;
}

}  // namespace hotel
