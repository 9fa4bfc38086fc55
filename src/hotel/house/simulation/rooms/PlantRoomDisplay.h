#pragma once
#include <deque>

#include "engine/base/OrderedMap.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"

namespace hotel {

class CoinOption;
class PlantNPCAvatar;
enum class PlantAvatarAnimationState;

// What a production room needs of whoever runs the machines.
class Production : public Object {
public:
    using Piles = OrderedMap<PlantEquipType, OrderedMap<int, int>>;  // items by product and place

    virtual Piles& PlantProfitPair(int room) = 0;
    virtual void SavePlantSaveData() = 0;
    virtual const ServiceData& ServiceOf(PlantEquipType product) = 0;
    virtual void ServiceCountAdd(const ServiceData& service, int count) = 0;
};

// A production room: what its machines turn out piles up above them until the player collects it, while a worker walks
// about.
class PlantRoomDisplay : public RoomDisplay {
public:
    PlantRoomDisplay(int id, std::shared_ptr<RoomInfo> info, Production& production);

    using RoomDisplay::SelectCoin;
    void SelectCoin(int place, Node* coinCon, Node* starCon, bool waiter) override;
    void Invoke(int id, const Args& args) override;
    void ShowOthers(bool value) override;
    void RefreshDemandMark_Furniture(bool refreshMark) override;

    void FurnitureWorkState(PlantEquipType kind, bool working);
    void BurstProduct(PlantEquipType kind, int count);
    void NPCEnter(bool isNew, bool random);

protected:
    void RoomFreeAction() override;
    void UpdateVisitor() override;

private:
    struct Shelf {  // above one machine
        std::vector<Vec2> places;
        std::deque<int> free;
        OrderedMap<int, Ref<CoinOption>> bubbles;
    };

    Furniture* MachineOf(PlantEquipType kind) const;
    void ShowBubble(PlantEquipType kind, int place);
    void PointAtProduct(PlantEquipType kind, int place);
    void BeginSpell(PlantAvatarAnimationState state, int facing);

    const Ref<Production> production;
    OrderedMap<PlantEquipType, Shelf> shelves;
    bool pointedAt = false;

    Ref<PlantNPCAvatar> NPCAvatar;
    PlantAvatarAnimationState AvatarState{};
    float timmer = 0, timeCold = 0;  // of the worker's spell: spent, and in all
};

}  // namespace hotel
