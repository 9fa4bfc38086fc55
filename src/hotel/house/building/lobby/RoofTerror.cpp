/*
 * Sets event characters down on the roof in a fixed pose instead of letting them walk. The pose is
 * made on a copy, so the shared command stays unchanged.
 */
#include "hotel/house/building/lobby/RoofTerror.h"

#include "engine/base/Random.h"
#include "framework/player/AudioManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/house/simulation/figures/Walk.h"

namespace hotel {

COMPONENT(RoofTerror)

void RoofTerror::Init(const Args& args) {
    Roof::Init(args);
    for (auto& decoration : randomSkeleton) decoration->SetTime(Session::Get<Random>().Range(0.0f, 0.33f));  // out of step
    ghostBtn->onClick.AddOnce(
        {this, [] { AudioManager::PlayOnce(HotelResources::I().GetAudioClip(HotelCommon::Audio_Terror_Ghost), AudioType::hotel); }});
}

void RoofTerror::EventCommand(std::shared_ptr<EventAvatarCommand> command) {
    EventAvatarCommand pose = *command;
    // With no walk to wait for, the callback is called right here at the end. It is taken out of
    // the pose first, so the avatar does not get it as well.
    Action<> arrived = std::exchange(pose.callBack, {});
    pose.animationState =
        pose.actionType == EventAvatarActionType::recover ? EventAvatarAnimationState::action : EventAvatarAnimationState::idle;
    pose.wanderState = EventAvatarWanderState::none;
    pose.filpX = -1;
    pose.animationLoop = true;

    Node* figure = pose.avatar->node;
    PutUnder(figure, eventAnchor.Get());
    figure->SetLocalPosition({});
    figure->SetActive(true);
    pose.avatar->Invoke(pose);
    arrived();
}

}  // namespace hotel
