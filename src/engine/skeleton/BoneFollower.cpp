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
    if (!turns) return;
    Vec2 along{std::cos(Radians(angle)), std::sin(Radians(angle))};
    if (node->Parent()) along = node->Parent()->World().Inverse().Direction(along);
    if (node->Scale().x < 0) along = -along;
    node->SetAngle(Degrees(std::atan2(along.y, along.x)));
}
