#include "hotel/screens/production/PlantSteps.h"

#include "doors/TutorialPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/screens/production/HotelPlantManager.h"
#include "platform/services/RewardedAdvert.h"
#include "store/widgets/ADButton.h"

namespace hotel {

static RewardedAdvert AdvertAt(const char* place) { return {place, "ad_case_palntSkip", "adjust_ad_hotel_plant"}; }

void SpeedUpAdvert::Offer(ADButton& button, Action<> tapped) const {
    button.Init("Fac_button_speedup", "Case_text_adloading", std::move(tapped), true);
    AdvertAt(place).Offered();
}

void SpeedUpAdvert::Watch(int room, Action<> done) const {
    AdvertAt(place).Watch({done.Owner(), [room, done] {
        HotelPlantManager::I().CompletedPlantAssign(room);
        done();
    }});
}

bool PlantGuideRuns() { return TutorialManager::Now().ShowTutorial && !TutorialManager::Data().hotel_demand; }

void PlantGuidePointsAt(Node* target) { UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_demand_plant, target}); }

}  // namespace hotel
