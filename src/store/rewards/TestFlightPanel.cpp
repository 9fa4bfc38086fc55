#include "store/rewards/TestFlightPanel.h"

#include "platform/services/SDKManager.h"
#include "store/core/StoreEvents.h"
#include "store/rewards/TestFlightManager.h"

namespace store {

COMPONENT(TestFlightPanel)

void TestFlightPanel::UpdatePanel() { StoreEvents::Popup("testflight"); }

void TestFlightPanel::OkBtnClick() {
    std::string link = TestFlightManager::I().Link();
    if (link.empty()) return;
    Close();
    SDKManager::OpenLink(link);
    TestFlightManager::I().TestFlightClick();
    StoreEvents::Click("goto_testflight");
}

}  // namespace store
