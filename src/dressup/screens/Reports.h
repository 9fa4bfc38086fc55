#pragma once
#include "platform/services/SDKManager.h"

// What these screens tell analytics more than once.
namespace dressup {

inline void ReportClick(const char* buttonId) { SDKManager::OnEventQv_Array({{"event_name", "button_click"}, {"button_id", buttonId}}); }

inline void ReportDiamonds(const char* event, const char* reason, int amount) {
    SDKManager::OnEventQv_Array({{"event_name", event}, {"res_id", "diamond"}, {"res_evt_key", reason}, {"amount", amount}});
}

}  // namespace dressup
