#pragma once
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/furniture/SeatWork.h"

namespace hotel {

// A place that borrows its piece from the pools. It times the work on each seat itself, so that the work goes on when
// the piece is exchanged.
class HostFurniture : public Furniture {
public:
    void PlayAnimation(Action<> action, float duration, bool newAction, int type, bool force, int subIndex) override;
    void WaitTimmer(Action<> action, float duration, int subIndex) override;
    void StopAction(int subIndex) override;
    void OnUpdate() override;

    FIELDS(HostFurniture)

protected:
    virtual void ShowWork(const SeatWork& begun, bool newAction, int subIndex) = 0;
    virtual void AnimationClear(int subIndex) = 0;
    virtual bool EndsByTime() const { return true; }  // or when its animation says so
    void EndWork(int subIndex);

    std::vector<SeatWork> work;  // by seat
};

}  // namespace hotel
