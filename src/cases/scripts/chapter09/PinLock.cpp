/*
 * Moves the pins and keeps count of them. Push places wire and block at once, decides whether this
 * pin was due, and lets the wire withdraw; Pushed then books the result, so a push cut short
 * leaves the numbers as they were. A right pin leads on to the next or to Rise, a wrong one to
 * Fall. Loose pins take no taps from the start of a push until its outcome is settled.
 */
#include "cases/scripts/chapter09/PinLock.h"

#include <cmath>

#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

namespace {
constexpr float tanpianTouH = 45;  // how far above its spring a pin rests in the open lock
constexpr float tiesiTouW = 39, tiesiTouH = 212;
constexpr float tiesiAnimSpeed = 0.0035f;  // seconds for each unit that the wire withdraws
constexpr float HOLD = 0.5f, RISE = 0.5f, FALL = 0.8f;
}  // namespace

void PinLock::Pin::ShowSpring(bool set) const {
    tanpian->SetActive(!set);
    tanpianSuccess->SetActive(set);
}

// With the spring at 20, a pushed pin stands at 20 + 106 = 126, and one in the open lock at 20 +
// 45 = 65.
float PinLock::Pin::PushedHeight() const { return tanpian->AnchoredPosition().y + tiesiTouH / 2; }
float PinLock::Pin::OpenHeight() const { return tanpian->AnchoredPosition().y + tanpianTouH; }

void PinLock::SetUp(const std::vector<JqTrigger*>& containers, JqTrigger* wire, Node* body, JqTrigger* opened) {
    tiesi_ = wire;
    suoBg_ = body;
    // Read from the wire as it stands, so it must be at rest when SetUp is called.
    tiesiOriY_ = wire->node->LocalPosition().y;
    kaisuoCompleteCb_ = opened;
    tiekuais_.clear();
    for (JqTrigger* container : containers) {
        const Node& parts = *container->node;
        const Pin& pin = tiekuais_.emplace_back(container, parts.Child("tiekuai")->Get<JqTrigger>(), parts.Child("tanpian"),
                                                parts.Child("tanpian_success"));
        pin.ShowSpring(pin.IsSet());
        pin.tiekuai->node->SetAnchoredY(pin.IsSet() ? pin.PushedHeight() : 0);
    }
    LoosePinsTakeTaps(true);
    // The last pin may have been booked before a restart that cut Rise short; then the lock opens
    // without it.
    if (AllSet()) Skip();
}

void PinLock::Push(int index) {
    if (index < 0 || index >= std::ssize(tiekuais_)) return;
    const Pin& pin = tiekuais_[index];
    LoosePinsTakeTaps(false);
    pin.container->ChangeRaycast(false);

    Node *wire = tiesi_->node, *block = pin.tiekuai->node;
    Vec2 tip{suoBg_->FromWorld(block->Position()).x - tiesiTouW / 2, suoBg_->FromWorld(pin.tanpian->Position()).y + tiesiTouH / 2};
    wire->SetLocalPosition(tip);
    block->SetLocalPosition({block->LocalPosition().x, pin.container->node->FromWorld(wire->Position()).y});

    // With two pins up the wire's number is 2, so the container numbered 2 is the right one.
    bool right = tiesi_->stateValue == pin.container->stateValue;
    if (right) pin.ShowSpring(true);
    // Withdrawing 200 units takes 200 * 0.0035 = 0.7 seconds, after the hold. The pin is captured
    // as a copy, so it outlives a rebuilt list.
    Tween::AnchoredMoveY(wire, tiesiOriY_, std::abs(tip.y - tiesiOriY_) * tiesiAnimSpeed)
        .After(HOLD)
        .SetModuleType(ModuleType::Decode)
        .OnComplete({this, [this, pin, right] { Pushed(pin, right); }});
}

void PinLock::Pushed(const Pin& pin, bool right) {
    // Otherwise a wrong push would drop the pins of a lock that is already open.
    if (kaisuoCompleteCb_->node->IsActive()) return;  // skipped meanwhile
    if (!right) return Fall();
    ++tiesi_->stateValue;
    pin.tiekuai->stateValue = 1;
    LoosePinsTakeTaps(true);
    if (AllSet()) Rise();
}

void PinLock::Rise() {
    Sequence all;
    for (const Pin& pin : tiekuais_) all.Insert(0, Tween::AnchoredMoveY(pin.tiekuai->node, pin.OpenHeight(), RISE));
    all.SetModuleType(ModuleType::Decode).OnComplete({kaisuoCompleteCb_.Get(), &JqTrigger::ShowItem});
}

void PinLock::Fall() {
    tiesi_->stateValue = 0;
    Sequence all;
    for (const Pin& pin : tiekuais_) {
        pin.tiekuai->stateValue = 0;
        pin.ShowSpring(false);
        all.Insert(0, Tween::AnchoredMoveY(pin.tiekuai->node, 0, FALL));
    }
    all.SetModuleType(ModuleType::Decode).OnComplete({this, [this] { LoosePinsTakeTaps(true); }});
}

void PinLock::Skip() {
    for (const Pin& pin : tiekuais_) {
        pin.ShowSpring(true);
        pin.tiekuai->stateValue = 1;
        pin.tiekuai->node->SetAnchoredY(pin.OpenHeight());
    }
    // Before SetUp there is neither a pin nor a trigger, and a skip does nothing.
    if (kaisuoCompleteCb_) kaisuoCompleteCb_->ShowItem();
}

void PinLock::LoosePinsTakeTaps(bool take) {
    for (const Pin& pin : tiekuais_)
        if (!pin.IsSet()) pin.container->ChangeRaycast(take);
}

}  // namespace cases
