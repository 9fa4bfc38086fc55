#pragma once
#include "hotel/records/RoomData.h"
#include "hotel/screens/decoration/DecorCell.h"
#include "store/widgets/ADButton.h"
#include "store/widgets/DiamondButton.h"

namespace hotel {

// One piece in the list of a slot: with its prices, or with a word about it once it is owned.
class FurnitureDisplayOption : public DecorCell {
public:
    using Piece = std::shared_ptr<FurnitureDisplayData>;
    using Prices = OrderedMap<ECostType, int>;

    // Hears how the player wants to pay; `free` is a tap on the row itself.
    Action<Piece, ECostType> BtnClickCall;

    static Prices PricesOf(const FurnitureDisplayData& piece);  // none for what isn't sold

    void Started() override;
    void InitDisplay(Piece piece);
    void Focus(OptionState state);
    const std::string& ID() const { return curDisplayData->ID; }

private:
    void ShowPrices();
    Action<> Click(ECostType way);

    Ref<ADButton> adButton;
    Ref<DiamondButton> diamondBtn, coinBtn;
    Ref<Text> detailText, starText, coinValueText;
    Ref<Node> btnConObj;
    FIELDS(FurnitureDisplayOption, adButton, diamondBtn, coinBtn, detailText, starText, coinValueText, btnConObj)

    Piece curDisplayData;
};

}  // namespace hotel
