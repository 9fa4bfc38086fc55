#pragma once
#include "engine/skeleton/Skeleton.h"

// Keeps its node on a bone of a figure: a hat, a rider, a watering can.
class BoneFollower : public Component {
public:
    Optional<Skeleton> skeleton;
    std::string bone;
    bool turns = true;

    void Follow(Skeleton* figure, std::string boneName);
    void LateFrame() override;

    FIELDS(BoneFollower, skeleton, bone, turns)
};
