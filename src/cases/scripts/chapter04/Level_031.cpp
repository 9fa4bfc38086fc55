/*
 * Runs a jumping puzzle whose whole state lies in the planks' trigger numbers. The list call
 * stores the planks and redraws them, and must come before any tap. A tap looks for a free plank,
 * moves the gnome by two writes and slides his picture across. After that the row is tested for
 * the goal, and otherwise for a dead end. Put is the one place that writes a number, which keeps
 * both views in step with it.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

// Nobody Steps Back: on seven planks the red gnomes go right and the blue ones left, by a step or over one other.
// Who stands on a plank is its trigger's number; "row" shows the same from afar.
class Level_031 : public DecodeLevelBase, public IActionEvent<EngineObject>, public IActionEvent<int>, public IActionEvent<std::string> {
    enum FangkuaiState { White, Red, Blue };
    using Row = std::array<int, 7>;
    static constexpr Row ORI_STATES{Red, Red, Red, White, Blue, Blue, Blue}, COMPLETE_STATES{Blue, Blue, Blue, White, Red, Red, Red};
    // Indexed by FangkuaiState, so the names must keep the order of the enum.
    static constexpr const char* CHILD_FOR_STATE[] = {"w", "r", "b"};
    static constexpr int NO_WAY_ANIM = 1;

    void InvokeAction(JqTrigger* trigger, const std::vector<EngineObject>& cells) override {
        completeTrigger_ = trigger;
        fangkuaiArr_.clear();
        for (const EngineObject& cell : cells) fangkuaiArr_.push_back(cell.As<JqTrigger*>());
        for (int i = 0; i < std::ssize(fangkuaiArr_); ++i) Put(i, At(i));  // a save keeps the numbers, not the pictures
    }

    void InvokeAction(JqTrigger*, const std::vector<int>& tapped) override {
        int from = tapped.at(0), gnome = At(from);
        if (gnome == White) return;
        std::optional<int> to = TargetOf(from);
        if (!to) {
            fangkuaiArr_[from]->AnimaitonOperate(AnimationOperationType::Play, NO_WAY_ANIM, nullptr);
            // A refused tap can come when nobody is able to move, so the dead end is announced
            // here too.
            return SayIfStuck();
        }
        Put(*to, gnome);
        Put(from, White);
        // The slide comes after both writes, since it moves the picture that Put has just shown on
        // the target plank.
        LeapFrom(from, *to, gnome);
        // The goal is tested first because it is a dead end as well: with blue on 0 to 2 and red
        // on 4 to 6, nobody has a move left.
        if (std::ranges::equal(fangkuaiArr_, COMPLETE_STATES, {}, [](auto& cell) { return cell->stateValue; }))
            completeTrigger_->ShowItem();
        else SayIfStuck();
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.at(0) != "resetFangkuai") return;
        for (int i = 0; i < std::ssize(fangkuaiArr_); ++i) Put(i, ORI_STATES.at(i));
    }

    int At(int cell) const { return fangkuaiArr_.at(cell)->stateValue; }

    std::optional<int> TargetOf(int from) const {
        int step = At(from) == Red ? 1 : -1;
        // Red looks to higher indices and blue to lower ones. With plank 3 free, the blue on 5
        // finds 4 taken and lands on 3; the colour of the one he passes doesn't matter.
        for (int to : {from + step, from + 2 * step})
            if (to >= 0 && to < std::ssize(fangkuaiArr_) && At(to) == White) return to;
        return {};
    }

    void SayIfStuck() {
        if (IsStuck()) adapter->GetTriggerScriptBySearchKey("stuck")->ShowItem();
    }
    bool IsStuck() const {
        // The optional is tested for having a value, so plank 0 counts as a target.
        for (int cell = 0; cell < std::ssize(fangkuaiArr_); ++cell)
            if (At(cell) != White && TargetOf(cell)) return false;
        return true;
    }

    void LeapFrom(int from, int to, int gnome) {
        Node* leaping = fangkuaiArr_[to]->node->Child(CHILD_FOR_STATE[gnome]);
        // The picture belongs to the target plank, so it is first set back by the distance between
        // the planks and then glides to its own zero.
        leaping->SetAnchoredX(fangkuaiArr_[from]->node->AnchoredPosition().x - fangkuaiArr_[to]->node->AnchoredPosition().x);
        Tween::AnchoredMoveX(leaping, 0, 0.2f).SetModuleType(ModuleType::Decode);
    }

    void Put(int index, int state) {
        JqTrigger& cell = *fangkuaiArr_[index];
        cell.stateValue = state;
        Draw(*cell.node, state);
        // The far view may be absent; where it exists, its children must stand in plank order.
        if (JqTrigger* row = adapter->GetTriggerScriptBySearchKey("row")) Draw(*row->node->Child(static_cast<size_t>(index)), state);
    }

    static void Draw(const Node& plank, int state) {
        for (Node* child : plank.Children()) child->SetActive(child->Name() == CHILD_FOR_STATE[state]);
    }

    std::vector<Ref<JqTrigger>> fangkuaiArr_;
    Ref<JqTrigger> completeTrigger_;
};
CASE_SCRIPT(decode, "031", Level_031)

}  // namespace cases
