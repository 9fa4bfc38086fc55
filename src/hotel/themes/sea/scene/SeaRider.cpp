/*
 * Takes a guest on its mount out of the hotel and home again. Enter lifts the pair out of the
 * dock, after which SetLimit can let it swim; Exit brings it to the hatch, moves it under the dock
 * and lets it sink. Both begin with Stop, because the swimming tick and a tween would otherwise
 * move the same node against each other. The callbacks tell the owner when a trip is over.
 */
#include "hotel/themes/sea/scene/SeaRider.h"

#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/ModuleType.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/figures/Walk.h"

namespace hotel {

// That is 1.5 * 250 = 375, so a way home of 750 takes 2 seconds.
constexpr float HOMEWARD_SPEED = 1.5f * SeaSwim::MOVE_SPEED;

COMPONENT(SeaRider)

void SeaRider::InitDisplay(int vId, const std::string& fID) {
    HotelResources& resources = HotelResources::I();
    mount->SetData(resources.GetFurnitureSkeletomAsset(resources.GetFurnitureDisplayData(fID)->aniName));
    rider->SetData(resources.GetVisitorSkeletonAsset(resources.GetVisitorDisplayData(vId)->aniName));
    for (auto& figure : {mount, rider}) figure->Play(figure->animation, true);
    // The followers are tied on after SetData has given both skeletons new data, and keep the
    // bones they were already set to.
    followerGraphic->Follow(&*mount, followerGraphic->bone);
    headFollow->Follow(&*rider, headFollow->bone);
}

void SeaRider::Stop() {
    free = false;
    tweener.Kill();
}

// `y` is the goal, while `way` only sets the time: a way of 500 takes 500 / 250 = 2 seconds.
void SeaRider::MoveToHeight(float y, float way, Action<> arrived) {
    tweener = Tween::LocalMoveY(node, y, std::abs(way) / MOVE_SPEED)
                  .Ease(Ease::Linear)
                  .SetModuleType(ModuleType::Hotel)
                  .OnComplete(std::move(arrived));
}

void SeaRider::Enter(const Node& dock, Action<> risen) {
    Stop();
    node->SetActive(true);
    node->SetLocalPosition({});
    MoveToHeight(dock.AnchoredPosition().y, dock.AnchoredPosition().y, std::move(risen));
}

void SeaRider::Exit(Ref<Node> hatch, Ref<Node> dock, Action<> docked) {
    Stop();
    // The building may grow or scroll meanwhile.
    auto goal = [this, hatch] { return node->Parent()->FromWorld(hatch->Position()); };
    auto sink = [=, this] {
        // Under the dock, local positions count from the dock, so sinking to 0 ends on it.
        PutUnder(node, &*dock);
        MoveToHeight(0, hatch->AnchoredPosition().y, docked);
    };
    Vec2 from = node->LocalPosition();
    // The goal is asked for again at each step, but the start and the time stay fixed: if the
    // hatch moves, the rider speeds up or slows down and still arrives on it.
    Action<float> swim{this, [=, this](float share) { node->SetLocalPosition(Lerp(from, goal(), share)); }};
    tweener = Tween::Value(0, 1, Distance(from, goal()) / HOMEWARD_SPEED, swim)
                  .Ease(Ease::Linear)
                  .SetModuleType(ModuleType::Hotel)
                  .OnComplete({this, sink});
}

}  // namespace hotel
