#include "store/core/StoreCatalogue.h"

#include <fmt/format.h>

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "framework/assets/ContentRules.h"
#include "framework/assets/ResourcesUtils.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Common.h"
#include "framework/base/GoodsTables.h"
#include "framework/base/Utils.h"
#include "store/core/Listeners.h"

namespace store {

namespace {

using GoodsTable = std::vector<GoodsInfo>;
using BagTable = OrderedMap<std::string, BagContents>;

template <class Table>
Table Read(const std::string& address) {
    try {
        if (auto file = ResourcesUtils::Load<JsonTable>(ResourcesType::common, address)) return JsonUtils::ToObject<Table>(file->bytes);
    } catch (const JsonError& error) {
        Log::Error(fmt::format("The store can't read {}: {}", address, error.what()));
    }
    return {};
}

struct Goods {
    explicit Goods(const std::string& address = ABTestManager::Hotel_RES() ? "Config/GoodsConfig_RES" : "Config/GoodsConfig") {
        for (const GoodsInfo& row : Read<GoodsTable>(address)) {
            const GoodsInfo* twin = byId.Get(row.id);
            if (!twin) twin = byType[row.type].Get(row.goodsType);
            if (twin)
                Log::Error(fmt::format("{}: no two rows share an id, or type and goodsType, but {} and {}", address, twin->id, row.id));
            else byId[row.id] = byType[row.type][row.goodsType] = row;
        }
    }

    OrderedMap<std::string, GoodsInfo> byId;
    OrderedMap<EGoodsType, StoreCatalogue::Rows> byType;
    BagTable bags = Read<BagTable>("Config/GoodsBagInfo");
};

struct Prices {
    OrderedMap<std::string, ProductDetails> GoodsInfoPair;
    std::string format;
    Signal<> goodsInfoRefreshCall;
};

template <class Map, class Key>
const auto& ValueOrEmpty(const Map& map, const Key& key) {
    static const typename Map::value_type::second_type none;
    auto* value = map.Get(key);
    return value ? *value : none;
}

// "4,99 €" gives "{0} €". The number begins at the first digit; without one, it is the last point or comma.
std::string FormatOf(std::string price) {
    size_t begin = price.find_first_of("0123456789");
    if (begin == std::string::npos) begin = price.find_last_of(".,");
    if (begin == std::string::npos) return "";
    std::string number = price.substr(begin, price.find_first_not_of("0123456789.,", begin) - begin);
    for (size_t at = begin; (at = price.find(number, at)) != std::string::npos; at += 3) price.replace(at, number.size(), "{0}");
    return price;
}

void SellsWhatTheGameAsksFor(const std::string& address) {
    using enum EGoodsType;
    constexpr std::pair<EGoodsType, int> ASKED_FOR[] = {{diamond, 0},    {gift, 1},       {gift, 2},       {gift, 7},   {furniture, 4},
                                                        {waiterGift, 4}, {waiterGift, 5}, {waiterGift, 6}, {passVip, 0}};
    Goods goods(address);
    for (auto [type, subType] : ASKED_FOR)
        if (!goods.byType[type].contains(subType)) Log::Error(fmt::format("There is no row {} of the kind {}", subType, NameOf(type)));
    for (auto& [id, row] : goods.byId) {
        bool onlyForMoney = row.type == gift || row.type == passVip || (row.type == diamond && !row.IsAdvertRow());
        if (onlyForMoney && row.costType != ECostType::purchase) Log::Error("Only real money buys " + id);
        if (row.IsAdvertRow() != (row.costType == ECostType::incentive)) Log::Error("Adverts pay for row 0 of diamond, tip and ap: " + id);
        if (row.costType == ECostType::diamond && row.Price() < 1) Log::Error("There is no price for " + id);
        if (row.IsBag() && !goods.bags.contains(id)) Log::Error("There is nothing in the bag " + id);
    }
}

}  // namespace

TABLE("Config/GoodsConfig*", GoodsTable)
TABLE("Config/GoodsBagInfo", BagTable)
CONTENT_RULE("Config/GoodsConfig*", &SellsWhatTheGameAsksFor)

const OrderedMap<std::string, GoodsInfo>& StoreCatalogue::GoodsInfoWithID() { return Session::Get<Goods>().byId; }
const StoreCatalogue::Rows& StoreCatalogue::GoodsInfoWithType(EGoodsType type) { return ValueOrEmpty(Session::Get<Goods>().byType, type); }
const BagContents& StoreCatalogue::GoodsBagInfoPair(const std::string& id) { return ValueOrEmpty(Session::Get<Goods>().bags, id); }

int StoreCatalogue::GetAmount(GoodsEnum goods) {
    auto index = static_cast<size_t>(Utils::Index(goods));
    return index < std::size(Common::GOODS_VALUES_A) ? Common::GOODS_VALUES_A[index] : 0;
}

int StoreCatalogue::GetAmount(const std::string& id) {
    using enum GoodsEnum;
    for (GoodsEnum pack : {diamond_2, diamond_3, diamond_4, tip_2, tip_3, tip_4})
        if (id == Common::GoodsName(Utils::Index(pack))) return GetAmount(pack);
    return 0;
}

// ---- prices in real money ----

const ProductDetails* StoreCatalogue::GetGoodsInfoWithKey(const std::string& id) { return Session::Get<Prices>().GoodsInfoPair.Get(id); }
std::string StoreCatalogue::MoneyPrice(const std::string& id) {
    const ProductDetails* product = GetGoodsInfoWithKey(id);
    return product ? product->Price : Common::BUR_GUIDE;
}
const std::string& StoreCatalogue::PRICE_FORMAT() { return Session::Get<Prices>().format; }

void StoreCatalogue::GetStoreInfo() {
    Ref<Shop> shop = Session::Get<ShopOfThePhone>().shop;
    if (!shop) return;
    std::vector<std::string> ids;
    for (auto& [id, row] : GoodsInfoWithID()) ids.push_back(id);
    for (bool consumable : {true, false}) shop->AskProducts(ids, consumable, &StoreInfoResult);
}

void StoreCatalogue::StoreInfoResult(const ProductsAnswer& answer) {
    if (answer.state != 0 || !answer.products) return;
    Prices& prices = Session::Get<Prices>();
    size_t known = prices.GoodsInfoPair.size();
    for (const ProductDetails& product : *answer.products) {
        if (prices.format.empty()) prices.format = FormatOf(product.Price);
        prices.GoodsInfoPair[product.Id] = product;
    }
    if (prices.GoodsInfoPair.size() > known) prices.goodsInfoRefreshCall();
}

void StoreCatalogue::RegisterGoodsRefreshCall(Action<> listener) {
    Register(Session::Get<Prices>().goodsInfoRefreshCall, listener);
    listener();
    GetStoreInfo();
}

void StoreCatalogue::UnRegisterGoodsRefreshCall(const Action<>& listener) {
    UnRegister(Session::Get<Prices>().goodsInfoRefreshCall, listener);
}

}  // namespace store
