#pragma once
#include "engine/base/OrderedMap.h"
#include "platform/bridge/Shop.h"

namespace standins {

// A shop for desktops, which takes no money: it knows the prices of content/standins/Prices.json, and sells whatever the player
// confirms on a card that says so. It keeps no purchases from one run to the next.
class DesktopShop : public Shop {
public:
    struct Product {
        float dollars = 0;
        bool consumable = false;
        FIELDS(Product, dollars, consumable)
    };
    struct Prices {
        OrderedMap<std::string, Product> products;
        FIELDS(Prices, products)
    };

    DesktopShop();
    void Connect(Action<const Purchase&> listener) override { bought = std::move(listener); }
    void AskProducts(const std::vector<std::string>& ids, bool consumable, Action<const ProductsAnswer&> answered) override;
    void Buy(const std::string& productId) override;

private:
    const Product* Find(const std::string& id);

    std::shared_ptr<const Prices> prices;
    Action<const Purchase&> bought;
    Ref<class ShopCard> card;
};

}  // namespace standins
