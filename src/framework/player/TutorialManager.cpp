#include "framework/player/TutorialManager.h"

#include "engine/base/Session.h"
#include "framework/base/Common.h"
#include "framework/base/FileUtils.h"

namespace {
struct Tutorials {
    std::optional<TutorialData> data;
    TutorialManager::Switches switches;
};
}  // namespace

TutorialData& TutorialManager::Data() {
    auto& data = Session::Get<Tutorials>().data;
    if (!data) data = FileUtils::ReadOrNew<TutorialData>(Common::TutorialDataPath);
    return *data;
}

TutorialManager::Switches& TutorialManager::Now() { return Session::Get<Tutorials>().switches; }

void TutorialManager::Init() {
    TutorialData& data = Data();
    Switches& now = Now();
    now.ShowTutorial = now.PauseVisitorTimmer = false;
    if (!std::exchange(now.Reset_hotel, false)) return;
    for (bool* flag : {&data.hotel_unlockRoom, &data.hotel_demand, &data.hotel_coin, &data.hotel_offline, &data.hotel_publicity_click,
                       &data.hotel_task, &data.hotel_unlockFurniture, &data.hotel_unlockFurniture2, &data.hotel_waiter})
        *flag = false;
    SaveData();
}

void TutorialManager::SaveData() {
    if (auto& data = Session::Get<Tutorials>().data) FileUtils::SaveData(Common::TutorialDataPath, *data);
}

void TutorialManager::OpenTutorial() { Now().ShowTutorial = Now().PauseVisitorTimmer = true; }

void TutorialManager::CloseHotelTutorail_Demand() {
    Data().hotel_demand = Data().hotel_coin = true;
    SaveData();
}
