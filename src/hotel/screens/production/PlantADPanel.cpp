#include "hotel/screens/production/PlantADPanel.h"

#include "hotel/economy/HotelResources.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/production/HotelPlantManager.h"
#include "hotel/screens/production/PlantSteps.h"

namespace hotel {

COMPONENT(PlantADPanel)

constexpr SpeedUpAdvert SPEED_UP_IN_DIALOG{"生产加速弹窗"};
constexpr Vec2 logoPos_one{0, -200}, logoPos_multi[] = {{-100, -200}, {100, -200}, {0, -232}, {0, -150}};

void PlantADPanel::Show(const Args& args) {
    std::tie(roomID) = PLANT_AD_PANEL.Read(args);
    DialogPanel::Show(args);
}

void PlantADPanel::UpdatePanel() {
    SPEED_UP_IN_DIALOG.Offer(*adBtn, {this, [this] { SPEED_UP_IN_DIALOG.Watch(roomID, {this, &PlantADPanel::Close}); }});
    std::vector<PlantEquipType> busy = HotelPlantManager::I().BusyProducts(roomID);
    HotelResources& resources = HotelResources::I();
    for (size_t i = 0; i < std::size(logoPos_multi); ++i) {
        Image& logo = *logoImgs.at(i);
        logo.node->SetActive(i < busy.size());
        if (i >= busy.size()) continue;
        auto machine = resources.GetFurnitureDisplayDataByPlantType(busy[i]);
        logo.SetPicture(machine ? resources.GetStampSpriteFurniture(machine->stamp)
                                : resources.GetServiceSprite(HotelPlantManager::I().ServiceOf(busy[i]).texture));
        logo.node->SetAnchoredPosition(busy.size() == 1 ? logoPos_one : logoPos_multi[i]);
    }
}

}  // namespace hotel
