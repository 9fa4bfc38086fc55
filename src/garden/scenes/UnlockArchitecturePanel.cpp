/*
 * Shows the cost of one garden item and builds it. Open copies the item's row into shown, which
 * the buttons work from until the next Open; either the build button or the one that leads to the
 * flower room is visible, depending on the flowers in stock. A build takes flowers and coins,
 * records the item as built, and only then notifies the rest of the garden.
 */
#include "garden/scenes/UnlockArchitecturePanel.h"

#include <fmt/format.h>

#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "garden/model/FlowerRoomManager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenManager.h"
#include "garden/model/GardenResources.h"
#include "garden/model/Guide.h"
#include "garden/model/UICommon.h"

namespace garden {

COMPONENT(UnlockArchitecturePanel)

namespace {

// By the number of materials.
constexpr Vec2 PLACES[4][4] = {
    {{-40, 53}},
    {{-190, 53}, {95, 53}},
    {{-190, 98}, {95, 98}, {-40, 22}},
    {{-190, 98}, {95, 98}, {-190, 22}, {95, 22}},
};

// Never negative: a need of 5 with 3 in stock gives 2, with 7 in stock 0. Used as a predicate, a
// shortage counts as true.
int Missing(const ArchitectureConsumeData& need) { return std::max(0, need.Value - FlowerRoomManager::I().GetFruitNum(need.FlowerID)); }
bool HasFlowersFor(const ArchitectureData& item) { return std::ranges::none_of(item.Consume, Missing); }

// Two missing flowers at 3 diamonds each add 6. A flower without data adds nothing.
int WorthOfMissing(const ArchitectureData& item) {
    int diamonds = 0;
    for (auto& need : item.Consume)
        if (auto* flower = GardenResources::I().GetFlowerData(need.FlowerID)) diamonds += flower->Diamond * Missing(need);
    return diamonds;
}

}  // namespace

void UnlockArchitecturePanel::Woken() {
    closePanel->onClick.Add({this, &UnlockArchitecturePanel::ClosePanel});
    buildingBtn->onClick.Add({this, &UnlockArchitecturePanel::BuildingClick});
    zsMakeUpBtn->onClick.Add({this, &UnlockArchitecturePanel::GoPlanting});
}

void UnlockArchitecturePanel::Open(GardenItemType item) {
    const ArchitectureData* row = GardenResources::I().GetArchitectureData(item);
    if (!row) return;
    shown = *row;
    node->SetActive(true);
    buildingTip->SetText(Words("Garden_title_build", {Words(shown.Name)}));
    icon->SetPicture(Sprite("f_" + NameOf(item)));
    buildcoinNum->SetText(BigNum(shown.CoinCost).ToString());
    ShowMaterials();

    bool hasFlowers = HasFlowersFor(shown);
    needTipTxt->SetText(Words(hasFlowers ? "Garden_title_build2" : "Garden_button_nometerial"));
    zs_num->SetText(std::to_string(WorthOfMissing(shown)));
    buildingBtn->node->SetActive(hasFlowers);
    zsMakeUpBtn->node->SetActive(!hasFlowers);
    if (Guide::LockFor(&TutorialData::garden_build)) Guide::Show(TutMode::garden_build);
}

void UnlockArchitecturePanel::ShowMaterials() {
    // PLACES has rows for one to four materials, so a fifth would not be shown. With no materials
    // every icon is hidden and the loop skips the lookup, which would otherwise fall outside the
    // table.
    size_t count = std::min(shown.Consume.size(), std::size(PLACES));
    for (size_t i = 0; i < needIcon.size(); ++i) {
        Node* material = needIcon[i]->node;
        material->SetActive(i < count);
        if (i >= count) continue;
        const ArchitectureConsumeData& need = shown.Consume[i];
        material->SetLocalPosition(PLACES[count - 1][i]);
        needIcon[i]->SetPicture(GardenResources::I().FlowerPicture(need.FlowerID));
        Text* needNum = material->GetInTree<Text>();
        needNum->SetText(fmt::format("{}/{}", FlowerRoomManager::I().GetFruitNum(need.FlowerID), need.Value));
        needNum->SetColor(Missing(need) ? Color{0, 0, 0} : Color());
    }
}

void UnlockArchitecturePanel::BuildingClick() {
    // The stock is read afresh, since it may differ from what Open saw.
    if (!HasFlowersFor(shown)) return;
    // Too few coins lead to the store before anything has been taken.
    if (PropertyManager::UserGetProfit() < BigNum(shown.CoinCost)) {
        ClosePanel();
        return UIPanelManager::I().ShowStorePanel(StoreType::Coins, true, true, {}, true);
    }
    for (auto& need : shown.Consume) FlowerRoomManager::I().UpdateFruitData(need.FlowerID, -need.Value);
    Action<> cloverLanded = GardenManager::I().SendClover(shown.ExpOutput);
    PropertyManager::UserReduceProfit(shown.CoinCost);
    // Comes before the notifications, so that listeners who ask GardenManager find the item built.
    GardenManager::I().UpdateUnLockArchitectureData(shown.ID, true);
    UIPanelManager::I().Notification(UpdateRedTip_Order);
    UIPanelManager::I().Notification(UpdateArchitectrue[static_cast<int>(SeasonOf(shown.ID))], shown.ID, cloverLanded);
    onBuilt();
    ClosePanel();
}

void UnlockArchitecturePanel::GoPlanting() {
    ClosePanel();
    UIPanelManager::I().ShowPanel(FlowerRoom_Panel);
}

void UnlockArchitecturePanel::ClosePanel() {
    // BuildingClick and GoPlanting close through here as well, so the guide ends however the panel
    // is left.
    Guide::End(&TutorialData::garden_build);
    node->SetActive(false);
}

}  // namespace garden
