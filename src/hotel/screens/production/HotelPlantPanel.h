#pragma once
#include "framework/base/ViewPool.h"
#include "framework/widgets/ScrollRectPro.h"
#include "hotel/screens/decoration/SheetPanel.h"
#include "hotel/screens/production/PlanterOption.h"
#include "store/widgets/ADButton.h"

namespace hotel {

// The sheet of a production room: its machines, the built ones first, and an advert that finishes their work.
class HotelPlantPanel : public SheetPanel {
public:
    void OnAwake() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnHide() override;
    bool Escape() override;

private:
    void Arrived() override;
    void LoadPanel();
    PlanterOption* OptionOf(PlantEquipType product) const;
    void RefreshQueue(std::optional<PlantEquipType> product);
    void UpdateAdBtn();
    void OptionClick(std::shared_ptr<ServiceData> product);

    Ref<ADButton> adBtn;
    Ref<ScrollRectPro> scrollRect;
    Ref<Node> optionPrefab;
    FIELDS(HotelPlantPanel, adBtn, scrollRect, optionPrefab)

    ViewPool<PlanterOption> optionPool;  // empty while it is hidden
    int curRoomID = -1;
};

}  // namespace hotel
