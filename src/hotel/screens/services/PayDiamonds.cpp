/*
 * Compares the balance with the price before taking anything. Too few diamonds bring up the store
 * and a tip, and nothing is deducted or reported; a balance equal to the price is enough.
 */
#include "hotel/screens/services/PayDiamonds.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"

namespace hotel {

bool PayDiamonds(int price, const char* purpose) {
    if (PropertyManager::UserGetDiamond() < price) {
        UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, false);
        UIPanelManager::I().ShowTips(I18n::GetText("Shop_text_noDiamond"));
        return false;
    }
    PropertyManager::UserReduceDiamond(price);
    SDKManager::OnEventQv_Array({{"event_name", "res_use"}, {"res_id", "diamond"}, {"res_evt_key", purpose}, {"amount", price}});
    return true;
}

}  // namespace hotel
