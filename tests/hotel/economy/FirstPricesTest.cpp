#include <map>

#include "framework/base/Common.h"
#include "hotel/economy/HotelTableRules.h"
#include "hotel/economy/LoadedHotel.h"

namespace hotel {
namespace {

// A new player's first quarter of an hour, reckoned from the tables. The player keeps each room occupied, serves each
// demand, empties the car and buys the cheapest thing on offer. Tasks, events and cases bring nothing here.
class Beginner {
public:
    explicit Beginner(const HotelTableRules& tables) : tables(tables) {}

    // The most seconds that pass without a purchase.
    int LongestWait() {
        int longest = 0;
        for (int second = 0, lastPurchase = 0; second < 15 * 60; ++second) {
            if (building > 0 && --building == 0) FinishRoom();
            coins += CoinsASecond();
            if (BuyCheapest()) lastPurchase = second;
            longest = std::max(longest, second - lastPurchase);
        }
        return longest;
    }

private:
    static constexpr double SERVICE_SECONDS = 10, CAR_ROUND = 3600, BAGS_A_ROUND = 2;

    int Level() const {
        return static_cast<int>(std::ranges::count_if(tables.stars, [this](auto& level) { return level.starValue <= stars; }));
    }
    double CoinsASecond() const {
        if (rooms == 0) return 0;
        double profits = 0, services = 0;
        for (auto& service : tables.services)
            if (service.hotelTheme == tables.theme && service.unlockLevel >= 0 && service.unlockLevel <= Level())
                profits += service.profit, ++services;
        auto& car = *std::ranges::find(tables.cars, Level(), &ServicePurchaseData::starLevel);
        double pace = tables.miscellaneous.demand.timeCold.at(rooms - 1) + SERVICE_SECONDS / static_cast<double>(rooms);
        return profits / services / pace + BAGS_A_ROUND * car.coin * car.onlineSpeed / CAR_ROUND;
    }
    void FinishRoom() {
        for (auto& slot : tables.rooms[rooms++].furnitures)
            if (slot.FCoinCost > 0) slots.emplace(slot.FCoinCost, slot.FStarReward);
    }
    bool Pay(int price, int reward) {
        if (coins < price) return false;
        coins -= price, stars += reward;
        return true;
    }
    bool BuyCheapest() {
        if (!slots.empty() && Pay(slots.begin()->first, slots.begin()->second)) return slots.erase(slots.begin()), true;
        const RoomData& next = tables.rooms.at(rooms);
        if (building > 0 || next.unlockLevelLimit > Level() || !Pay(next.unlockCoinCost, next.starReward)) return false;
        building = std::max(next.unlockTimeCold, 1);
        return true;
    }

    const HotelTableRules& tables;
    double coins = Common::PROPERTY_INIT_COIN;
    int stars = 0;
    int building = 0;  // seconds until the next room stands
    size_t rooms = 0;
    std::multimap<int, int> slots;  // still empty: price and stars
};

using FirstPrices = LoadedHotel;

TEST_F(FirstPrices, ANewPlayerNeverWaitsMoreThanThreeMinutesForTheNextPurchase) {
    constexpr int PATIENCE = 180;
    const HotelTableRules sound(HotelTheme::normal);
    EXPECT_LE(Beginner(sound).LongestWait(), PATIENCE);

    using T = HotelTableRules&;
    for (auto spoil : {+[](T t) { t.rooms[1].unlockCoinCost *= 2; }, +[](T t) { t.rooms[1].unlockTimeCold = 300; },
                       +[](T t) { t.rooms[2].unlockLevelLimit = 2; }}) {
        HotelTableRules tables = sound;
        spoil(tables);
        EXPECT_GT(Beginner(tables).LongestWait(), PATIENCE);
    }
}

}  // namespace
}  // namespace hotel
