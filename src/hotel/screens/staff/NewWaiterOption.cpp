#include "hotel/screens/staff/NewWaiterOption.h"

#include <fmt/format.h>

#include "engine/scene/Node.h"
#include "hotel/screens/staff/Hiring.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(NewWaiterOption)

constexpr float PROCESS_MIN = 20, PROCESS_MAX = 468;
constexpr float HEIGHT_BASE = 100, HEIGHT_MIN = 239, HEIGHT_MIN_BTN = 366, HEIGHT_BUTTONS = 130, HEIGHT_PROCESS = 50, HEIGHT_BADGES = 100;
constexpr float WIDE_BTN_WIDTH = 608, SMALL_BTN_WIDTH = 378, SMALL_BTN_POS_X = 210;

void NewWaiterOption::ShowBadges() {
    using Rooms = std::array<const char*, 3>;  // by class of income
    HotelTheme theme = waiter->hotelTheme;
    Rooms rooms = ByTheme(theme, Rooms{"Hotel_text_updateRoom", "Hotel_text_updateSPA", "Hotel_text_updateGym"},
                          Rooms{"Hotel_text_updateRoom", "Hotel_text_updateCollection", "Hotel_text_updateDisco"},
                          Rooms{"Hotel_text_updateRoom", "Hotel_text_updateBathroom", "Hotel_text_updateRestaurant"});
    std::vector<Badge> badges = FillBadges(ByTheme(theme, 0, 2, 4));
    hasMulti = !badges.empty();
    for (const Badge& badge : badges) {
        std::string tip =
            I18n::GetFormattedText("Shop_increase", {I18n::GetText(rooms[badge.incomeClass]), fmt::format("{:g}", badge.percent)});
        auto& tapped = badge.node->Get<Button>()->onClick;
        tapped.Clear();
        tapped.Add({this, [this, tip, at = badge.node] { buffClickCall(tip, node, at.Get()); }});
    }
}

void NewWaiterOption::UpdateStatus() {
    bool neverStop = waiter->restTime < 1, showSlider = !neverStop && !Hiring::IsOwned(waiter->id) && StepsLeft() > 0;
    detailText->SetText(showSlider ? I18n::GetFormattedText("Hotel_staff_text_staffdes_B", {StepsLeft()})
                                   : I18n::GetText(neverStop ? "Shop_service_special" : "Hotel_staff_text_permanent"));
    bgImg->SetColor(bgCols.at(neverStop ? 1 : IsIdle() ? 0 : 2));
    headLogo->SetPicture(sprites.at(neverStop ? HEAD_NEVER_STOP : HEAD));
    stateLogo->SetPicture(sprites.at(neverStop ? NEVER_STOP : waiterStatus == WaiterStatus::rest ? REST : WORK));
    markImg->node->SetWidth(neverStop ? 90 : 237);
    timeText->node->SetActive(!neverStop);
    neverStopObj->SetActive(neverStop && IsIdle());
    PlaceButtons();
    ShowProgress(showSlider, PROCESS_MIN, PROCESS_MAX);
    processCon->SetAnchoredPosition({297.5f, hasMulti ? -104.0f : -25.0f});

    float height =
        detailText->node->Height() + HEIGHT_BASE + IsIdle() * HEIGHT_BUTTONS + showSlider * HEIGHT_PROCESS + hasMulti * HEIGHT_BADGES;
    node->SetHeight(std::max(height, IsIdle() ? HEIGHT_MIN_BTN : HEIGHT_MIN));
}

void NewWaiterOption::PlaceButtons() {
    bool advert = HasFlag(waiter->costType, ECostType::incentive), diamonds = HasFlag(waiter->costType, ECostType::diamond);
    auto place = [both = advert && diamonds](Node& button, bool shown, float x) {
        button.SetActive(shown);
        button.SetWidth(both ? SMALL_BTN_WIDTH : WIDE_BTN_WIDTH);
        button.SetAnchoredX(both ? x : 0);
    };
    place(*adButton->node, advert, SMALL_BTN_POS_X);
    place(*diamondBtn->node, diamonds, -SMALL_BTN_POS_X);
}

}  // namespace hotel
