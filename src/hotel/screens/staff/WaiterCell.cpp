#include "hotel/screens/staff/WaiterCell.h"

#include <fmt/format.h>

#include "engine/scene/Node.h"
#include "framework/base/Utils.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "platform/language/I18n.h"

namespace hotel {

void WaiterCell::Init(std::shared_ptr<WaiterData> data, int price, HireCall hire) {
    constexpr const char* RECRUIT_TEXT = "Hotel_staff_text_recruit";
    waiter = std::move(data);
    node->SetName(fmt::format("waiter{}", waiter->id));
    headImg->SetPicture(HotelResources::I().GetWaiterHeadSprite(waiter->head));
    nameText->SetText(I18n::GetTextOrNull(waiter->nameKey).value_or(""));
    auto hireFor = [&](ECostType way) { return Action<>{this, [=, this] { hire(waiter, way, price); }}; };
    adButton->Init(RECRUIT_TEXT, "Case_text_adloading", hireFor(ECostType::incentive), true);
    diamondBtn->Init(price, RECRUIT_TEXT, hireFor(ECostType::diamond), true);
    ShowBadges();
    RefreshDisplay();
}

std::vector<WaiterCell::Badge> WaiterCell::FillBadges(size_t unusedAfterFirst) {
    for (auto& badge : buffRects) badge->SetActive(false);
    std::vector<Badge> shown;
    for (size_t i = 0; i < waiter->offlineMultiple.size(); ++i) {
        Badge badge{buffRects.at(i == 0 ? 0 : i + unusedAfterFirst), i, waiter->offlineMultiple[i] * 100};
        if (badge.percent <= 0) continue;
        badge.node->SetActive(true);
        badge.node->GetInTree<Text>()->SetText(fmt::format("+{:g}%", badge.percent));
        shown.push_back(badge);
    }
    return shown;
}

void WaiterCell::RefreshDisplay() {
    waiterStatus = WaiterManager::I().GetWaiterStatus(waiter->id);
    saveDataInfo = HotelDataManager::I().GetWaiterSaveDataInfo(waiter->id);
    btnCon->SetActive(IsIdle());
    markImg->node->SetActive(!IsIdle());
    markImg->SetColor(markCols.at(waiterStatus == WaiterStatus::rest));
    UpdateStatus();
    OnUpdate();
}

void WaiterCell::ShowProgress(bool show, float shortest, float longest) {
    processCon->SetActive(show);
    if (!show) return;
    processText->SetText(fmt::format("{}/{}", saveDataInfo->adTimes, waiter->adMax));
    processBar->SetWidth(std::lerp(shortest, longest, static_cast<float>(saveDataInfo->adTimes) / waiter->adMax));
}

void WaiterCell::OnUpdate() {
    if (IsIdle()) return;
    int length = waiter->workTime + (waiterStatus == WaiterStatus::rest ? waiter->restTime : 0);
    TimeSpan left = saveDataInfo->GetDTMark() + TimeSpan::Seconds(length) - Now();
    timeText->SetText(Utils::ToStringFormat(std::max(left, TimeSpan()), R"(mm\:ss)"));
}

}  // namespace hotel
