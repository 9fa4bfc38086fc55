#pragma once
#include "framework/base/ViewPool.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ScrollRectPro.h"
#include "hotel/records/HotelTables.h"
#include "hotel/screens/services/ServiceRewardOption.h"

namespace hotel {

// Lists what the car or a new star level has brought; it is paid already. A tap anywhere closes it.
class ServiceRewardPanel : public UIPanelBase, public ClickHandler {
public:
    void OnAwake() override { optionPool.Copies(optionObj.Get()); }
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void EnterAnimation() override { EnterByScale(); }
    void OnClick(const TouchEvent& touch) override;
    bool Escape() override;
    void OnHide() override;

private:
    Ref<Node> optionObj, holoRect;
    Ref<ScrollRectPro> scrollRect;
    FIELDS(ServiceRewardPanel, optionObj, holoRect, scrollRect)

    ViewPool<ServiceRewardOption> optionPool;
    BigNum coinNum;
    ServiceCounts servicePair;
    bool tutFlag = false, starFlag = false;
};

}  // namespace hotel
