/*
 * Plays out the orders that a guest receives. Init resets a figure for another guest, and Invoke
 * stores an order, ends the previous walk, picks a way of moving and then sets the look for the
 * state. Wandering is stepped in OnUpdate, while walks to a destination run as tweens that call
 * back at the end. An unknown guest adds a second path: taps pause it and count up, a timer sends
 * it on again, and a waypoint or the smoke clip's event brings out its real figure.
 */
#include "hotel/house/simulation/figures/Visitor.h"

#include "doors/HotelPanel.h"
#include "doors/Main.h"
#include "engine/base/Clock.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/touch/Button.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ThemedCommon.h"
#include "hotel/house/building/rooms/Room.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

COMPONENT(Visitor)

namespace {

using namespace HotelCommon;
using Animation = VisitorAnimationState;

// The halo takes 1.5 seconds for 180 degrees, so 3 for a full turn. The photo time is the number
// of seconds between poses.
constexpr float PROGRESS_WIDTH = 160, PHOTO_TIME_COLD = 1.5f, HALO_HALF_TURN = 1.5f;
constexpr const char *SMOG_ANIM_NAME = "huanzhuang2", *ANI_Good = "kaixin";
constexpr const char *STREET_CLOTHES = "default", *HATLESS = "hatless", *TOWEL = "towel";  // skins
constexpr int ENTER_ICON_UNTIL = 2;                                                        // the waypoint

struct Look {
    Animation state;
    const char* animation;
    bool shadow;
    const char* clothes = STREET_CLOTHES;
};
constexpr Look STANDING{Animation::idle, VISITOR_ACTION_IDLE, true};
// States without a row, such as idle and pause, fall back to STANDING in LookOf.
constexpr Look LOOKS[] = {
    {Animation::walk, VISITOR_ACTION_WALK, true},
    {Animation::idle_go_on, VISITOR_ACTION_WALK, true},
    {Animation::dance, VISITOR_ACTION_DANCE, true},
    {Animation::sleep, VISITOR_ACTION_SLEEP, false, HATLESS},
    {Animation::eat, VISITOR_ACTION_EAT, false},
    {Animation::drink, VISITOR_ACTION_DRINK, false},
    {Animation::read, VISITOR_ACTION_READ, false},
    {Animation::think, VISITOR_ACTION_THINK, true},
    {Animation::think_sit, VISITOR_ACTION_THINK_SIT, false},
    {Animation::think_sitDown, VISITOR_ACTION_THINK_SITDOWN, true},
    {Animation::nswitch, VISITOR_ACTION_NSWITCH, false},
    {Animation::toy, VISITOR_ACTION_TOY, false},
    {Animation::bathe, VISITOR_ACTION_BATHE, true, TOWEL},
    {Animation::juggling, VISITOR_ACTION_BALL_SOFA, true},
    {Animation::read_Magic, VISITOR_ACTION_READ, true},
    {Animation::magicHat, VISITOR_ACTION_MAGICHAT_SOFA, true},
    {Animation::doll, VISITOR_ACTION_TOY_SOFA, true},
    {Animation::stun, VISITOR_ACTION_STUN, false},
    {Animation::fireTherapy, VISITOR_ACTION_FIRETHERAPY, true},
    {Animation::terrorSleep, VISITOR_ACTION_SLEEP_TERROR, true, HATLESS},
    {Animation::eat_sofa, VISITOR_ACTION_EAT_SOFA, true},
    {Animation::drink_sofa, VISITOR_ACTION_DRINK_SOFA, true},
    {Animation::photo, VISITOR_ACTION_PHOTO, true},
    {Animation::coaster, VISITOR_ACTION_COASTER, false},
    {Animation::poker, VISITOR_ACTION_POKER, false},
    {Animation::fishing, VISITOR_ACTION_FISHING, false},
    {Animation::bubbles, VISITOR_ACTION_BUBBLES, false},
    {Animation::sand, VISITOR_ACTION_SAND, true},
    {Animation::dive, VISITOR_ACTION_DIVE, false},
    {Animation::float_, VISITOR_ACTION_SEA_FLOAT, false},
    {Animation::watering, VISITOR_ACTION_WATERING, true},
};

const Look& LookOf(Animation state) {
    auto found = std::ranges::find(LOOKS, state, &Look::state);
    return found == std::end(LOOKS) ? STANDING : *found;
}

// The unknown guests of the haunted hotel float, and those of the sea have a name of their own for standing.
std::string UnknownGuestsName(const std::string& animation) {
    bool idle = animation == VISITOR_ACTION_IDLE;
    if (ShownTheme() == HotelTheme::sea && idle) return VISITOR_ACTION_IDLE_2;
    if (ShownTheme() == HotelTheme::terror && (idle || animation == VISITOR_ACTION_WALK)) return VISITOR_ACTION_FLOAT;
    return animation;
}

}  // namespace

void Visitor::Started() { thisBtn->onClick.Add({this, &Visitor::OnVisitorClick}); }

void Visitor::Init(std::shared_ptr<VisitorDisplayData> data, bool isUnknown, bool canClick) {
    displayData = std::move(data);
    visitorData = HotelResources::I().GetVisitorData(displayData->ID);
    // Also takes the guest off the manager's update list, in case the last one was reset in the
    // middle of a pause.
    ResetPauseStatus();
    sequence.Kill();
    bgTweener.Kill();
    covering.Kill();
    smile.Kill();
    visitorCommand.reset();
    floorCall = {};
    totalClickCount = 0;
    walking = isTutorialMode = photoFlag = false;

    for (Node* overlay : {faceSK->node, smogSk->node, &*holoRect, &*progressBar, &*enterRoomIcon, &*noRoomIcon}) overlay->SetActive(false);
    progressRect->SetWidth(0);
    shadowRect->SetActive(true);
    // Both ways of blocking taps are set again: the flag, which the delay after the last tap
    // clears, and the node, which LetTapsThrough switches.
    touchArea->takesTouches = canClick;
    LetTapsThrough(false);
    ShowFigure(isUnknown);
}

void Visitor::ShowFigure(bool unknown) {
    auto& resources = HotelResources::I();
    m_isUnknown = unknown;
    skeleton->SetData(unknown ? resources.GetUnknownVisitorSkeletonAsset() : resources.GetVisitorSkeletonAsset(displayData->aniName));
    skeleton->SetSkin(STREET_CLOTHES);
    // The new skeleton has played nothing yet, so even a clip of the same name must start.
    lastAnimation.clear();
}

// ---- orders ----

void Visitor::Invoke(VisitorCommand given) {
    // The parameter is a copy on purpose: OnUpdate and OnVisitorClick pass the stored order
    // itself, which emplace destroys before it builds the new one.
    const VisitorCommand& command = visitorCommand.emplace(std::move(given));
    photoFlag = false;
    ChangeFilpX(command.filpX);
    enterRoomIcon->SetActive(command.showEnterIcon);
    noRoomIcon->SetActive(command.showNoRoomIcon);
    sequence.Kill();
    // These two only stop or resume the wandering; path and position stay as they are.
    if (command.walkState == WalkState::pause) walking = false;
    if (command.walkState == WalkState::continue_) walking = true;

    if (command.animationState == Animation::idle_go_on) {
        GoOn();
    } else if (command.animationState == Animation::photo) {
        photoFlag = true;
        photoIndex = 0;
        NextPhotoPose();
    } else if (command.animationState == Animation::walk && command.setDestination) {
        StartWalk();
    } else if (command.animationState == Animation::walk && command.walkState == WalkState::reset) {
        if (!command.pathArray.empty()) curPathArray = command.pathArray;
        // A negative startIndex lets the guest wander from where it stands.
        if (command.startIndex >= 0) node->SetLocalPosition(curPathArray.at(command.startIndex));
        walking = true;
    }
    // Comes last, so the look follows the state whichever branch ran.
    ShowState(command.animationState);
}

void Visitor::WalkTo(std::vector<Vec2> path, Action<> arrived, VisitorCommand how) {
    how.animationState = Animation::walk;
    how.setDestination = true;
    // Worked out before the path is moved away. A path 600 long at a speed of 200 takes 3 seconds.
    how.duration = PathLength(path) / visitorData->moveSpeed;
    how.pathArray = std::move(path);
    how.callBack = std::move(arrived);
    Invoke(std::move(how));
}

void Visitor::StartWalk() {
    const VisitorCommand& command = *visitorCommand;
    ResetPauseStatus();  // the pause after a tap must not cut this walk short
    // Otherwise Wander would move the node in the same frames as the tween.
    walking = false;
    PathArray = command.pathArray;
    ChangeFilpX(LegSide(PathArray, 0));
    if (command.resetPos) node->SetLocalPosition(PathArray.at(0));

    // Without multiStep nothing calls StepCall, so the guest doesn't turn at corners, drop the
    // enter icon or show its real figure on the way.
    Tween walk = WalkAlong(node, PathArray, command.duration, command.multiStep ? Action<int>{this, &Visitor::StepCall} : nullptr);
    // Bound to the walk and not to the sequence, so the guest stands still during completedDelay.
    // Forced, so that it plays even if idle was the last name.
    if (command.isWait) walk.OnComplete({this, [this] { ChangeAnimation(VISITOR_ACTION_IDLE, true, true); }});
    Sequence steps;
    // With a delay of 1, a walk of 3 and a completedDelay of 0.5 the callback runs after 4.5
    // seconds.
    steps.AppendPause(command.delay).Append(walk).AppendPause(command.completedDelay);
    sequence = steps.BindTo(this).SetModuleType(ModuleType::Hotel).OnComplete(command.callBack);
}

// Resumes an interrupted walk in a straight line to its last point, skipping the corners between.
// Without any path it goes from here to here, with a duration of 0, and still has a callback to
// run.
void Visitor::GoOn() {
    ResetPauseStatus();
    VisitorCommand& command = *visitorCommand;
    Vec2 here = node->LocalPosition();
    if (!command.pathArray.empty()) PathArray = command.pathArray;
    command.pathArray = {here, PathArray.empty() ? here : PathArray.back()};
    command.duration = PathLength(command.pathArray) / visitorData->moveSpeed;
    sequence = WalkAlong(node, command.pathArray, command.duration).SetModuleType(ModuleType::Hotel).OnComplete(command.callBack);
}

void Visitor::StepCall(int waypoint) {
    // Tested before the range check, so the real figure can also appear at the first or last
    // waypoint.
    if (waypoint == visitorCommand->showRealStep) DisplayRealSkeletonAndWalk();
    // Only inner corners turn the guest. With five points these are 1, 2 and 3; StartWalk has
    // already faced the first leg.
    if (waypoint < 1 || waypoint + 1 >= std::ssize(PathArray)) return;
    ChangeFilpX(LegSide(PathArray, waypoint));
    // Reached only on paths of four points or more. On shorter ones the icon stays until an order
    // hides it.
    if (waypoint == ENTER_ICON_UNTIL) enterRoomIcon->SetActive(false);
}

// ---- each frame ----

void Visitor::OnUpdate() {
    float seconds = Session::Get<Clock>().Delta();
    if (walking) Wander(seconds);
    // The time adds up only during a pause. Once it is over, the same order is given again as
    // idle_go_on, and GoOn clears the pause and the timer.
    if (isUnknownPause && (unknownPauseTimer += seconds) >= UNKNOWN_VISITOR_PAUSE_TIME && visitorCommand) {
        visitorCommand->animationState = Animation::idle_go_on;
        Invoke(*visitorCommand);
    }
    if (photoFlag && (photoTimmer += seconds) >= PHOTO_TIME_COLD) NextPhotoPose();
}

void Visitor::Wander(float seconds) {
    float x = node->LocalPosition().x;
    // The side is checked as well, so a guest that has just turned isn't turned again while still
    // beyond the end.
    if (curSide < 0 && x <= curPathArray.at(0).x) {
        ChangeFilpX(1);
    } else if (curSide > 0 && x >= curPathArray.at(1).x) {
        // Skips this frame's step too. The guest stays at the right end, and the call is repeated
        // each frame until its side, path or wandering changes.
        if (floorCall) return floorCall();
        ChangeFilpX(-1);
    }
    node->SetLocalPosition({x + seconds * visitorData->moveSpeed * static_cast<float>(curSide), 0});
}

void Visitor::NextPhotoPose() {
    photoTimmer = 0;
    // The remainder makes the poses go round: with three of them, the indexes run 0, 1, 2, 0.
    ChangeAnimation(VISITOR_ACTION_PHOTO_S[photoIndex++ % std::size(VISITOR_ACTION_PHOTO_S)]);
}

// ---- its looks ----

void Visitor::ShowState(Animation state) {
    const Look& look = LookOf(state);
    shadowRect->SetActive(look.shadow);
    skeleton->SetSkin(look.clothes);
    // Hold sets a skin too, so it has to follow the choice of clothes.
    if (visitorCommand->served) Hold(visitorCommand->served);
    if (state != Animation::stun) return ChangeAnimation(look.animation);
    // Stun bypasses ChangeAnimation because a second clip is queued behind it. The name is noted
    // by hand, so that the next order is compared with the right one.
    lastAnimation = look.animation;
    skeleton->Play(look.animation, false);
    skeleton->Queue(VISITOR_ACTION_STUN_IDLE, true);
}

// Puts the served picture into the guest's hands by copying the hand attachments of the street
// clothes and changing only picture and size. The caller has checked that there is a picture.
void Visitor::Hold(Picture served) {
    constexpr std::string_view HAND = "_wu", TOOL = "can";  // plants are served too, and watered
    Skin hands;
    for (const SkinEntry& thing : skeleton->data->FindSkin(STREET_CLOTHES)->entries) {
        if (!thing.slot.ends_with(HAND) || thing.key == TOOL) continue;
        Attachment own = thing.attachment;
        own.picture = served;
        // Fits the longer side to the attachment's width and keeps the proportions. With a width
        // of 60, a picture of 200 by 100 becomes 60 by 30.
        own.size = served->size * (own.size.x / std::max(served->size.x, served->size.y));
        hands.Set(thing.slot, thing.key, own);
    }
    skeleton->SetSkin(hands);
}

void Visitor::ChangeAnimation(std::string name, bool loop, bool force) {
    if (m_isUnknown) {
        // Noted under the ordinary name, before the translation and the early return. In the
        // haunted hotel idle and walk both become the floating clip, yet Reveal still has to know
        // which was meant.
        idleOrWalk = name == VISITOR_ACTION_IDLE;
        name = UnknownGuestsName(name);
    }
    if (name == lastAnimation && !force) return;
    lastAnimation = name;
    skeleton->Play(name, loop);
}

void Visitor::ChangeFilpX(int side) {
    if (side == 0) return;
    // Also the direction in which Wander moves, so turning the figure changes its way.
    curSide = side;
    skeleton->SetMirrored(side < 0);
}

Skeleton* Visitor::GetSkeleton() const { return skeleton.Get(); }

Vec2 Visitor::AtHeight(float share) const {
    // Zero until a skeleton is loaded, which puts the anchor at the feet. A height of 300 at scale
    // 0.5 and share 0.5 gives 75 before the fit to the hotel.
    float height = skeleton->data ? skeleton->data->height * skeleton->node->Scale().y : 0;
    return node->Position() + Vec2{0, UIPanelManager::I().FixRectWithHotel(height * share)};
}

Vec2 Visitor::GetDemandAnchorPos() const { return AtHeight(1); }
Vec2 Visitor::GetCaptureAnchorPos() const { return AtHeight(0.5f); }

void Visitor::Face(bool pleased) {
    if (!pleased) return;
    // A hide still pending from an earlier tap would cut the new smile short. Called directly, the
    // smile lasts until Init; only OnTouched sets a time for it.
    smile.Kill();
    faceSK->node->SetActive(true);
    faceSK->Play(ANI_Good, true);
}

void Visitor::OnTouched() {
    constexpr float OVER_ITS_HEAD = 30, SMILES = 1.5f;
    auto* room = node->GetInParents<Room>();
    // The room may hold the wishes of several guests. The one within 30 units of this guest's head
    // counts as its own and takes the tap instead of the smile.
    for (VisitorDemand* wish : room ? room->node->AllInTree<VisitorDemand>(Node::Which::Active) : std::vector<VisitorDemand*>())
        if (wish->CurCtrl && Distance(wish->node->Position(), GetDemandAnchorPos()) < OVER_ITS_HEAD) return wish->ClickCall();
    if (faceSK->node->IsActive()) return;
    Face(true);
    smile = Tween::Delay(this, SMILES).SetModuleType(ModuleType::Hotel).OnComplete({this, [this] { faceSK->node->SetActive(false); }});
}

void Visitor::NewMark() {
    bgTweener.Kill();
    holoRect->SetActive(true);
    holoRect->SetAngle(0);
    // Each repeat adds another 180 degrees to the angle reached, so the halo turns on without
    // jumping back.
    bgTweener = Tween::Spin(&*holoRect, 180, HALO_HALF_TURN).Ease(Ease::Linear).Loops(-1, Loop::incremental);
}

// ---- an unknown guest ----

void Visitor::LetTapsThrough(bool through) { touchArea->node->SetActive(!through); }

void Visitor::OnVisitorClick() {
    // Taps after the last needed one are ignored, so the notifications below go out once for each
    // Init.
    if (!m_isUnknown || !visitorCommand || totalClickCount >= UNKNOWN_VISITOR_CLICK_COUNT) return;
    bool persuaded = ++totalClickCount == UNKNOWN_VISITOR_CLICK_COUNT;
    progressBar->SetActive(!persuaded);
    // If three taps are needed, the bar grows to about 53, 107 and then 160.
    progressRect->SetWidth(PROGRESS_WIDTH * static_cast<float>(totalClickCount) / UNKNOWN_VISITOR_CLICK_COUNT);
    if (persuaded) {
        if (std::exchange(isTutorialMode, false)) ModuleManager::I().Notification(MSG_Main_tutorial_publicity_click_complete);
        // Without this the pause of an earlier tap would run out and send the guest on after it
        // was won.
        ResetPauseStatus();
        // For a tap too many, which would open the garden behind him.
        covering = Tween::Delay(this, 1).SetModuleType(ModuleType::Hotel).OnComplete({this, [this] { touchArea->takesTouches = false; }});
        UIPanelManager::I().Notification(Hotel_visitorTapped, this);
    } else if (!isTutorialMode) {
        // Every tap short of the last stops the guest and starts the pause afresh. In tutorial
        // mode it only counts, and the guest isn't stopped.
        HotelLogicManager::I().AddVisitorUpdate(this);
        visitorCommand->animationState = Animation::pause;
        Invoke(*visitorCommand);
        isUnknownPause = true;
        unknownPauseTimer = 0;
    }
}

void Visitor::ResetPauseStatus() {
    isUnknownPause = false;
    unknownPauseTimer = 0;
    HotelLogicManager::I().RemoveVisitorUpdate(this);
}

void Visitor::DisplayRealSkeletonAndWalk() {
    if (!m_isUnknown) return;
    smogSk->node->SetActive(true);
    // The figure is exchanged at an event inside the smoke clip, not at its end.
    smogSk->onEvent.AddOnce({this, &Visitor::Reveal});
    smogSk->Play(SMOG_ANIM_NAME, false);
}

void Visitor::Reveal() {
    if (!m_isUnknown) return;
    ShowFigure(false);
    // ShowFigure has cleared m_isUnknown by now, so the name is played as it is, without the
    // unknown guests' translation.
    ChangeAnimation(idleOrWalk ? VISITOR_ACTION_IDLE : VISITOR_ACTION_WALK);
    UIPanelManager::I().Notification(Hotel_visitorAppeared, this);
}

}  // namespace hotel
