/*
 * Shows one level of the track and handles clicks on its reward cells. InitDisplay must run once,
 * before anything else, because it appends the cells and keeps the icons and the shared tip for
 * later clicks. RefreshLevel then redraws the row for a given player level.
 */
#include "store/pass/PassOption.h"

#include "platform/language/I18n.h"
#include "store/pass/PassManager.h"

namespace store {

COMPONENT(PassOption)

void PassOption::InitDisplay(const PassConfig& config, bool isLast, const IGetSprite& icons, PassCellTip& tip) {
    curConfig = config;
    spriteHandle = &icons;
    cellTip = &tip;
    lvText->SetText(std::to_string(config.level));
    lineImg->node->SetActive(!isLast);
    for (const PassReward& reward : config.Rewards()) {
        cells.push_back(cellPrefab->node->Clone((reward.vip ? vipContent : norContent).Get())->Get<PassCellOption>());
        cells.back()->InitDisplay(reward, icons, {this, &PassOption::PassCellClick});
    }
}

void PassOption::RefreshLevel(int playerLevel) {
    bool reached = playerLevel >= curConfig.level;
    lineImg->SetColor(lineCols.at(reached));
    // The comparison serves as an index: for level 3, a player at 5 gets picture 0, at 3 picture
    // 1, and at 2 picture 2.
    lvImg->SetPicture(lvSprites.at(reached ? playerLevel == curConfig.level : 2));
    for (auto& cell : cells) cell->RefreshState(reached);
}

void PassOption::PassCellClick(PassCellOption* cell) {
    int playerLevel = PassManager::I().PassLevel;
    if (playerLevel < curConfig.level || !cell->Reward().IsOpenToPlayer() || cell->Reward().IsClaimed()) return ShowTips(*cell);
    // One click claims everything open on this level, not just the clicked cell, so the whole row
    // is redrawn afterwards.
    ShowPrizes(ClaimLevels({&curConfig, 1}));
    RefreshLevel(playerLevel);
}

void PassOption::ShowFirstTip() {
    if (!cells.empty()) ShowTips(*cells.front());
}

void PassOption::ShowTips(const PassCellOption& cell) {
    const PassReward& reward = cell.Reward();
    bool pictured = reward.kind == EPassRewadType::hotel_terror || reward.kind == EPassRewadType::cloth;
    std::string value = reward.kind == EPassRewadType::decode ? reward.caseKey : std::to_string(reward.value);
    cellTip->InitDisplay(I18n::GetFormattedText(reward.des, {value}), *cell.node,
                         pictured ? spriteHandle->GetSprite(reward.Icon()) : Picture());
}

}  // namespace store
