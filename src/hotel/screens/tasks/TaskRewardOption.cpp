#include "hotel/screens/tasks/TaskRewardOption.h"

#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/demands/ServiceIcon.h"

namespace hotel {

COMPONENT(TaskRewardOption)

constexpr float MAX_SIZE = 90, MAX_SIZE_SERVICE = 160;

void TaskRewardOption::InitDisplay(TaskRewardType type, const std::string& value) {
    detailImg->node->SetActive(true);
    detailImg->SetPicture(sprites.at(static_cast<int>(type) - 1));
    if (type == TaskRewardType::coin || type == TaskRewardType::star) detailImg->node->SetSize({MAX_SIZE, MAX_SIZE});
    else detailImg->SetNativeSize();
    SetText(value);
}

void TaskRewardOption::InitDisplay(const std::string& service, const std::string& value) {
    auto data = HotelResources::I().GetServiceData(service);
    detailImg->node->SetActive(data != nullptr);
    if (data) ShowServiceIcon(*detailImg, *data, MAX_SIZE_SERVICE);
    SetText(value);
}

void TaskRewardOption::SetText(const std::string& value) {
    valueText->node->SetActive(!value.empty());
    valueText->SetText(value);
}

}  // namespace hotel
