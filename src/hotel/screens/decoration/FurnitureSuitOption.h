#pragma once
#include <span>

#include "hotel/screens/decoration/DecorCell.h"
#include "store/core/GoodsInfo.h"
#include "store/widgets/DiamondButton.h"

namespace hotel {

// A whole suit in the decoration sheet. It sells itself, for less with each piece that the player owns.
class FurnitureSuitOption : public DecorCell {
public:
    void Started() override;
    void InitDisplay(const std::string& goods, Action<FurnitureSuitOption&> chosen);  // `chosen`: only once it is owned
    void Focus(OptionState state, bool allApplied = false);
    std::span<const char* const> Pieces() const;

private:
    void Unlock(bool unlocked);
    void BuyResultCall(bool paid);

    Ref<DiamondButton> diamondBtn;
    Ref<Node> offImg;
    Ref<Text> offText;
    std::vector<Picture> suitSprites;
    FIELDS(FurnitureSuitOption, diamondBtn, offImg, offText, suitSprites)

    store::GoodsInfo CurGoodsInfo;
    bool unlockFlag = false;
    Action<FurnitureSuitOption&> suitClickCall;
};

}  // namespace hotel
