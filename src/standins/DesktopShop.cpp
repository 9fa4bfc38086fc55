/*
 * Plays the shop from a local price list. The constructor registers it with ShopOfThePhone, and
 * Find loads the list when it is first needed. AskProducts answers from it, while Buy shows a card
 * whose confirmation reaches the listener given to Connect.
 */
#include "standins/DesktopShop.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/base/Clock.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "standins/ShopCard.h"

namespace standins {

static ProductDetails DetailsOf(const std::string& id, const DesktopShop::Product& product) {
    return {.Id = id,
            .Title = id,
            .Price = fmt::format("${:.2f}", product.dollars),
            .PriceValue = std::llround(product.dollars * 100) * 10'000};
}

DesktopShop::DesktopShop() { Session::Get<ShopOfThePhone>().shop = this; }

const DesktopShop::Product* DesktopShop::Find(const std::string& id) {
    if (!prices) prices = Session::Get<Assets>().Get<Prices>("standins/Prices");
    return prices ? prices->products.Get(id) : nullptr;
}

void DesktopShop::AskProducts(const std::vector<std::string>& ids, bool consumable, Action<const ProductsAnswer&> answered) {
    std::vector<ProductDetails> known;
    // Unknown ids and those of the other kind are left out, so the answer may be shorter than
    // `ids`.
    for (const std::string& id : ids)
        if (const Product* product = Find(id); product && product->consumable == consumable) known.push_back(DetailsOf(id, *product));
    // Posted, so that `answered` doesn't run inside this call; the list is copied along.
    Session::Get<MainQueue>().Post([=] { answered({0, known}); });
}

void DesktopShop::Buy(const std::string& productId) {
    const Product* product = Find(productId);
    if (!product) return Log::Error("The shop has no price for " + productId);
    // While a card is up, another Buy does nothing.
    if (card) return;
    card = &ShopCard::Show(DetailsOf(productId, *product).Price, {this, [this, productId] {
        Clock& clock = Session::Get<Clock>();
        // Time and ticks tell two purchases of the same product apart.
        bought({productId, fmt::format("{}-{}-{}", productId, clock.UtcNow().ticks, clock.Ticks())});
    }});
}

}  // namespace standins
