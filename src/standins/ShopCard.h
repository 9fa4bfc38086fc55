#pragma once
#include "engine/text/Text.h"
#include "standins/PhoneCard.h"

namespace standins {

// Where a phone would ask for the payment: names the price, and says that nobody will take it.
class ShopCard : public PhoneCard {
public:
    static ShopCard& Show(const std::string& price, Action<> confirmed);
    void Started() override;

private:
    Ref<Button> okBtn;
    Ref<Text> price;
    Action<> confirmed;
    FIELDS(ShopCard, okBtn, price)
};

}  // namespace standins
