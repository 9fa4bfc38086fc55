#include "hotel/screens/staff/WaiterOption.h"

#include "engine/scene/Node.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(WaiterOption)

constexpr Vec2 POS_NAME_FREE{-51.5f, 40}, POS_NAME_WORK{25.5f, 40};
constexpr float BAR_MIN = 0, BAR_MAX = 675;

void WaiterOption::ShowBadges() {
    for (const Badge& badge : FillBadges(waiter->hotelTheme == HotelTheme::terror ? 2 : 0)) badge.node->SetAsFirst();
}

void WaiterOption::UpdateStatus() {
    bool permanent = StepsLeft() <= 0;
    detailText->SetText(I18n::GetFormattedText("Hotel_staff_text_staffdes", {StepsLeft()}));
    stateLogo->SetPicture(sprites.at(waiterStatus == WaiterStatus::rest ? REST : WORK));
    headLogo->SetPicture(sprites.at(permanent ? HEAD_PERMANENT : HEAD_HIRING));
    headLogo->node->SetActive(!IsIdle());
    nameText->node->SetAnchoredPosition(IsIdle() ? POS_NAME_FREE : POS_NAME_WORK);
    ShowProgress(!permanent, BAR_MIN, BAR_MAX);
    if (IsIdle()) node->SetAsFirst();
}

}  // namespace hotel
