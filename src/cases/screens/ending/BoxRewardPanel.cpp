/*
 * Fills a progress display up to 100%, swaps it for the boxes, pays what one or all of them hold
 * and queues the reward pop-up. Show stores the rewards and the caller's action, UpdatePanel
 * resets the state and starts the timeline, and the buttons lead through OkBtnClick or the advert
 * to Open. There the opened flag lets one opening through per showing. The entry timeline and the
 * wait after opening share one sequence, which OnHide kills.
 */
#include "cases/screens/ending/BoxRewardPanel.h"

#include <fmt/format.h>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "engine/base/Random.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/RewardedAdvert.h"

namespace cases {

namespace {

const RewardedAdvert ALL_BOXES{"宝箱", "ad_case_boxReward", "adjust_ad_case_boxReward"};

// Only these five types pay anything; any other falls through to the default without effect.
void Pay(LevelRewardType type, int amount) {
    switch (type) {
        case LevelRewardType::coin: return PropertyManager::UserAddProfit(BigNum(amount));
        case LevelRewardType::diamond: return PropertyManager::GiveDiamonds(amount, "box_reward");
        case LevelRewardType::stamina: return PropertyManager::UserAddAP(amount);
        case LevelRewardType::star: return PropertyManager::UserAddStar(amount);
        case LevelRewardType::hint: return PropertyManager::UserAddTips(amount);
        default: return;
    }
}

}  // namespace

void BoxRewardPanel::OnStart() {
    closeBtn->onClick.Add({this, &BoxRewardPanel::OkBtnClick});
    for (size_t i = 0; i < boxImgs.size(); ++i)
        boxImgs[i]->node->Get<ButtonPro>()->onClick.Add({this, [this, i] {
            tapped = i;
            OkBtnClick();
        }});
}

void BoxRewardPanel::Show(const Args& args) {
    // UpdatePanel works from these values, so they are stored before the base class shows the
    // panel.
    std::tie(LevelRewardData, CloseCall, nativeHeight) = UICommon::BOX_REWARD_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void BoxRewardPanel::UpdatePanel() {
    constexpr float FILL_WIDTH_MAX = 464, FILL_HEIGHT = 32;
    UIPanelBase::UpdatePanel();
    // Puts back what an earlier opening changed: the flag, the tapped box and the pictures that
    // gave way to their animations.
    opened = false;
    tapped.reset();
    for (auto& box : boxImgs) box->node->SetActive(true);
    for (auto& opening : boxAnims) opening->node->SetActive(false);
    processCon->SetActive(true);
    boxCon->SetActive(false);
    btnCon->SetActive(false);

    // The bar starts one case short of full: with levelNum 5 it stands at 4/5, which is 80%, a
    // mask of 0.2 and a width of 371.2. With levelNum 1 it starts empty.
    float before = static_cast<float>(LevelRewardData.levelNum - 1) / static_cast<float>(std::max(1, LevelRewardData.levelNum));
    // The cast cuts off decimals, so the small addition keeps a product just under a whole percent
    // from showing one too few.
    auto write = [this](float share) { processText->SetText(fmt::format("{}%", static_cast<int>(share * 100 + 0.001f))); };
    write(before);
    boxMask->SetFill(1 - before);
    fillRect->SetSize({before * FILL_WIDTH_MAX, FILL_HEIGHT});

    sequence.Kill();
    Sequence show;
    show.Append(Tween::Scale(TweenTarget.Get(), 0.5f, 1, 0.35f).Ease(Ease::OutQuint));
    // Appended after the 0.35 seconds of scaling, so the two inserts at 0.35 run beside it and
    // bar, mask and number fill together until 0.85.
    show.Append(Tween::Size(fillRect.Get(), {FILL_WIDTH_MAX, FILL_HEIGHT}, 0.5f));
    show.Insert(0.35f, Tween::Fill(boxMask.Get(), 0, 0.5f));
    show.Insert(0.35f, Tween::Value(before, 1, 0.5f, {this, write}));
    show.InsertCall(1.15f, {this, [this] {
        processCon->SetActive(false);
        boxCon->SetActive(true);
        btnCon->SetActive(true);
    }});
    show.Insert(1.15f, Tween::Scale(boxCon.Get(), 0.5f, 1, 0.35f).Ease(Ease::OutQuint));
    sequence = show;

    ALL_BOXES.Offered();
    adButton->Init("Case_button_treasureAll", "Case_text_adloading",
                   {this,
                    [this] {
        auto openAll = [this] { Open({&LevelRewardData.reward1, &LevelRewardData.reward2, &LevelRewardData.reward3}, true); };
        ALL_BOXES.Watch({this, openAll}, RewardedAdvert::countedLast);
    }},
                   true);
}

void BoxRewardPanel::OnHide() { sequence.Kill(); }

bool BoxRewardPanel::Escape() {
    // Before the boxes appear, and again once one is opening, the buttons are hidden and the key
    // is swallowed without effect.
    if (btnCon->IsActive()) OkBtnClick();
    return true;
}

void BoxRewardPanel::OkBtnClick() {
    const Table* tables[] = {&LevelRewardData.reward1, &LevelRewardData.reward2, &LevelRewardData.reward3};
    // The contents are drawn here and don't depend on which picture was tapped. A limited reward
    // takes the first table instead of a random one.
    Open({tables[LevelRewardData.isLimit ? 0 : Session::Get<Random>().Range(0, 3)]}, false);
}

// ---- opening ----

void BoxRewardPanel::Open(const std::vector<const Table*>& tables, bool allBox) {
    constexpr float UNTIL_THE_REWARD = 0.6f;
    constexpr Vec2 OFF_POS{0, -74.6f};
    constexpr const char* BOX_OPEN = "dakai2";
    // Taps, the close button and the finished video all end here; the first one wins, so nothing
    // is paid twice.
    if (std::exchange(opened, true)) return;
    btnCon->SetActive(false);
    tempRewardPair.clear();
    for (const Table* table : tables)
        for (auto& [type, amount] : *table) {
            Pay(type, amount);
            tempRewardPair[type] += amount;
        }
    LevelManager::I().BoxRewardGet(LevelRewardData.id);
    Tell(allBox);
    // The close button leaves tapped empty, and then a random picture opens. With allBox the
    // choice is ignored.
    size_t one = tapped ? *tapped : static_cast<size_t>(Session::Get<Random>().Range(0, static_cast<int>(boxImgs.size())));
    for (size_t i = 0; i < boxImgs.size(); ++i) {
        if (!allBox && i != one) continue;
        boxImgs[i]->node->SetActive(false);
        boxAnims[i]->node->SetActive(true);
        boxAnims[i]->node->SetAnchoredPosition(boxImgs[i]->node->AnchoredPosition() + OFF_POS);
        boxAnims[i]->Play(BOX_OPEN, false);
    }
    sequence.Kill();
    // Taking over sequence ends what is left of the entry animation, and OnHide can stop this wait
    // too.
    sequence = Tween::Delay(this, UNTIL_THE_REWARD).SetModuleType(ModuleType::Decode).OnComplete({this, [this] {
        // The caller's action isn't run here but handed on to the pop-up.
        UIPanelManager::I().EnqueueRewardPop({IncentiveType::none, GoodsEnum::none, 0, tempRewardPair, CloseCall, nativeHeight / 2});
        HideThis();  // only now, or a pop-up that waits would slip in before the reward
    }});
}

// Reads the totals in tempRewardPair, so Open calls it after paying. Stars are left out, and a
// reward of nothing else sends no report.
void BoxRewardPanel::Tell(bool allBox) const {
    using enum LevelRewardType;
    std::vector<ProfitReport::Amount> won;
    for (auto& [type, amount] : tempRewardPair)
        if (type == coin || type == diamond || type == stamina || type == hint) won.push_back({type, amount});
    if (!won.empty()) ProfitReport{allBox ? "ad_case_boxReward" : "case_boxReward", std::to_string(LevelRewardData.id)}.Gained(won);
}

COMPONENT(BoxRewardPanel)

}  // namespace cases
