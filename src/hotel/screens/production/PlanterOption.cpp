#include "hotel/screens/production/PlanterOption.h"

#include <fmt/format.h>

#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/screens/production/HotelPlantManager.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(PlanterOption)

void PlanterOption::Started() { thisBtn->onClick.Add({this, &PlanterOption::ThisBtnClick}); }

void PlanterOption::Init(bool open, std::shared_ptr<ServiceData> product, Action<std::shared_ptr<ServiceData>> click) {
    CurState = PlanterState::none;
    serviceData = std::move(product);
    ClickCall = std::move(click);
    node->SetName(serviceData->ID);
    detailImg->SetPicture(HotelResources::I().GetServiceSprite(serviceData->texture));
    ChangeState(open ? PlanterState::open : PlanterState::lock);
}

void PlanterOption::ChangeState(PlanterState target) {
    if (std::exchange(CurState, target) == target) return;
    bool works = target == PlanterState::work, locked = target == PlanterState::lock;
    size_t look = works ? 0 : locked ? 2 : 1;
    bgImg->SetPicture(bgSprites.at(look));
    dBgImg->SetColor(dBgCols.at(look));
    titleObj->SetActive(works);
    timeColdImg->node->SetActive(works);
    uIEffect->SetEnabled(locked);
    nameText->SetText(I18n::GetText(works ? "Fac_text_working" : serviceData->nameKey));
    QueueDataChange();
}

void PlanterOption::QueueDataChange() {
    if (CurState == PlanterState::work)
        valueText->SetText(fmt::format("{}/{}", HotelPlantManager::I().GetOperateData(PlantType()).queue, serviceData->queueLimit));
}

void PlanterOption::TimeCold(float seconds) {
    if (CurState != PlanterState::work) return;
    timeColdImg->SetFill(seconds / serviceData->cd);
    timeColdText->SetText(std::to_string(static_cast<int>(std::ceil(seconds))));
}

void PlanterOption::ThisBtnClick() {
    if (CurState <= PlanterState::lock) UIPanelManager::I().ShowTips(I18n::GetText("Fac_text_machUnlock"));
    else ClickCall(serviceData);
}

}  // namespace hotel
