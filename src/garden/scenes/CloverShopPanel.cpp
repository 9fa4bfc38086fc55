/*
 * Lists the rewards of the clover track, one clone of the prefab for each row, rebuilt at each
 * UpdatePanel. An option keeps its own copy of the row but asks GardenManager for the status
 * whenever it draws or is clicked, so a claim shows at once through ShowStatus.
 */
#include "garden/scenes/CloverShopPanel.h"

#include "garden/model/GardenManager.h"
#include "garden/model/GardenResources.h"

namespace garden {

COMPONENT(CloverShopDiamondItemOption)
COMPONENT(CloverShopPanel)

void CloverShopDiamondItemOption::Show(const DiamondRewardData& row) {
    step = row;
    node->SetActive(true);
    diamondIcon->SetPicture(Sprite(step.Texture));
    diamondReward->SetText("+" + std::to_string(step.DiamondReward));
    btnTxt->SetText(Words("Garden_text_unlockdiamond", {step.ExpLimit}));
    // Each call adds a listener, so Show is meant to run once, on a fresh clone.
    click->onClick.Add({this, &CloverShopDiamondItemOption::Click});
    ShowStatus();
}

void CloverShopDiamondItemOption::ShowStatus() {
    DiamondStatus status = GardenManager::I().GetDiamondData(step.ID);
    // Go by the use, not the names: unLock is a step still out of reach, lock_can one already
    // claimed.
    bool isAhead = status == DiamondStatus::unLock, isClaimed = status == DiamondStatus::lock_can;
    bg->SetPicture(Sprite(isAhead ? "f_c_listbg3" : isClaimed ? "f_c_listbg2" : "f_c_listbg1"));
    for (Node* part : {lockIcon.Get(), cloverIcon.Get(), btnTxt->node}) part->SetActive(isAhead);
    btnTxt2->node->SetActive(!isAhead);
    btnTxt2->SetText(Words(isClaimed ? "Garden_button_havegot" : "Garden_button_get"));
    click->interactable = !isClaimed;
}

void CloverShopDiamondItemOption::Click() {
    if (GardenManager::I().GetDiamondData(step.ID) == DiamondStatus::unLock)
        return UIPanelManager::I().ShowTips(Words("Garden_button_noclover"));
    GardenManager::I().ClaimStep(step);
    ShowStatus();
}

void CloverShopPanel::UpdatePanel() {
    GardenManager::I().OfferReachedSteps();  // the player may have left before the clover of the last building had landed
    // The old options go first, or each update would add a second list below them.
    cloverShopGroup->DestroyChildren();
    for (auto& [id, step] : GardenResources::I().GetDiamondRewardDataPair())
        cloverShopPrefab->Clone(cloverShopGroup.Get())->Get<CloverShopDiamondItemOption>()->Show(step);
}

}  // namespace garden
