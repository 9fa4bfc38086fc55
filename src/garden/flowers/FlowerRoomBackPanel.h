#pragma once
#include "garden/flowers/SeedItemOption.h"
#include "garden/model/GardenPanel.h"

namespace garden {

// The backpack: flowers, seeds and fertiliser, and the way to where more can be had. It changes nothing.
class FlowerRoomBackPanel : public GardenPanel {
public:
    void OnAwake() override;
    void OnStart() override;
    void UpdatePanel() override { Select(flowers); }

private:
    enum Tab { flowers, seeds, fertiliser };
    void Select(Tab chosen);
    void GetMore();

    std::vector<Ref<ButtonPro>> tabs;  // each on the backdrop that marks it
    std::vector<Ref<Node>> tabLabels;
    Ref<ButtonPro> groupBtn;
    Ref<TextBlend> groupBtnTxt;
    Ref<Node> Group;
    Ref<SeedItemOption> seedOptionPrefab;
    Tab shown = flowers;
    FIELDS(FlowerRoomBackPanel, tabs, tabLabels, groupBtn, groupBtnTxt, Group, seedOptionPrefab)
};

}  // namespace garden
