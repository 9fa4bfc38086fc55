#pragma once
#include "engine/base/Action.h"

class ADButton;
class Node;

namespace hotel {

// What the production screens share: the advert that finishes a room's work, and the guide of the first order.
struct SpeedUpAdvert {
    const char* place;

    void Offer(ADButton& button, Action<> tapped) const;
    void Watch(int room, Action<> done) const;
};

bool PlantGuideRuns();
void PlantGuidePointsAt(Node* target);

}  // namespace hotel
