#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Fields.h"

struct ProductDetails {
    std::string Id, Title, Description;
    std::string Price;       // as the player's country writes it: "$4.99"
    int64_t PriceValue = 0;  // in millionths
    FIELDS(ProductDetails, Id, Title, Description, Price, PriceValue)
};

struct ProductsAnswer {
    int state = 0;  // 0: it has worked
    std::optional<std::vector<ProductDetails>> products;
};

struct Purchase {
    std::string productId;
    std::string token;  // the same whenever this purchase is told again
};

// The phone's shop, which sells for real money. It knows prices and takes the payment; what a product gives is the game's
// business. All answers come in a later frame.
class Shop : public Object {
public:
    // Tells every purchase from now on, and those from before that the shop still knows.
    virtual void Connect(Action<const Purchase&> bought) = 0;
    virtual void AskProducts(const std::vector<std::string>& ids, bool consumable, Action<const ProductsAnswer&> answered) = 0;
    virtual void Buy(const std::string& productId) = 0;  // nothing is told when the player backs out
};

// Which shop this phone has, if any: Session::Get<ShopOfThePhone>().shop
struct ShopOfThePhone {
    Ref<Shop> shop;
};
