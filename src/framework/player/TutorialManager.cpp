#include "framework/player/TutorialManager.h"

#include "engine/base/Session.h"
#include "framework/base/Common.h"
#include "framework/base/Saved.h"

namespace {
struct Tutorials {
    Saved<TutorialData> data{Common::TutorialDataPath};
    TutorialManager::Switches switches;
};
}  // namespace

const TutorialData& TutorialManager::Data() { return *Session::Get<Tutorials>().data; }
TutorialData& TutorialManager::Change() { return Session::Get<Tutorials>().data.Change(); }
bool TutorialManager::FirstTime(bool TutorialData::* guide) {
    bool isNew = !(Data().*guide);
    if (isNew) Change().*guide = true;
    return isNew;
}

TutorialManager::Switches& TutorialManager::Now() { return Session::Get<Tutorials>().switches; }

void TutorialManager::Init() {
    Switches& now = Now();
    now.ShowTutorial = now.PauseVisitorTimmer = false;
}

void TutorialManager::Reset_hotel() {
    TutorialData& data = Change();
    for (bool* flag : {&data.hotel_unlockRoom, &data.hotel_demand, &data.hotel_coin, &data.hotel_offline, &data.hotel_publicity_click,
                       &data.hotel_task, &data.hotel_unlockFurniture, &data.hotel_unlockFurniture2, &data.hotel_waiter})
        *flag = false;
}

void TutorialManager::OpenTutorial() { Now().ShowTutorial = Now().PauseVisitorTimmer = true; }

void TutorialManager::CloseHotelTutorail_Demand() { Change().hotel_demand = Change().hotel_coin = true; }
