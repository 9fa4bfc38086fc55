/*
 * Turns three ingredient counters into one visible cup, and plays the spitting figures whose end
 * brings up an item. The object list must arrive first, since both string keys work on the
 * references it stores. "displayCup" reads the counters afresh, so no amounts are kept here.
 * "tuAnim" starts both skeletons, and the scene one reports back when an animation ends.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/EngineObject.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// Who Is Driving?: shows the cup that the sugar, powder and water make, and lets the driver spit out a wrong one.
// The scene counts what goes in, and empties the cup.
class Level_025 : public DecodeLevelBase, public IActionEvent<EngineObject>, public IActionEvent<std::string> {
    enum Cup { emptyCup, qingshuiCup, fen1Cup, fen2Cup, fen3Cup, tangshuiCup, goodCoffeeCup, badCoffeeCup, CUPS };

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        diamond_ = adapter->GetTriggerScriptBySearchKey("diamond");
    }

    void InvokeAction(JqTrigger*, const std::vector<EngineObject>& objects) override {
        // The list is read by position: three counters, the cups in the order of Cup, the sugar,
        // then two skeletons. Reordering the enum would show the wrong pictures.
        size_t next = 0;
        for (auto* count : {&tangCountTrigger_, &fenCountTrigger_, &waterCountTrigger_}) *count = objects.at(next++).As<JqTrigger*>();
        for (Ref<Node>& cup : cups_) cup = objects.at(next++).As<Node*>();
        tang_ = objects.at(next++).As<Node*>();
        for (auto* man : {&sceneManSk_, &tManSk_}) *man = objects.at(next++).As<Skeleton*>();
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        // tManSk_ is filled last, so once it is set the whole list has been taken.
        if (keys.empty() || !tManSk_) return;
        if (keys[0] == "displayCup") DisplayCup();
        else if (keys[0] == "tuAnim") Spit();
    }

    void DisplayCup() {
        int sugar = tangCountTrigger_->stateValue, powder = fenCountTrigger_->stateValue;
        if (waterCountTrigger_->stateValue != 0) {
            tang_->SetActive(false);
            // Without powder, any sugar gives tangshuiCup. With it, 3 sugar and 2 powder give
            // goodCoffeeCup, while 3 and 3 give badCoffeeCup.
            if (powder == 0) ShowOnly(sugar == 0 ? qingshuiCup : tangshuiCup);
            else ShowOnly(sugar == RECIPE_SUGAR && powder == RECIPE_POWDER ? goodCoffeeCup : badCoffeeCup);
            return;
        }
        if (sugar > 0) tang_->SetActive(true);
        // One powder gives fen1Cup, two fen2Cup, three or more fen3Cup, so these must stay
        // adjacent in the enum.
        if (powder > 0) ShowOnly(std::min<int>(fen1Cup + powder - 1, fen3Cup));
    }

    void ShowOnly(int cup) {
        for (int i = 0; i < CUPS; ++i) cups_[i]->SetActive(i == cup);
    }

    void Spit() {
        for (Skeleton* man : {sceneManSk_.Get(), tManSk_.Get()}) {
            man->Play("idle", false);
            man->Play("tu", false);
            man->Queue("tu_idle", true, 0.6f);
        }
        // Removing first keeps a second spit from registering the handler twice.
        sceneManSk_->onComplete.Remove({this, &Level_025::OnManComplete});
        sceneManSk_->onComplete.Add({this, &Level_025::OnManComplete});
    }

    void OnManComplete(const std::string& animation) {
        if (animation == "tu" && diamond_) diamond_->ShowItem();
    }

    static constexpr int RECIPE_SUGAR = 3, RECIPE_POWDER = 2;
    Ref<JqTrigger> tangCountTrigger_, fenCountTrigger_, waterCountTrigger_, diamond_;
    std::array<Ref<Node>, CUPS> cups_;
    Ref<Node> tang_;  // the sugar beside the cup
    Ref<Skeleton> sceneManSk_, tManSk_;
};
CASE_SCRIPT(decode, "025", Level_025)

}  // namespace cases
