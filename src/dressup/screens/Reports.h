#pragma once
#include "platform/services/SDKManager.h"

// What these screens tell analytics more than once.
namespace dressup {

inline void ReportClick(const char* buttonId) { SDKManager::OnEventQv_Array({{"event_name", "button_click"}, {"button_id", buttonId}}); }

}  // namespace dressup
