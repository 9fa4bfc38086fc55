/*
 * Shows one tab of the backpack at a time. UpdatePanel, the tab buttons and a notification all end
 * in Select, which sets the tabs, the button's label and the list together. It also remembers the
 * tab, from which GetMore decides whether to open the flower room or the flip game before closing
 * the backpack.
 */
#include "garden/flowers/FlowerRoomBackPanel.h"

#include "garden/model/FPitem.h"

namespace garden {

COMPONENT(FlowerRoomBackPanel)

void FlowerRoomBackPanel::OnAwake() {
    On(ClickSeed_FlowerRomBack_Panel, {this, [this] { Select(seeds); }});
}

void FlowerRoomBackPanel::OnStart() {
    GardenPanel::OnStart();
    for (Tab tab : {flowers, seeds, fertiliser}) tabs[tab]->onClick.Add({this, [this, tab] { Select(tab); }});
    groupBtn->onClick.Add({this, &FlowerRoomBackPanel::GetMore});
}

void FlowerRoomBackPanel::Select(Tab chosen) {
    shown = chosen;
    for (Tab tab : {flowers, seeds, fertiliser}) {
        tabs[tab]->node->Parent()->Get<Image>()->SetEnabled(tab == chosen);
        tabLabels[tab]->SetActive(tab == chosen);
    }
    // Those behind the chosen tab make room for its label.
    tabs[seeds]->node->Parent()->SetAnchoredX(chosen < seeds ? -80 : -220);
    // With seeds chosen, seeds stand at -220 and fertiliser moves to 40; with fertiliser chosen,
    // they stand at -220 and -80.
    tabs[fertiliser]->node->Parent()->SetAnchoredX(chosen < fertiliser ? 40 : -80);
    groupBtnTxt->SetText(Words(chosen == flowers ? "Garden_button_goplant" : "Garden_button_nofertilizer"));
    seedOptionPrefab->FillList(*Group, chosen == fertiliser ? Fertilisers() : FlowerKinds(), chosen == flowers);
}

void FlowerRoomBackPanel::GetMore() {
    if (shown == flowers) UIPanelManager::I().ShowPanel(FlowerRoom_Panel);
    else UIPanelManager::I().ShowPanel(FPGame_Panel, {});
    Close();
}

}  // namespace garden
