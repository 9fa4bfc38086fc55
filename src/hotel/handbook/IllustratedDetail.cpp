/*
 * Shows one piece of furniture and pays the diamond for finding it. InitDisplay keeps the piece,
 * fills the picture and decides on the button, then leaves the texts to OnRefreshText, which can
 * run again on its own. TakeReward records the reward and tells the panel through messages.
 */
#include "hotel/handbook/IllustratedDetail.h"

#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/handbook/Handbook.h"
#include "hotel/records/RoomData.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(IllustratedDetail)

void IllustratedDetail::Started() { diamondBtn->onClick.Add({this, &IllustratedDetail::TakeReward}); }

void IllustratedDetail::InitDisplay(float arrowX, std::shared_ptr<FurnitureDisplayData> piece) {
    fdd = std::move(piece);
    arrowRect->SetAnchoredX(arrowX);
    Handbook::ShowFurniture(*detailImg, *fdd);
    bgColImg->SetColor(Handbook::QualityColor(fdd->quality));
    diamondBtn->node->SetActive(Handbook::FurnitureRewardIsDue(fdd->ID));
    OnRefreshText();
}

void IllustratedDetail::OnRefreshText() {
    // No piece is kept until the first InitDisplay.
    if (!fdd) return;
    nameText->SetText(Handbook::TextOrNothing(fdd->nameKey));
    detailText->SetText(Handbook::TextOrNothing(fdd->detailKey));
    labelText1->SetText(I18n::GetText("Hotel_handbook_text_introduce"));
    diaBtnText->SetText(Handbook::RewardCaption());
}

void IllustratedDetail::TakeReward() {
    // The reward is recorded first, since the cell's mark and the panel's check both read the
    // records when the messages arrive.
    HotelDataManager::I().IlluRewardFurniture(fdd->ID);
    UIPanelManager::I().Notification(Illustrated_Furniture_RefreshRedMark, fdd->ID);
    UIPanelManager::I().Notification(Illustrated_Diamond, diamondBtn->node->Position(), "illus_furniture", IllustrationType::Furniture);
    diamondBtn->node->SetActive(false);
}

}  // namespace hotel
