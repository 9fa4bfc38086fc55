/*
 * Shows the garden's gate in an animation chosen by theme, with a number asked from the garden's
 * module, and leads there on a click. The click is logged, then the loading panel gets EnterGarden
 * as its callback, which leaves the other modules before entering the garden.
 */
#include "hotel/house/building/lobby/GardenEntrance.h"

#include "doors/Garden.h"
#include "framework/base/BigNum.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/records/HotelEnums.h"
#include "platform/services/SDKManager.h"

namespace hotel {

namespace {
void EnterGarden() {
    using enum ModuleType;
    ModuleManager::I().ModuleExit(Main | Hotel | Account | Travel | Illustrated);
    ModuleManager::I().ModuleEnter(Garden);
}

void GardenBtnClick() {
    SDKManager::OnEventQv_Array({{"event_name", "button_click"}, {"button_id", "goto_garden"}});
    UIPanelManager::I().ShowPanel(::UICommon::CLOUD_LOADING_PANEL, EnterGarden, 0, {});
}
}  // namespace

COMPONENT(GardenEntrance)

void GardenEntrance::InitDisplay(HotelTheme theme) { skeleton->Play(theme == HotelTheme::sea ? "haiyang" : "huli", true); }

void GardenEntrance::OnStart() { btn->onClick.AddOnce(GardenBtnClick); }

// Asked afresh at each call; between calls the text stays as it was.
void GardenEntrance::UpdateValue() { text->SetText(BigNum(ModuleManager::I().Invoke(MSG_Garden_Energy)).ToString()); }

}  // namespace hotel
