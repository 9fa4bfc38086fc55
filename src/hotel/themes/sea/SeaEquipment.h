#pragma once
#include "engine/motion/Tween.h"
#include "hotel/house/building/furniture/Equipment.h"

namespace hotel {

// The shower, the pool and the canteen's tables: each shows a guest for every one of its seats.
class SeaEquipment : public Equipment {
public:
    static constexpr int ALL_SEATS = -1;

    void InitDisplay(const std::string& disID, FurnitureType fType, int fIndex) override;
    void InitVisitor(int vID, AnimationCall animationCompleted, int subIndex) override;
    void ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) override;
    void ShowOthers(bool value) override;
    void OnHide() override { sequence.Kill(); }

    Node* GetManAnchor(int subIndex) const override;
    Vec2 GetDemandAnchorPos(int subIndex) const override;
    Vec2 GetWaiterAnchor(int subIndex) const override;

private:
    struct Seat {
        int curVisitor = 0;
        bool working = false;
    };

    bool IsShower() const { return furnitureType == FurnitureType::Sea_Shower; }
    void ShowState(EquipState state, int seat);
    void Shower(bool on);
    void PourAgainAndAgain();

    // The `ctrls` of the pool and the tables are, a node for each seat: its place, its bubble's, and in the pool its waiter's.
    std::vector<Ref<Skeleton>> skeleton_Man, skeleton_Equip;
    bool showerRotateFlag = true;  // the shower is a bucket that tips

    std::vector<Seat> seats;
    Tween sequence;
    bool pouring = false;

public:
    FIELDS(SeaEquipment, skeleton_Man, skeleton_Equip, showerRotateFlag)
};

}  // namespace hotel
