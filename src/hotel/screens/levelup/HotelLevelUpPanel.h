#pragma once
#include "framework/panels/UIPanelBase.h"
#include "hotel/screens/levelup/FurnitureOptionView.h"

namespace hotel {

// A sheet for improving furniture, which has no levels: no screen leads here, and it changes nothing.
class HotelLevelUpPanel : public UIPanelBase {
public:
    void OnAwake() override;
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override { view->ScrollActive(true); }
    void EnterAnimation() override;
    void OnHide() override;

private:
    void Open(FurnitureType type, int index);

    Ref<ButtonPro> closeBtn, backBtn;
    Ref<FurnitureOptionView> view;
    FIELDS(HotelLevelUpPanel, closeBtn, backBtn, view)

    std::shared_ptr<RoomSaveData> curRoomSaveData;
};

}  // namespace hotel
