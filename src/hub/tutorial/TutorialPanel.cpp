#include "hub/tutorial/TutorialPanel.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/touch/Input.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"

namespace hub {
namespace {

// Seconds until a step that can't be done steps aside. One without a target waits for something that takes its time.
constexpr float PATIENCE_WITH_TARGET = 1.5f, PATIENCE_WITHOUT = 8;

bool IsPopUp(Node* node) {
    auto* panel = node->Get<UIPanelBase>();
    return panel && panel->IsShown() && panel->level == PanelLevel::popup;
}

}  // namespace

COMPONENT(TutorialPanel)

void TutorialPanel::OnAwake() {
    On(Tutorial_nextStep, {this, &TutorialPanel::NextStep});
    On(Tutorial_mode, {this, [this] { return guide.mode; }});
}

void TutorialPanel::OnStart() {
    skipBtn->onClick.Add({this, [this] { NextStep({}); }});
}

void TutorialPanel::InitLayout() {
    UIPanelBase::InitLayout();
    PlaceTopBar(*topCon);
}

void TutorialPanel::Show(const Args& args) {
    guide = GuideOf(args.Get(0, TutMode::none));
    run = {args, args};
    UIPanelBase::Show(args);
}

void TutorialPanel::UpdatePanel() {
    step = &guide.steps.front();
    if (guide.counted) guide.counted(run);
    Take(*step);
}

// ---- from step to step ----

void TutorialPanel::NextStep(const Args& message) {
    if (message.Get(0, guide.mode) != guide.mode) return;
    const GuideStep* next = StepFor(message);
    if (next && next->needsTarget && !message[1]) return;
    ++run.curStep;
    run.message = message;
    if (guide.counted) guide.counted(run);
    if (next) Take(*next);
}

const GuideStep* TutorialPanel::StepFor(const Args& message) const {
    if (step->ending != Ending::none) return nullptr;
    if (!guide.steps.back().tag) return run.curStep < std::ssize(guide.steps) ? &guide.steps[run.curStep] : nullptr;
    auto tag = message.Get<std::string>(2, "");
    auto named = std::ranges::find_if(guide.steps, [&](const GuideStep& one) { return one.tag && one.tag == tag; });
    return named == guide.steps.end() ? nullptr : &*named;
}

void TutorialPanel::Take(const GuideStep& next) {
    step = &next;
    for (auto flag : next.marks) TutorialManager::Change().*flag = true;
    if (next.report) guide.report(next.report);
    HoldPopUps(false);  // before it hides, so that what the last tap opens comes before what waits
    if (next.ending != Ending::none) HideThis(next.ending == Ending::destroy);
    else if (node->IsActive()) Present(next);
    if (next.then) next.then(GuideRun(run));  // a copy, since it may begin another guide
}

void TutorialPanel::Present(const GuideStep& next) {
    justBegun = true;
    stuckFor = 0;
    backedOut = false;
    HoldPopUps(next.target != nullptr);
    topCon->SetActive(next.skippable);
    view->Show(next, run);
    Node* owner = PanelBeside(view->Target());
    if (next.toFront || (owner && owner->SiblingIndex() > node->SiblingIndex())) node->SetAsLast();
}

// ---- no trap ----

// The target is looked for only here, when whoever began the step has finished setting the scene.
void TutorialPanel::OnUpdate() {
    if (std::exchange(justBegun, false) && step->target && !view->Target()) return PassOver();
    stuckFor = IsStuck() ? stuckFor + Session::Get<Clock>().Delta() : 0;
    backedOut |= Session::Get<Input>().WasPressed("back");
    bool hopeless = stuckFor > 0 && step->target && (backedOut || IsOverPopUp());
    bool waits = step->target && IsCovered();
    topCon->SetActive(step->skippable && !waits);
    bool wasHidden = !view->node->IsActive();
    view->node->SetActive(!waits && !hopeless && stuckFor < (step->target ? PATIENCE_WITH_TARGET : PATIENCE_WITHOUT));
    if (wasHidden && view->node->IsActive()) view->Speak();
    if (view->node->IsActive()) view->Follow();
    bool points = step->target && view->node->IsActive(), hasLedAway = waits && !UIPanelManager::I().PopWindowShown(PanelName());
    HoldPopUps(points || hasLedAway);
}

// Queued pop-ups wait while the guide points at something, and in the screen that it has led to. Those that the guide itself waits
// for come one after another. A step without a target may be waiting for one.
void TutorialPanel::HoldPopUps(bool hold) {
    if (hold) UIPanelManager::I().SetPopWindow(PanelName());
    else UIPanelManager::I().RemovePopWindow(PanelName());
}

// Steps that wait for what the missing target would have set off are passed over with it.
void TutorialPanel::PassOver() {
    const GuideStep* next = nullptr;
    do {
        next = StepFor({});
        ++run.curStep;
    } while (next && next->ending == Ending::none && (!next->target || !next->target({run.opening})));
    run.message = {};
    if (guide.counted) guide.counted(run);
    if (guide.brokenOff && (!next || next->ending != Ending::none)) guide.brokenOff();
    if (next) Take(*next);
    else HideThis();
}

bool TutorialPanel::IsStuck() const {
    if (!step->target) {
        bool reading = IsCovered() || std::ranges::any_of(UIPanelManager::I().LayerNode(PanelLayer::overlay)->Children(), IsPopUp);
        return step->veil != Veil::none && !step->relayTo && !reading;
    }
    Node* target = view->Target();
    return !target || !target->WorldRect().Overlaps(node->WorldRect()) || IsOverPopUp();
}

// Something else is to be read first.
bool TutorialPanel::IsCovered() const {
    const auto& siblings = node->Parent()->Children();
    return std::any_of(siblings.begin() + node->SiblingIndex() + 1, siblings.end(), IsPopUp);
}

// A pop-up between the target and the veil could neither be closed nor be touched through.
bool TutorialPanel::IsOverPopUp() const {
    if (!view->Target()) return false;
    const auto& siblings = node->Parent()->Children();
    auto self = siblings.begin() + node->SiblingIndex();
    Node* owner = PanelBeside(view->Target());
    auto overTarget = siblings.begin() + (owner ? owner->SiblingIndex() + 1 : 0);
    return overTarget < self && std::any_of(overTarget, self, IsPopUp);
}

// The panel of this layer that holds the node.
Node* TutorialPanel::PanelBeside(Node* inner) const {
    while (inner && inner->Parent() != node->Parent()) inner = inner->Parent();
    return inner;
}

}  // namespace hub
