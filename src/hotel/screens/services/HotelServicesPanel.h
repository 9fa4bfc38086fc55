#pragma once
#include "hotel/screens/decoration/SheetPanel.h"
#include "hotel/screens/services/ServiceOptionView.h"

namespace hotel {

// The sheet of the hotel's service mode: the stock, a tab for each type. Closing it ends the mode.
class HotelServicesPanel : public SheetPanel {
public:
    void OnAwake() override;
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override { view->OnRefreshText(); }
    void OnHide() override;
    bool Escape() override;

    void Tut_demand_next();

private:
    struct Tab {
        ServiceType type;
        ButtonPro& button;
        Node& mask;
    };
    std::vector<Tab> Tabs() const;
    void ShowType(ServiceType type);
    void Arrived() override;
    float Foot() const override;

    Ref<ButtonPro> cookBtn, disportBtn, washBtn, otherBtn, teaBtn;
    Ref<Node> cookMask, disportMask, washMask, otherMask, teaMask;
    Ref<ServiceOptionView> view;
    FIELDS(HotelServicesPanel, cookBtn, disportBtn, washBtn, otherBtn, teaBtn, cookMask, disportMask, washMask, otherMask, teaMask, view)

    bool fakeHide = false;
};

}  // namespace hotel
