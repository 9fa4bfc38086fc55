/*
 * Fills the reward pop-up when GetReward is sent and settles it when the button is pressed. Clover
 * steps wait in showItem and are claimed on the press; an unpaid order is kept only as its slot
 * and passed on through Order_GetReward.
 */
#include "garden/scenes/RewardPanel.h"

#include "engine/draw/Image.h"
#include "garden/model/FlowerRoomOrderManager.h"
#include "garden/model/GardenManager.h"

namespace garden {

COMPONENT(RewardPanel)

void RewardPanel::OnAwake() { On(GetReward, {this, &RewardPanel::InitRewardPanel}); }

void RewardPanel::OnStart() {
    GardenPanel::OnStart();
    closeBtn->onClick.Add({this, &RewardPanel::LingQu});
}

void RewardPanel::InitRewardPanel(RewardType type, int orderId, int slot, bool isUnpaid) {
    // A notice that finds the panel hidden is dropped, so the panel must be shown before GetReward
    // is sent.
    if (!node->IsActiveInTree()) return;
    rewardContent->DestroyChildren();
    showItem.clear();
    unpaidOrder.reset();
    if (type == RewardType::architecture) {
        showItem = GardenManager::I().OfferReachedSteps();
        for (auto& step : showItem) AddItem(step.Texture, step.DiamondReward);
    } else if (auto* task = FlowerRoomOrderManager::I().TaskOf(slot)) {
        isUpdateOrder = isUnpaid;
        if (isUnpaid) unpaidOrder = slot;
        AddItem("store_coin", task->CoinReward);
        if (FlowerRoomOrderManager::PaysDiamonds(orderId)) AddItem("decode_diamond", task->DiamondReward);
    }
    lingquBtnTxt->SetText(I18n::GetText(isUpdateOrder ? "Main_button_reward" : "Hotel_btn_iknow"));
}

void RewardPanel::AddItem(const std::string& sprite, int amount) {
    Node* item = rewardItemPrefab->Clone(rewardContent.Get());
    item->SetActive(true);
    item->GetInTree<Image>()->SetPicture(Sprite(sprite));
    item->GetInTree<Text>()->SetText("+" + std::to_string(amount));
}

void RewardPanel::LingQu() {
    for (auto& step : showItem) GardenManager::I().ClaimStep(step);
    // The slot is emptied as it is read, so a second press doesn't announce the same order twice.
    // Slot 0 counts too, since the optional is tested and not the number.
    if (auto slot = std::exchange(unpaidOrder, {})) UIPanelManager::I().Notification(Order_GetReward, *slot);
}

}  // namespace garden
