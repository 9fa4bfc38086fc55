#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"

namespace cases {

// The Late Mr. Winter: a figurine that turns to its bride, an album, four wheels of symbols and four studs to be joined.
// Pages, symbols and lines carry no triggers, so that after a restart they begin anew together with this script.
class Level_048 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        auto object = [&](size_t index) -> Node& { return *call.objects.at(index).As<Node*>(); };
        if (call.key == "pwd_change") {
            Turn(object(0), win_pwd.at(call.ints.at(0)), 1);
            trigger->ShowItem();
        } else if (call.key == "pwd_clear") {
            for (size_t wheel = 0; wheel < call.objects.size(); ++wheel) ShowOnly(object(wheel), win_pwd.at(wheel) = 0);
        } else if (call.key == "check_photo") {
            Turn(object(0), curIndexPhoto, call.ints.at(0) == 0 ? -1 : 1);
        } else if (call.key == "update_forward") {
            object(0).SetScale({object(1).Position().x > object(0).Position().x ? 1.0f : -1.0f, 1});
        } else if (call.key == "line_game") {
            if (Join(call.ints.at(0), object(0))) trigger->ShowItem();
        }
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& words) override {
        if (words.empty()) return;
        if (words[0] == "check_pwd" && win_pwd == COMBINATION) trigger->ShowItem();
        if (words[0] == "zhentanBox") LvUtils::SetDetectiveBox(adapter.Get(), {80, 40}, {0, 10});
    }

    static void Turn(Node& stack, int& shown, int by) {
        int count = static_cast<int>(stack.ChildCount());
        shown = (shown + by + count) % count;
        ShowOnly(stack, shown);
    }
    static void ShowOnly(Node& stack, int index) {
        for (Node* child : stack.Children()) child->SetActive(child == stack.Child(static_cast<size_t>(index)));
    }

    // Whether that stud has completed the figure.
    bool Join(int stud, Node& lines) {
        int last = std::exchange(lineGanmelastClickIndex, stud);
        if (last == -1 || last == stud) return false;
        auto line = std::ranges::find(LINES, std::pair{std::min(last, stud), std::max(last, stud)});
        if (line != LINES.end()) lines.Children().at(line - LINES.begin())->SetActive(true);
        else Wipe(lines);
        return std::ranges::all_of(lines.Children(), &Node::IsActive);
    }

    void Wipe(Node& lines) {
        for (Node* each : lines.Children()) each->SetActive(false);
        adapter->GetTriggerScriptBySearchKey("misstep")->ShowItem();
    }

    static constexpr std::array COMBINATION{2, 4, 3, 1};
    // The studs count in reading order; these lines make an hourglass.
    static constexpr std::array<std::pair<int, int>, 4> LINES{{{0, 1}, {1, 2}, {2, 3}, {0, 3}}};
    std::array<int, 4> win_pwd{};
    int curIndexPhoto = 0, lineGanmelastClickIndex = -1;
};
CASE_SCRIPT(decode, "048", Level_048)

}  // namespace cases
