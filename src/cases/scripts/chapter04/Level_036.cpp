/*
 * Joins three small puzzles under one script: a lock with two handles, a set of pots to be sorted,
 * and a smoke signal that repeats the lock's code. Level_036 hands each keyed list to the puzzle
 * it belongs to, and plain keys then act on what was stored, so a puzzle's list must come before
 * its keys. LEFT_PINS and PINS are shared by lock and smoke, which keeps the signal true to the
 * code. Lock and pots keep their progress in trigger numbers, while the smoke runs on frame time.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/motion/Tween.h"

namespace cases {

namespace {

using Objects = std::vector<EngineObject>;
constexpr int LEFT_PINS = 3, PINS = 5;

// Opens for three presses on the left and then two on the right. Each handle's number counts its presses.
struct TwoHandledLock {
    Ref<JqTrigger> left, right, error, correct;

    void Press(JqTrigger& handle) {
        ++handle.stateValue;
        int presses = left->stateValue + right->stateValue;
        // The left count must be 1, 2, 3, 3, 3 as the presses go from 1 to 5. Left, left, right
        // gives 2 where 3 is due, and a fourth left gives 4; both reset the lock. A sixth press on
        // the right would still match 3, hence the separate test against PINS.
        if (presses > PINS || left->stateValue != std::min(presses, LEFT_PINS)) {
            left->stateValue = right->stateValue = 0;
            error->ShowItem();
        } else if (presses == PINS) {
            correct->ShowItem();
        }
    }
};

// Three pots, each with its shadow. A pot's number is the slot where it stands, its first child's the one where it belongs.
class Pots {
public:
    void Init(const Objects& objects) {
        pots_.clear();
        for (size_t i = 0; i < SLOT_X.size(); ++i) {
            auto* pot = objects.at(i).As<JqTrigger*>();
            // Three pots come first in the list, then their shadows in the same order, then the
            // solved trigger and the sound.
            pots_.push_back({pot, objects.at(SLOT_X.size() + i).As<Node*>(), pot->node->Child(0)->Get<JqTrigger>()->stateValue});
        }
        solved_ = objects.at(6).As<JqTrigger*>();
        swapSound_ = objects.at(7).As<SoundClip>();
        LayOut();  // one may have been saved while a finger held it
    }

    void Swap(JqTrigger& moved, JqTrigger& target, IJqTriggerAdapter& adapter) {
        // The target snaps to its slot even if nothing is swapped. When both numbers are equal,
        // this is all that happens.
        Put(*target.node, {SLOT_X.at(target.stateValue), POT_Y});
        if (moved.stateValue == target.stateValue) return;
        std::swap(moved.stateValue, target.stateValue);
        adapter.PlaySound(swapSound_, false, 1);
        // Every pot is laid out again from its number, so pots 0 and 2 trade x -197 and 197, each
        // with its shadow, and the third stays put.
        LayOut(SLIDE);
        if (std::ranges::all_of(pots_, [](const Pot& pot) { return pot.trigger->stateValue == pot.identity; })) Solve();
    }

    void Skip() {
        for (const Pot& pot : pots_) Place(pot, pot.identity);
        Solve();
    }

private:
    struct Pot {
        Ref<JqTrigger> trigger;
        Ref<Node> shadow;
        int identity;
    };

    static void Put(Node& thing, Vec2 place, float seconds = 0) {
        // A slide still running would pull the thing away from its new place.
        Tween::KillAll(&thing);
        if (seconds > 0) Tween::AnchoredMove(&thing, place, seconds);
        else thing.SetAnchoredPosition(place);
    }
    static void Place(const Pot& pot, int slot, float seconds = 0) {
        Put(*pot.trigger->node, {SLOT_X.at(slot), POT_Y}, seconds);
        Put(*pot.shadow, {SLOT_X.at(slot), SHADOW_Y}, seconds);
    }
    void LayOut(float seconds = 0) {
        for (const Pot& pot : pots_) Place(pot, pot.trigger->stateValue, seconds);
    }
    void Solve() {
        // Solved pots take no more taps, so they can't be moved out of order.
        for (const Pot& pot : pots_) pot.trigger->ChangeRaycast(false);
        solved_->ShowItem();
    }

    static constexpr std::array<float, 3> SLOT_X{-197, 0, 197};
    static constexpr float POT_Y = -110, SHADOW_Y = 130, SLIDE = 0.25f;
    std::vector<Pot> pots_;
    Ref<JqTrigger> solved_;
    SoundClip swapSound_;
};

// Two chimneys that puff the lock's code, round after round. Every second step clears the air.
struct SmokeSignal {
    static constexpr float BEGIN_DELAY = 0.8f, INTERVAL = 0.6f, END_DELAY = 1;
    static constexpr int STEPS = 2 * PINS;
    Ref<Node> left, right;
    bool running = false;
    int step = 0;
    float timer = 0;

    void Begin() { running = true, step = 0, timer = 0; }

    // Whether a round has ended.
    bool Tick(float seconds) {
        timer += seconds;
        // Times count from the start of the round, so late frames don't add up. Step 0 is due
        // after 0.8 seconds, step 9 after 6.2, and the closing step 10 after 7.8.
        if (timer <= BEGIN_DELAY + INTERVAL * static_cast<float>(step) + (step == STEPS ? END_DELAY : 0)) return false;
        // Steps 0, 2 and 4 puff on the left, 6 and 8 on the right; the odd ones clear both.
        if (step % 2 == 0 && step < STEPS) (step / 2 < LEFT_PINS ? left : right)->SetActive(true);
        else left->SetActive(false), right->SetActive(false);
        // Step 10 is the first to get past this line; it starts the next round and reports the end
        // of this one.
        if (step++ < STEPS) return false;
        Begin();
        return true;
    }
};

}  // namespace

// Bolted from Inside: pots whose shadows point to the matches, and a stove whose smoke tells how the hothouse opens.
class Level_036 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        diamond_ = adapter->GetTriggerScriptBySearchKey("diamond");
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        auto triggerAt = [&](size_t i) { return call.objects.at(i).As<JqTrigger*>(); };
        // The order is left, right, error, correct, as the fields are declared.
        if (call.key == "suoInit") lock_ = {triggerAt(0), triggerAt(1), triggerAt(2), triggerAt(3)};
        else if (call.key == "potInit") pots_.Init(call.objects);
        else if (call.key == "potChange") pots_.Swap(*trigger, *triggerAt(0), *adapter);
        else if (call.key == "yanqiuInit") smoke_ = {call.objects.at(0).As<Node*>(), call.objects.at(1).As<Node*>()};
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        const std::string& key = keys.at(0);
        if (key == "lSuo") lock_.Press(*lock_.left);
        else if (key == "rSuo") lock_.Press(*lock_.right);
        else if (key == "beginYanqiu") smoke_.Begin();
        else if (key == "stopYanqiu") smoke_.running = false;
        else if (key == "potSkip") pots_.Skip();
    }

    void OnUpdate() override {
        // The item appears after a full round, so stopping the smoke early brings none.
        if (smoke_.running && smoke_.Tick(Session::Get<Clock>().Delta()) && diamond_) diamond_->ShowItem();
    }

    TwoHandledLock lock_;
    Pots pots_;
    SmokeSignal smoke_;
    Ref<JqTrigger> diamond_;
};
CASE_SCRIPT(decode, "036", Level_036)

}  // namespace cases
