#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "store/goods/StoreGizmos.h"

namespace store {

// Tells the player what they were given, one reward after the other: see UIPanelManager::EnqueueRewardPop. It pays nothing
// itself.
class RewardPanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;

private:
    void Close() override;
    std::string Guide() const;
    void ShowLogo(Picture picture);
    void ShowSeveral(const OrderedMap<LevelRewardType, int>& rewards);

    Ref<Node> tempTran, normalCon, multiCon, verCon, group1, group2, guideBgRect;
    Ref<TextBlend> guideText;
    Ref<Image> logoImg;
    Ref<StoreGizmos> gizmos;
    std::vector<Ref<StoreGizmos>> mul_gizmos;
    std::vector<Picture> logoSprites;  // no adverts, then the suits of furniture
    std::vector<Picture> waiterGiftSps;

    RewardPopData data;
    FIELDS(RewardPanel, tempTran, normalCon, multiCon, verCon, group1, group2, guideBgRect, guideText, logoImg, gizmos, mul_gizmos,
           logoSprites, waiterGiftSps)
};

}  // namespace store
