/*
 * Puts the node on a named bone late in each frame, and leaves it where it is while there is no
 * such bone.
 */
#include "engine/skeleton/BoneFollower.h"

COMPONENT(BoneFollower)

void BoneFollower::Follow(Skeleton* figure, std::string boneName) {
    skeleton = figure;
    bone = std::move(boneName);
    LateFrame();
}

void BoneFollower::LateFrame() {
    Vec2 place;
    float angle;
    if (!skeleton || !skeleton->BonePlace(bone, place, angle)) return;
    node->SetPosition(place);
    if (turns) node->SetWorldAngle(node->Scale().x < 0 ? angle + 180 : angle);
}
