#pragma once
#include "garden/model/GardenPanel.h"
#include "garden/model/GardenTables.h"

namespace garden {

// Shows what the player has earned: the steps of the clover track that were just reached, which it pays, or the reward of an
// order, which the order's own screens pay. Its one button is also the one that closes it.
class RewardPanel : public GardenPanel {
public:
    void OnAwake() override;
    void OnStart() override;

private:
    void InitRewardPanel(RewardType type, int orderId, int slot, bool isUnpaid);
    void AddItem(const std::string& sprite, int amount);
    void LingQu();

    Ref<Node> rewardContent, rewardItemPrefab;
    Ref<Text> lingquBtnTxt;
    std::vector<DiamondRewardData> showItem;
    std::optional<int> unpaidOrder;  // its slot
    bool isUpdateOrder = false;      // the last order shown was still to be paid
    FIELDS(RewardPanel, rewardContent, rewardItemPrefab, lingquBtnTxt)
};

}  // namespace garden
