#include "store/rewards/RewardPanel.h"

#include <fmt/format.h>

#include "doors/StorePanels.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "platform/language/I18n.h"
#include "store/core/StoreRecords.h"

namespace store {

COMPONENT(RewardPanel)

using namespace Common;

void RewardPanel::Show(const Args& args) {
    std::tie(data) = REWARD_PANEL.Read(args);
    DialogPanel::Show(args);
}

std::string RewardPanel::Guide() const {
    auto amount = [this](const char* key) { return I18n::GetFormattedText(key, {AmountText(data.para)}); };
    switch (data.type) {
        case IncentiveType::diamond: return amount("Shop_diamondplus");
        case IncentiveType::tips: return amount("Main_text_hint");
        case IncentiveType::ap: return amount("Main_text_stamina");
        case IncentiveType::coin: return amount("Main_text_coin");
        case IncentiveType::furniture: return I18n::GetText(Utils::GetFurnitureSuitKey(data.goods));
        case IncentiveType::noads: {
            std::string without = I18n::GetText("Shop_text_noMoreAD");
            if (StoreRecords::StoreSaveData().noIncentive) return without;  // who has no rewarded videos either
            return fmt::format("{}\n<size=40>{}</size>", without, I18n::GetText("Shop_text_noAD2"));
        }
        case IncentiveType::gift: return StarterGiftText();
        case IncentiveType::waiterGift: return I18n::GetText("Shop_servicer_packet");
        default: return "";
    }
}

void RewardPanel::UpdateText() {
    constexpr Vec2 BG_OFF{120, 120};
    guideText->SetText(Guide());
    guideBgRect->SetActive(!guideText->text.empty());
    float width = guideText->node->Width();
    Vec2 wanted = guideText->WantedSize(width);
    guideBgRect->SetSize(Vec2{std::min(wanted.x, width), wanted.y} + BG_OFF);
}

void RewardPanel::UpdatePanel() {
    DialogPanel::UpdatePanel();
    for (auto& layout : {normalCon, multiCon, verCon}) layout->SetActive(false);
    switch (data.type) {
        case IncentiveType::diamond:
        case IncentiveType::tips:
        case IncentiveType::ap:
        case IncentiveType::coin: normalCon->SetActive(true); return gizmos->Init(data.type, data.para);
        case IncentiveType::furniture: return ShowLogo(logoSprites.at(static_cast<int>(SuitOf(data.goods)) + 1));
        case IncentiveType::noads: return ShowLogo(logoSprites.at(0));
        case IncentiveType::waiterGift: return ShowLogo(waiterGiftSps.at(data.para.As<int>()));
        case IncentiveType::gift:
            return ShowSeveral({{LevelRewardType::diamond, GIFT_DIAMOND},
                                {LevelRewardType::hint, GIFT_TIPS},
                                {LevelRewardType::coin, GIFT_COINS},
                                {LevelRewardType::stamina, GIFT_AP}});
        case IncentiveType::none: return ShowSeveral(data.levelReward);
        default: return;
    }
}

void RewardPanel::ShowLogo(Picture picture) {
    normalCon->SetActive(true);
    logoImg->SetPicture(picture);
    logoImg->SetNativeSize();
    gizmos->ShowText(false);
}

void RewardPanel::ShowSeveral(const OrderedMap<LevelRewardType, int>& rewards) {
    for (auto& icon : mul_gizmos) icon->node->SetParent(tempTran.Get(), Node::Keep::LocalValues);
    bool isPyramid = rewards.size() == 3;
    (isPyramid ? verCon : multiCon)->SetActive(true);
    multiCon->SetScale(rewards.size() > 2 ? 0.62f : rewards.size() > 1 ? 1.1f : 1.4f);  // so that the row fills the screen
    size_t shown = 0;
    for (auto [kind, amount] : rewards) {
        if (shown == mul_gizmos.size()) break;
        StoreGizmos& icon = *mul_gizmos[shown++];
        icon.node->SetParent((!isPyramid ? multiCon : shown == 1 ? group1 : group2).Get(), Node::Keep::LocalValues);
        icon.Init(kind, amount);
    }
}

void RewardPanel::Close() {
    HideThis();
    Guarded("the end of a reward", std::exchange(data.callBack, {}));
    // What the callback has queued is on the screen already.
    if (!IsShown()) UIPanelManager::I().DequeueRewardPop();
}

}  // namespace store
