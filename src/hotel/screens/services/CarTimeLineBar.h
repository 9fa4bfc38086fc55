#pragma once
#include "engine/draw/Image.h"
#include "framework/base/ViewPool.h"

namespace hotel {

struct ServiceCarTimeLine;

// How far the car has come on its round, with a marker for each delivery.
class CarTimeLineBar : public Component {
public:
    void Woken() override { platformPool.Copies(platformObj.Get()); }
    void Follow(const ServiceCarTimeLine& round, bool spedUp);  // each frame
    void Clear();

private:
    void PlaceMarkers(const ServiceCarTimeLine& round);

    std::vector<Picture> platformSps;  // coins, an item
    Ref<Node> platformObj, processCon, fillRect;
    FIELDS(CarTimeLineBar, platformSps, platformObj, processCon, fillRect)

    ViewPool<Image> platformPool;
    std::optional<float> lastProcess;
    bool processFlag = false;  // held full: the rounds of a speed-up are too quick to watch
};

}  // namespace hotel
