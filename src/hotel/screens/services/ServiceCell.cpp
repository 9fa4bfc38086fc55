/*
 * Binds a cell to one service and gives derived cells the tools to draw it. Init must come before
 * ShowName, which reads the stored service.
 */
#include "hotel/screens/services/ServiceCell.h"

#include "hotel/house/simulation/demands/ServiceIcon.h"
#include "platform/language/I18n.h"

namespace hotel {

void ServiceCell::Init(Service data) {
    ServiceData = std::move(data);
    node->SetName(ServiceData->ID);
    ShowServiceIcon(*detailImg, *ServiceData, MAX_SIZE);
    node->SetScale(1);
    node->SetActive(true);
}

void ServiceCell::Started() {
    // Reads ServiceData at the time of the tap, so a cell initialised anew reports its new
    // service.
    button->onClick.Add({this, [this] { BtnClickCall(ServiceData, node); }});
}

void ServiceCell::Draw(bool lit, bool grey, float pictureY) {
    bgImg->SetPicture(bgSprites[lit]);
    detailEffect->SetEnabled(grey);
    detailImg->node->SetAnchoredPosition({0, pictureY});
}

// A missing translation leaves the name blank.
void ServiceCell::ShowName() { nameText->SetText(I18n::GetTextOrNull(ServiceData->nameKey).value_or("")); }

}  // namespace hotel
