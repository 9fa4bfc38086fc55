#include "hotel/screens/decoration/FurnitureOpenPanel.h"

#include "doors/TutorialPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/HotelTutorialManager.h"
#include "hotel/economy/Refusal.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/decoration/SlotTexts.h"
#include "hotel/screens/production/HotelPlantManager.h"

namespace hotel {

COMPONENT(FurnitureOpenPanel)

void FurnitureOpenPanel::OnStart() {
    okBtn->onClick.Add({this, &FurnitureOpenPanel::OkBtnClick});
    backBtn->onClick.Add({this, &FurnitureOpenPanel::Close});
}

void FurnitureOpenPanel::Show(const Args& args) {
    slot = std::apply(&FurnitureSlot::At, FURNITURE_OPEN_PANEL.Read(args));
    DialogPanel::Show(args);
}

void FurnitureOpenPanel::UpdatePanel() {
    if (auto look = slot.Look()) {
        detailImg->SetPicture(HotelResources::I().GetStampSpriteFurniture(look->stamp));
        titleText->SetText(SlotTitle(slot.type, false));
    }
    slot.WriteOffer(*coinText, *starText);
    if (IsGuided()) UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, {TutMode::hotel_unlockFurniture2, okBtn->node});
}

void FurnitureOpenPanel::OnHide() { UIPanelManager::I().HidePanel(TUTORIAL_PANEL); }

bool FurnitureOpenPanel::Escape() { return IsGuided() || DialogPanel::Escape(); }

bool FurnitureOpenPanel::IsGuided() const {
    return TutorialManager::Now().ShowTutorial && slot.type == FurnitureType::diningTable &&
           !TutorialManager::Data().hotel_unlockFurniture2;
}

void FurnitureOpenPanel::OkBtnClick() {
    if (!slot.IsAffordable()) {
        Close();
        return OfferCoins();
    }
    UIPanelManager& panels = UIPanelManager::I();
    int levelBefore = PropertyManager::UserStarLv();
    slot.Build();
    if (slot.room->RoomType != RoomType::plant) TaskManager::Check_FurnitureBuy();
    else if (HotelPlantManager::Exists()) HotelPlantManager::I().PlantUnlock(HotelCommon::ToPlantType(slot.Piece().EquipType));
    slot.ShowChange();
    Close();
    panels.Notification(Tutorial_nextStep, {TutMode::hotel_unlockFurniture2});

    if (TutorialManager::Now().ShowTutorial && slot.type == FurnitureType::diningTable && !TutorialManager::Data().hotel_demand) {
        panels.Notification(Hotel_scrolling, false);
        HotelLogicManager::I().SetTutorialRoomVisitor(TutorialManager::FIRST_ROOM_ID);
    }
    HotelTutorialManager::CheckOpenDisplay();
    slot.ReportBuild(levelBefore, slot.Piece().EquipType);
}

}  // namespace hotel
