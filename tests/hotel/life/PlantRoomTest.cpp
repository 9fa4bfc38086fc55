/*
 * Checks how a plant room piles up its products and moves its workers, with a PlantRoomDisplay
 * built by the test on top of an opened guest room. The display gets a copy of that room's info,
 * adapted to look like a plant, and a Kitchen that keeps the piles and the stock in memory. What
 * the display does is then read from the Kitchen's fields and from the nodes in the real room.
 */
#include "RunningHotel.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/simulation/figures/PlantNPCAvatar.h"
#include "hotel/house/simulation/rooms/PlantRoomDisplay.h"

namespace hotel {
namespace {

constexpr auto PIZZA = PlantEquipType::pizza;

struct Kitchen : Production {
    Piles& PlantProfitPair(int) override { return piles; }
    // Copies the live piles, so a test can tell what was saved from what was merely changed.
    void SavePlantSaveData() override { saved = piles; }
    const ServiceData& ServiceOf(PlantEquipType) override { return *HotelResources::I().GetServiceData("xq_sw_pizza"); }
    void ServiceCountAdd(const ServiceData&, int count) override { stock += count; }

    Piles piles, saved;
    int stock = 0;
};

// A guest room lends its walls, and its table stands in for a machine.
class PlantRoomLife : public RunningHotel {
protected:
    void SetUp() override {
        Open(FIRST);
        // A copy, so the changed containers and furniture stay out of the info that the running
        // hotel uses.
        info = std::make_shared<RoomInfo>(View(FIRST));
        // Piles() searches only below CoinContent, so the products' container is pointed there.
        info->ServiceBubbleCon = info->CoinContent;
        info->plantFurnPair[PIZZA] = info->furniturePair[FurnitureType::diningTable];
    }
    std::shared_ptr<RoomInfo> info;
    Kitchen kitchen;
};

TEST_F(PlantRoomLife, ProductsLieInAtMostThreePilesUntilOneTapBringsAllToTheStock) {
    PlantRoomDisplay room(FIRST, info, kitchen);
    room.BurstProduct(PIZZA, 7);
    // Seven products make 2, 2 and 3: each pile gets 7 / 3 = 2 and the last one also takes the
    // remainder.
    EXPECT_EQ(kitchen.saved[PIZZA], (OrderedMap<int, int>{{0, 2}, {1, 2}, {2, 3}}));
    room.BurstProduct(PIZZA, 2);
    Pass(1);
    // Two more products join the existing piles instead of starting a fourth. This is an ASSERT
    // because the next step indexes the list.
    ASSERT_EQ(Piles(FIRST, OP_Type::plant).size(), 3u);

    // One pile is tapped, yet all 7 + 2 = 9 products must reach the stock.
    Piles(FIRST, OP_Type::plant)[0]->Select();
    Pass(1);
    EXPECT_EQ(kitchen.stock, 9);
    EXPECT_TRUE(kitchen.piles[PIZZA].empty());
    EXPECT_TRUE(Piles(FIRST, OP_Type::plant).empty());
}

TEST_F(PlantRoomLife, AWorkerComesInAndThenWalksAndWorksByTurns) {
    for (int id : {10001, HotelCommon::NPC_SPECIAL}) {
        PlantRoomDisplay room(FIRST, info, kitchen);
        room.Invoke(RoomDisplay::PlantSetNPC, {id, true});
        Node* worker = info->VisitorContent->GetInTree<PlantNPCAvatar>()->node;
        // The condition calls OnUpdate itself before it looks at the clip, which drives this
        // display once per check. The special worker goes on to a clip of its own where the other
        // one walks.
        for (const char* clip : {"jiagong", id == HotelCommon::NPC_SPECIAL ? "xiaoshi" : "zoulu"})
            PassUntil([&] { return room.OnUpdate(), worker->GetInTree<Skeleton>()->Current()->animation == clip; });
        // Removed so that the search in the next round can't find this worker again.
        worker->Destroy();
    }
}

}  // namespace
}  // namespace hotel
