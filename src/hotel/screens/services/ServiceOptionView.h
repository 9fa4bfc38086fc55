#pragma once
#include "framework/base/ViewPool.h"
#include "framework/widgets/ScrollRectPro.h"
#include "hotel/screens/services/ServiceOptionPlant.h"

namespace hotel {

struct DemandCommand;
struct RoomSaveData;

// The grid of one type of services. A tap on an item serves the demand that it was told of, once; or offers to buy what is out.
class ServiceOptionView : public MonoBase {
public:
    void Woken() override { optionPlantPool.Copies(optionPlantPrefab.Get()); }
    void Started() override;
    void OnRefreshText() override;
    void OnHide() override { CurRoomSaveData = nullptr, CurCommand = nullptr; }

    // These three do nothing while it isn't on the screen.
    void Spawn(ServiceType type);
    void SetDemand(std::shared_ptr<RoomSaveData> room, std::shared_ptr<DemandCommand> demand);
    void Refresh(const std::string& id);

    Node* GetOptionWithID(const std::string& id) const;    // its picture; null without a cell
    Node* GetTutorialOption(const std::string& id) const;  // the whole cell
    Node* GetUnderBtn() const { return underGroundBtn->node; }
    void ScrollActive(bool on) { scroll->vertical = on; }
    void ScrollTo(float position) { scroll->SetNormalizedPosition({0, position}); }

private:
    ServiceOptionPlant* CellOf(const std::string& id) const;
    void OptionClick(ServiceCell::Service data, Node* cell);

    Ref<ButtonPro> underGroundBtn;
    Ref<ScrollRectPro> scroll;
    Ref<Node> optionPlantPrefab, optionContent;
    FIELDS(ServiceOptionView, underGroundBtn, scroll, optionPlantPrefab, optionContent)

    ViewPool<ServiceOptionPlant> optionPlantPool;
    std::shared_ptr<RoomSaveData> CurRoomSaveData;
    std::shared_ptr<DemandCommand> CurCommand;
};

}  // namespace hotel
