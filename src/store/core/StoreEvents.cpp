#include "store/core/StoreEvents.h"

#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"

namespace store {

void StoreEvents::Popup(const std::string& id) { SDKManager::OnEventQv_Array({{"event_name", "popup_window"}, {"popup_id", id}}); }
void StoreEvents::Click(const std::string& id) { SDKManager::OnEventQv_Array({{"event_name", "button_click"}, {"button_id", id}}); }
void StoreEvents::Attribute(const std::string& name, bool onlyOnce) {
    SDKManager::OnEvent_Adjust(Settings::Get("adjust_" + name), onlyOnce);
}

}  // namespace store
