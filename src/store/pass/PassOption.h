#pragma once
#include "store/pass/PassCellOption.h"
#include "store/pass/PassCellTip.h"

namespace store {

// A level of the track: its free rewards, its badge, its paid rewards.
class PassOption : public MonoBase {
public:
    void InitDisplay(const PassConfig& config, bool isLast, const IGetSprite& icons, PassCellTip& tip);
    void RefreshLevel(int playerLevel);
    void ShowFirstTip();

private:
    void PassCellClick(PassCellOption* cell);
    void ShowTips(const PassCellOption& cell);

    Ref<PassCellOption> cellPrefab;
    Ref<Image> lineImg, lvImg;
    Ref<TextBlend> lvText;
    Ref<Node> norContent, vipContent;
    std::vector<Picture> lvSprites;  // passed, current, ahead
    std::vector<Color> lineCols;     // ahead, reached
    PassConfig curConfig;
    std::vector<Ref<PassCellOption>> cells;
    Ref<const IGetSprite> spriteHandle;
    Ref<PassCellTip> cellTip;
    FIELDS(PassOption, cellPrefab, lineImg, lvImg, lvText, norContent, vipContent, lvSprites, lineCols)
};

}  // namespace store
