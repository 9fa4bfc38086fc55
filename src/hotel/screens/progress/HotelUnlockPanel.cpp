#include "hotel/screens/progress/HotelUnlockPanel.h"

#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

COMPONENT(HotelUnlockPanel)

void HotelUnlockPanel::Show(const Args& args) {
    std::tie(hideCall) = HOTEL_UNLOCK_PANEL.Read(args);
    KeepsakePanel::Show(args);
}

void HotelUnlockPanel::UpdatePanel() {
    Present(*keyRect);
    Tween::Delay(this, 1).SetModuleType(ModuleType::Hotel).OnComplete({this, &HotelUnlockPanel::CloseBtnClick});
}

void HotelUnlockPanel::CloseBtnClick() {
    PutAway(*keyRect, ModuleManager::I().Invoke(MSG_Main_getHotelBtn), {this, [this] { HideThis(true); }});
}

}  // namespace hotel
