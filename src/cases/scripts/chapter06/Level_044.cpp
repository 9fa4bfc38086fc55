#include <algorithm>
#include <array>

#include "cases/engine/animations/TweenAnimations.h"
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"
#include "framework/panels/ScreenUtils.h"

namespace cases {

// The Count'th Teeth: a spinning portrait to be stopped upright, and two rows of teeth to be sorted.
class Level_044 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void OnPointerUp(const TouchEvent& touch) override { releasedAt_ = touch.position; }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        if (keys[0] == "zhentanBox") {
            LvUtils::SetDetectiveBox(adapter.Get(), {50, 160}, {0, 110});
        } else if (keys[0] == "yaci_press_down") {
            toothTrigger_ = trigger;
            tooth_ = trigger->node->LocalPosition();
            trigger->node->Parent()->Parent()->SetAsLast();
        } else if (keys[0] == "yaci_move_done" && toothTrigger_) {
            DropTooth(*trigger);
        }
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        auto thing = [&](size_t i) { return call.objects.at(i).As<JqTrigger*>(); };
        if (call.key == "tooth_check_complete") {
            std::array rows{call.objects.at(1).As<Node*>(), call.objects.at(2).As<Node*>()};
            if (std::ranges::all_of(rows, IsToothDone)) {
                for (Node* row : rows)
                    for (Node* tooth : row->Children()) tooth->Get<JqTrigger>()->ChangeRaycast(false);
                trigger->ShowItem();
            }
            thing(0)->HideItem();
        } else if (call.key == "video_click") {
            if (float angle = trigger->node->Angle(); angle >= 20 && angle <= 340) return;
            trigger->node->Get<DoRotate_Trigger>()->StopAnimation();
            thing(0)->ShowItem();
        }
    }

    // It changes places with the loose tooth of its own row under the finger; where there is none, it goes back.
    void DropTooth(JqTrigger& swapped) {
        Node* held = std::exchange(toothTrigger_, nullptr)->node;
        const Names& loose = Has(TOP_TOOTHS, *held) ? TOP_TOOTHS : BOTTOM_TOOTHS;
        for (JqTrigger* hit : ScreenUtils::UiHittedAll<JqTrigger>(releasedAt_)) {
            if (hit->node == held || !Has(loose, *hit->node)) continue;
            held->SetLocalPosition(hit->node->LocalPosition());
            hit->node->SetLocalPosition(tooth_);
            return swapped.ShowItem();
        }
        held->SetLocalPosition(tooth_);
    }

    // A tooth's number is its rank from the left. One with children is a socket, filled while the first of them is shown.
    static bool IsToothDone(const Node* row) {
        std::vector teeth = row->Children();
        std::ranges::sort(teeth, {}, [](Node* tooth) { return tooth->Get<JqTrigger>()->stateValue; });
        return std::ranges::is_sorted(teeth, {}, [](Node* tooth) { return tooth->LocalPosition().x; }) &&
               std::ranges::all_of(teeth, [](Node* tooth) { return !tooth->ChildCount() || tooth->Children()[0]->IsActive(); });
    }

    using Names = std::array<std::string_view, 3>;
    static bool Has(const Names& names, const Node& tooth) { return std::ranges::find(names, tooth.Name()) != names.end(); }

    static constexpr Names TOP_TOOTHS{"MS_t_yacchi1-t1", "MS_t_yacchi1-t3", "MS_t_yacchi1-t5"};
    static constexpr Names BOTTOM_TOOTHS{"MS_t_yacchi2-b1", "MS_t_yacchi2-b3", "MS_t_yacchi2-b5"};
    Ref<JqTrigger> toothTrigger_;  // the tooth that is held
    Vec2 tooth_;                   //   and where it stood
    Vec2 releasedAt_;
};
CASE_SCRIPT(decode, "044", Level_044)

}  // namespace cases
