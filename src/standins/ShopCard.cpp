/*
 * Puts up a card with a price; its OK button closes it and runs the given action, which closing it
 * otherwise doesn't.
 */
#include "standins/ShopCard.h"

namespace standins {

COMPONENT(ShopCard)

ShopCard& ShopCard::Show(const std::string& price, Action<> confirmed) {
    auto& card = Make<ShopCard>("standins/ShopCard");
    card.price->SetText(price);
    card.confirmed = std::move(confirmed);
    return card;
}

void ShopCard::Started() {
    PhoneCard::Started();
    okBtn->onClick.Add({this, [this] {
        Close();
        confirmed();
    }});
}

}  // namespace standins
