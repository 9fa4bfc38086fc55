/*
 * Shows the figure that stands for a timed offer and carries out the orders it is given. Init
 * picks figure, button size and look from the offer's type and the shown theme, and has to run
 * before the first Invoke, which reads the offer's data. Invoke stores the order, first adjusts
 * the walk in progress, then starts an animation, a walk or an action. The order's callback runs
 * when the walk, the clip or the chest's delay ends. With hideSpine set, a chest prefab replaces
 * the skeleton, and the calls that turn or animate the figure do nothing.
 */
#include "hotel/house/simulation/figures/EventAvatar.h"

#include "engine/scene/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/touch/Button.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ThemedCommon.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

COMPONENT(EventAvatar)

namespace {

using namespace HotelCommon;

constexpr Vec2 BTN_SIZE_SMALL{140, 210}, BTN_SIZE_MEDIUM{230, 210}, BTN_SIZE_LARGE{326, 300}, BTN_SIZE_WIDE{390, 210},
    BTN_SIZE_CHEST{209, 200};
constexpr float CHEST_OPEN_SECONDS = 2;

struct Character {
    std::string figure, idle, walk, walkPleased;
};

// Built anew for each call, so the entries that are function calls are evaluated again each time.
// The coin figure uses its first idle clip for walking too. A type outside the list gives empty
// names, on which Init leaves the skeleton hidden.
Character CharacterOf(HotelEventType type) {
    switch (type) {
        case HotelEventType::coin: return {EVENT_ANI_COIN(), EVENT_ANI_COIN_IDLE1, EVENT_ANI_COIN_IDLE1, EVENT_ANI_COIN_IDLE2};
        case HotelEventType::speed: return {EVENT_ANI_MULTI(), EVENT_ANI_MULTI_IDLE(), EVENT_ANI_MULTI_WALK(), EVENT_ANI_MULTI_WALK()};
        case HotelEventType::star: return {EVENT_ANI_STAR(), EVENT_ANI_STAR_IDLE1(), EVENT_ANI_STAR_WALK1(), EVENT_ANI_STAR_WALK2()};
        case HotelEventType::publicity:
            return {EVENT_ANI_PUBLICITY(), EVENT_ANI_PUBLICITY_IDLE(), EVENT_ANI_PUBLICITY_WALK, EVENT_ANI_PUBLICITY_WALK};
    }
    return {};
}

// Publicity has a size for each theme. Only under the sea do speed and coin differ from the small
// size; a star's button is small everywhere.
Vec2 ButtonSize(HotelEventType type) {
    bool sea = ShownTheme() == HotelTheme::sea;
    if (type == HotelEventType::publicity) return ByTheme(ShownTheme(), BTN_SIZE_SMALL, BTN_SIZE_LARGE, BTN_SIZE_WIDE);
    if (sea && type == HotelEventType::speed) return BTN_SIZE_MEDIUM;
    return sea && type == HotelEventType::coin ? BTN_SIZE_CHEST : BTN_SIZE_SMALL;
}

}  // namespace

void EventAvatar::Started() { thisBtn->onClick.Add({this, &EventAvatar::OnClick}); }

// True for a figure that the button overlaps, but only while taps can open the offer.
bool EventAvatar::TakesTapsBehind(const Node& figure) const { return operate && Utils::Overlaps(thisBtn->node, &figure); }

void EventAvatar::OnClick() {
    if (!operate) return;
    AudioManager::PlayOnce("pop");
    UIPanelManager::I().ShowPanel(ABTestManager::Hotel_RES() ? NEW_HOTEL_EVENT_PANEL : HOTEL_EVENT_PANEL, hotelEventData);
}

void EventAvatar::Init(std::shared_ptr<HotelEventData> data) {
    hotelEventData = std::move(data);
    HotelEventType type = hotelEventData->type;
    std::string figure = CharacterOf(type).figure;
    // What is left from the previous offer goes first: without an order, a clip that ends late is
    // ignored, and with lastAnimation empty the first animation plays even if its name is the same
    // as before.
    tweener.Kill();
    curCommand.reset();
    lastAnimation.clear();
    DestoryPrefab();
    // Taps do nothing until CanOperate(true) is called after this.
    operate = false;
    hideSpine = type == HotelEventType::coin && ShownTheme() == HotelTheme::sea;
    coinParticle->SetActive(type == HotelEventType::coin);
    thisBtn->node->SetSize(ButtonSize(type));
    skeleton->node->SetActive(!hideSpine && !figure.empty());
    if (hideSpine) ShowChest();
    // With the chest, or without a figure, there is no skeleton to load.
    if (!skeleton->node->IsActive()) return;
    skeleton->SetData(HotelResources::I().GetEventSkeletonAsset(figure));
    skeleton->onComplete.AddOnce({this, &EventAvatar::OnAnimationComplete});
}

void EventAvatar::ShowChest() {
    eventPrefab = HotelResources::I().GetPrefabByName(EVENT_PREFAB_NAME_COIN).Make(node);
    eventPrefab->SetAnchoredPosition({});
    eventPrefab->SetSiblingIndex(1);
    eventP_Ctrl1 = eventPrefab->FindBelow("cap");
    eventP_Ctrl2 = eventPrefab->FindBelow("cap2");
    eventP_Ctrl1->SetActive(true);
    eventP_Ctrl2->SetActive(false);
}

void EventAvatar::DestoryPrefab() {
    if (eventPrefab) eventPrefab->Destroy();
}

void EventAvatar::Invoke(EventAvatarCommand given) {
    node->SetScale(1);
    // Stored before anything else, because ChangeFilpX ignores calls while there is no order, and
    // Walk and Act read it.
    const EventAvatarCommand& command = curCommand.emplace(std::move(given));
    Character character = CharacterOf(hotelEventData->type);
    ChangeFilpX(command.filpX);
    switch (command.wanderState) {
        // Drops the walk in progress, whereas pause and continue_ keep it, so that it can go on
        // from where it stopped.
        case EventAvatarWanderState::none: tweener.Kill(); break;
        case EventAvatarWanderState::pause:
            tweener.Pause();
            ChangeAnimation(character.idle);
            break;
        case EventAvatarWanderState::continue_:
            tweener.Play();
            ChangeAnimation(hotelEventData->type == HotelEventType::speed ? character.walk : character.idle);
            break;
    }
    switch (command.animationState) {
        case EventAvatarAnimationState::none: return;
        case EventAvatarAnimationState::idle: return ChangeAnimation(character.idle);
        case EventAvatarAnimationState::action: return Act();
        case EventAvatarAnimationState::walk:
            // Only an order that leaves the wandering alone starts a new path. With pause or
            // continue_ the existing tween stays in charge and just the animation changes.
            if (command.wanderState == EventAvatarWanderState::none) Walk();
            return ChangeAnimation(command.completed ? character.walkPleased : character.walk);
    }
}

void EventAvatar::Walk() {
    const std::vector<Vec2>& path = curCommand->pathArray;
    if (curCommand->resetPos) node->SetLocalPosition(path.at(0));
    // Holds a copy of the path, since the next order replaces curCommand and the vector in it. The
    // last waypoint has no leg after it: with three points, 0 and 1 turn the figure and 2 doesn't.
    Action<int> turn{this, [this, path](int waypoint) {
        if (waypoint + 1 < std::ssize(path)) ChangeFilpX(LegSide(path, waypoint) < 0 ? -1 : 1);
    }};
    // Faces the first leg before the tween makes its first step.
    turn(0);
    tweener = WalkAlong(node, path, curCommand->duration, turn).SetModuleType(ModuleType::Hotel).OnComplete(curCommand->callBack);
}

void EventAvatar::Act() {
    if (hideSpine) {
        eventP_Ctrl1->SetActive(false);
        eventP_Ctrl2->SetActive(true);
        // The chest has no clip whose end could be awaited, so a delay of two seconds stands in
        // for it.
        Tween::Delay(&*eventPrefab, CHEST_OPEN_SECONDS).SetModuleType(ModuleType::Hotel).OnComplete(curCommand->callBack);
        return;
    }
    bool loop = curCommand->animationLoop;
    switch (hotelEventData->type) {
        case HotelEventType::publicity: return ChangeAnimation(AnyOf(EVENT_ANI_PUBLICITY_ACTIONS()), loop);
        case HotelEventType::star: return ChangeAnimation(EVENT_ANI_STAR_ACTION(), loop);
        case HotelEventType::coin: return ChangeAnimation(EVENT_ANI_COIN_ACTION, loop);
        // There is no action clip for this type, so the order is done at once.
        case HotelEventType::speed: return curCommand->callBack();
    }
}

void EventAvatar::OnAnimationComplete(const std::string& name) {
    // The haunted star character walks off in the clip of its action: only the action itself counts.
    if (!curCommand || curCommand->animationState != EventAvatarAnimationState::action) return;
    // The order is taken out before its callback runs. The callback can thus give a new order
    // without losing it afterwards, and a looping clip that ends again finds nothing to report.
    if (name == EVENT_ANI_COIN_ACTION || (hotelEventData->type == HotelEventType::star && name == EVENT_ANI_STAR_ACTION()))
        std::exchange(curCommand, std::nullopt)->callBack();
}

void EventAvatar::ChangeFilpX(int side) {
    if (side == 0 || hideSpine || !curCommand) return;
    // The star is drawn facing left except in the haunted theme, so its mirroring is reversed:
    // side -1 gives true != true, unmirrored, and side 1 gives false != true, mirrored. For the
    // others -1 mirrors.
    bool drawnFacingLeft = hotelEventData->type == HotelEventType::star && ShownTheme() != HotelTheme::terror;
    skeleton->SetMirrored((side < 0) != drawnFacingLeft);
}

void EventAvatar::ChangeAnimation(const std::string& name, bool loop) {
    // Asking for the current clip again doesn't restart it, even with another loop value.
    if (hideSpine || name == lastAnimation) return;
    lastAnimation = name;
    skeleton->Play(name, loop);
}

}  // namespace hotel
