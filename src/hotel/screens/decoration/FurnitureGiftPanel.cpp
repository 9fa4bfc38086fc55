#include "hotel/screens/decoration/FurnitureGiftPanel.h"

#include "doors/HotelPanel.h"
#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"

namespace hotel {

COMPONENT(FurnitureGiftPanel)

void FurnitureGiftPanel::OnStart() { okBtn->onClick.Add({this, &FurnitureGiftPanel::Close}); }

void FurnitureGiftPanel::UpdatePanel() {
    constexpr const char* GIFT = TutorialManager::TUT_FURNITURE_ID;
    HotelResources& resources = HotelResources::I();
    auto gift = resources.GetFurnitureDisplayData(GIFT);
    if (!gift) throw std::logic_error("Only an open hotel gives furniture");
    detailImg->SetPicture(resources.GetStampSpriteFurniture(gift->stamp));
    if (HotelDataManager::I().FurnitureIsUnlock(GIFT)) return;
    HotelDataManager::I().FurnitureUnlock(GIFT);
    PropertyManager::UserAddStar(resources.GetFurnitureUnLockData(GIFT)->starReward);
}

void FurnitureGiftPanel::OnHide() {
    UIPanelManager::I().Notification(Hotel_normalMode, false);
    ModuleManager::I().Notification(MSG_Main_tutorial_Display);
}

}  // namespace hotel
