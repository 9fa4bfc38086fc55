#pragma once
#include "framework/widgets/ButtonPro.h"
#include "store/pass/PassPrizeView.h"

namespace store {

// One reward on the track: locked, waiting to be taken, or taken.
class PassCellOption : public MonoBase {
public:
    void InitDisplay(const PassReward& shown, const IGetSprite& icons, Action<PassCellOption*> clicked);
    void RefreshState(bool reached);
    const PassReward& Reward() const { return reward; }

private:
    Ref<ButtonPro> thisBtn;
    Ref<PassPrizeView> prize;
    Ref<Image> bgImg;
    Ref<Node> visitorMaskObj, gotMark, holoRect;
    std::vector<Picture> bgSps;  // at rest; to be taken: free, paid
    PassReward reward;
    FIELDS(PassCellOption, thisBtn, prize, bgImg, visitorMaskObj, gotMark, holoRect, bgSps)
};

}  // namespace store
