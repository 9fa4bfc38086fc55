#pragma once
#include "hotel/house/building/lobby/Roof.h"

namespace hotel {

// The sea floor, where the sea hotel ends. It has neither a sign nor a stage.
class RoofSea : public Roof {
public:
    void Init(const Args& args) override {}
    void UpdateStarLv() override {}
    FIELDS(RoofSea)

protected:
    void ShowPerformance(bool show) override {}
};

}  // namespace hotel
