/*
 * Shows one step of a guide at a time. Show turns the step's sources into nodes, resets mask, hand
 * and words, and ends with Follow. Follow measures the target and, if it has moved, places the
 * hole, then the hand, then the words; each of the first two widens the rectangle that the words
 * must keep out of, so the order matters. It has to be called again and again for a moving target.
 * The relay calls Insist when a tap was in vain.
 */
#include "hub/tutorial/GuideView.h"

#include <algorithm>

#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/widgets/Spring.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKAdverts.h"

namespace hub {
namespace {

constexpr Color GRAY{0, 0, 0, 0.6f};
constexpr float HAND_LENGTH = 190, TOP_BAR = 155, GAP = 40;

// Senders name a node, or something on it.
Node* NodeOf(Source source, const GuideRun& run) {
    auto* object = source ? source(run).As<Object*>() : nullptr;
    if (auto* component = dynamic_cast<Component*>(object)) return component->node;
    return dynamic_cast<Node*>(object);
}

Rect Both(Rect a, Rect b) {
    return Rect::Between({std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.Max().x, b.Max().x), std::max(a.Max().y, b.Max().y)});
}

}  // namespace

COMPONENT(TouchRelay)
COMPONENT(GuideView)

void GuideView::Show(const GuideStep& shown, const GuideRun& run) {
    // Ends a running leap before the hand or the words are used again, or they could keep a size
    // from the middle of it.
    leap.Complete();
    step = shown;
    target = NodeOf(step.target, run);
    second = NodeOf(step.second, run);
    holeOn = NodeOf(step.holeOn, run);
    handOn = NodeOf(step.handOn, run);
    relay->eventTarget = NodeOf(step.relayTo, run);
    relay->onVain = {this, &GuideView::Insist};
    // Without a scale source, or with a value that counts as false, the sizes of the table hold as
    // they are.
    scale = step.scale && step.scale(run) ? step.scale(run).As<float>() : 1;
    // The new target may lie just where the old one did; Follow would then take it as placed
    // already.
    followed.reset();

    node->SetActive(true);
    hollowMask->node->SetActive(step.veil != Veil::none);
    hollowMask->SetColor(step.veil == Veil::dim ? GRAY : GRAY.WithAlpha(0));
    // The mask gets either one target or a list of two, and the other setting is emptied so that
    // nothing from the last step stays touchable.
    hollowMask->SetTarget(second ? nullptr : target.Get());
    hollowMask->SetTargets(second ? std::vector{target, second} : std::vector<Ref<Node>>{});
    // Closes the last step's hole. A step without a target never gets to HoleOver, which would
    // otherwise set it.
    hollowMask->cornerSize = {};
    hollowMask->SetTarget({}, 0, 1);
    hand->Hide();
    tutorialText->Hide();
    if (step.textKey) {
        Speak();
        tutorialText->SetSpeaker(step.speaker);
        // A first place, which is final for steps without a target, as Follow returns at once for
        // them.
        PlaceWords({}, {});
    }
    // Plays on a fixed path in this node's space. It suits steps without a target; with one,
    // MoveHand would put the hand on it.
    if (step.hand == Hand::swipeDown) hand->Play(node->ToWorld({0, 400}), node->ToWorld({0, -200}));
    Follow();
}

void GuideView::Speak() {
    if (step.textKey) tutorialText->Init(I18n::GetText(step.textKey), {});
}

// Whoever touched something else sees the hand leap, or the words where no hand points.
void GuideView::Insist() {
    bool points = hand->node->IsActive();
    Node* eager = points ? hand->node : tutorialText->node;
    if (!eager->IsActive()) return;
    AudioManager::PlayOnce("tap");
    leap.Complete();
    leap = Spring(*eager, points ? Vec2{1.5f, 1.5f} : Vec2{1.05f, 1.05f});
}

void GuideView::UpdateText() {
    if (step.textKey) tutorialText->SetText(I18n::GetText(step.textKey));
    // The new text may need another height, so the next Follow places all again.
    followed.reset();
}

Node* GuideView::Target() const {
    // The second node stands in while the first is gone or inactive.
    for (const Ref<Node>& one : {target, second})
        if (one && one->IsActiveInTree()) return one.Get();
    return nullptr;
}

void GuideView::Follow() {
    if (!step.target) return;
    if (!Target()) {
        // Forgets the place, so that a target coming back to the same spot gets its hand again.
        followed.reset();
        return hand->Hide();
    }
    Rect aim = target && second ? Both(target->WorldRect(), second->WorldRect()) : Target()->WorldRect();
    if (followed == aim) return;
    Rect keptFree = aim;
    if (step.veil == Veil::dim) keptFree = Both(keptFree, HoleOver(holeOn ? holeOn->WorldRect() : aim));
    if (step.hand != Hand::none) keptFree = Both(keptFree, MoveHand(aim));
    if (step.textKey) PlaceWords(keptFree, aim.Center());
    followed = aim;
}

Rect GuideView::HoleOver(Rect lit) {
    // Radius and corner are in units and need the scale; the shares are taken from a rectangle
    // already in world size and don't. With scale 0.5, radius 100 and corner {440, 180}, the hole
    // reaches {220 + 50, 90 + 50} from its middle: 540 by 280.
    float radius = step.radius * scale + step.radiusShare * lit.w;
    hollowMask->cornerSize = step.corner * scale + step.cornerShare * lit.Size();
    Vec2 middle = lit.Center() + step.holeAside * scale;
    hollowMask->SetTarget(hollowMask->node->FromWorld(middle), radius, 25);
    Vec2 half = hollowMask->cornerSize + Vec2{radius, radius};
    return Rect::Between(middle - half, middle + half);
}

// Answers what the hand covers on its way.
Rect GuideView::MoveHand(Rect aim) {
    Rect goal = handOn ? handOn->WorldRect() : aim;
    Vec2 tip = goal.Center();
    if (step.hand == Hand::drag) {
        hand->Play(aim.Center(), tip);
    } else {
        hand->node->SetPosition(tip);
        // Started only while hidden, so a moving target shifts the hand without restarting its
        // click.
        if (!hand->node->IsActive()) hand->Play(TUT_HAND::click, step.hand == Hand::mirrored, true);
    }
    return Both(goal, Rect::Between(tip - Vec2{0, HAND_LENGTH}, tip));
}

// The words are as wide as the screen, so only their height is chosen: between the phone's camera and the banner.
void GuideView::PlaceWords(std::optional<Rect> keptFree, Vec2 aim) {
    auto& panels = UIPanelManager::I();
    Rect screen = node->WorldRect();
    float half = tutorialText->node->Height() / 2;
    float lowest = screen.y + SDKAdverts::GetBannerHeight() + panels.GetSafeAreaBottom() + GAP + half;
    float highest = screen.Max().y - panels.GetSafeAreaTop() - TOP_BAR - half;
    float y = step.place == Place::top ? highest : lowest;
    if (keptFree) {
        // The heights at which the words just clear the rectangle, above it and below it.
        float above = keptFree->Max().y + GAP + half, below = keptFree->y - GAP - half;
        // A fixed place is given up only if the words would overlap there; then the side with more
        // room wins. Example: half is 100, the limits are 200 and 1500, the rectangle spans 300 to
        // 600. Above is 740, below 160; 760 of room beats -40, so y becomes 740.
        if (step.place == Place::beside || (y > below && y < above))
            y = highest - above > below - lowest ? std::min(above, highest) : std::max(below, lowest);
    }
    // On a very low screen highest can fall under lowest, and std::clamp is undefined for crossed
    // limits; the words then stand at lowest.
    tutorialText->node->SetPosition({screen.Center().x, std::clamp(y, lowest, std::max(lowest, highest))});
    if (keptFree && step.speaker == Direction::None) tutorialText->PointAt(aim);
}

}  // namespace hub
