#pragma once
#include "engine/motion/Tween.h"
#include "hotel/themes/sea/scene/SeaSwim.h"

class BoneFollower;
class Skeleton;

namespace hotel {

// A guest on a mount. It rises from its dock by as much as that lies above its own parent, and sinks back onto it.
class SeaRider : public SeaSwim {
public:
    void InitDisplay(int vId, const std::string& fID);
    void Enter(const Node& dock, Action<> risen);
    void Exit(Ref<Node> hatch, Ref<Node> dock, Action<> docked);

private:
    void Stop();
    void MoveToHeight(float y, float way, Action<> arrived);

    Ref<Skeleton> mount, rider;
    Ref<BoneFollower> followerGraphic, headFollow;  // the saddle, and the helmet
    Tween tweener;

public:
    FIELDS(SeaRider, mount, rider, followerGraphic, headFollow)
};

}  // namespace hotel
