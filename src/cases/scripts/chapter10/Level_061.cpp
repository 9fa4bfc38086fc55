/*
 * Runs two puzzles that share nothing but their reset: a lock whose digits are stepped by taps,
 * and stars that are joined by lines. Messages with objects go to the lock and messages with
 * numbers to the stars. Each puzzle compares its state with the solution after a tap and, after a
 * short delay, hides itself and shows what it held. Losing the focus wipes both.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "engine/text/Text.h"
#include "framework/base/ModuleType.h"

namespace cases {

// Five to Nine: a lock of four digits frees a clock hand, and three lines between six stars open the chest with the watch.
class Level_061 : public DecodeLevelBase, public IActionEvent<EngineObject>, public IActionEvent<int> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        // Both lists are read by position. The first fifteen nodes of the chest must stand in the
        // order of LINES, as a line's index there picks its node.
        auto chest = adapter->GetObjInHelpCtrl<Node*>("baoxiang", 0), lock = adapter->GetObjInHelpCtrl<Node*>("mimanum", 1);
        for (size_t i = 0; i < xian.size(); ++i) xian[i] = chest.at(i);
        huaibiao = chest.at(15)->Get<Image>();
        xiangzikai = chest.at(16);
        for (size_t i = 0; i < num.size(); ++i) num[i] = lock.at(i)->Get<Text>();
        zhizhen = lock.at(4);
    }

    // Whoever leaves begins anew, and the room shows that, too.
    void OnFocusHide(const std::string&) override {
        Wipe();
        for (size_t place = 0; place < num.size(); ++place) Show(place, 0);
    }

    // ---- the digits ----

    void InvokeAction(JqTrigger*, const std::vector<EngineObject>& objects) override {
        std::string name = objects.empty() ? "" : objects[0].Name();
        // The buttons count from 1 and the places from 0, so "mimaonclick1" advances place 0. T8
        // sets all four back to 0.
        for (size_t place = 0; place < num.size(); ++place) {
            if (name == "T8") Show(place, 0);
            else if (name == "mimaonclick" + std::to_string(place + 1)) Advance(place);
        }
    }

    // The one way to change a digit, which keeps the number, the near text and the far text alike.
    // The far one is built anew with two spaces between digits, such as "2  0  5  5".
    void Show(size_t place, int digit) {
        digits_[place] = digit;
        num[place]->SetText(std::to_string(digit));
        std::string code;
        for (int each : digits_) code += (code.empty() ? "" : "  ") + std::to_string(each);
        adapter->GetTriggerScriptBySearchKey<Text>("codeFar")->SetText(code);
    }

    void Advance(size_t place) {
        // After 9 comes 0, as (9 + 1) % 10 is 0.
        Show(place, (digits_[place] + 1) % 10);
        if (digits_ == TWELVE_HOURS_EARLY) adapter->GetTriggerScriptBySearchKey("morning")->ShowItem();
        if (digits_ != CODE) return;
        Tween::Delay(this, 0.3f).SetModuleType(ModuleType::Decode).OnComplete({this, [this] {
            num[0]->node->Parent()->Parent()->Get<JqTrigger>()->HideItem();
            zhizhen->SetActive(true);
        }});
    }

    // ---- the stars ----

    void Wipe() {
        point_.reset();
        for (auto& line : xian) Passage::HideSoftly(*line);
    }

    void InvokeAction(JqTrigger*, const std::vector<int>& points) override {
        // A second tap on the same star draws nothing. After a wipe point_ is empty and equals no
        // number, so any star may begin.
        if (points.empty() || points[0] == point_) return;
        if (points[0] == WIPE) return Wipe();
        // The first star only sets the beginning; each later one draws from the star before it.
        // The smaller number goes first, as in LINES: 4 and then 1 gives {1, 4}, index 2.
        if (auto last = std::exchange(point_, points[0])) {
            auto line = std::ranges::find(LINES, Line{std::min(*last, *point_), std::max(*last, *point_)});
            if (line != LINES.end()) xian[line - LINES.begin()]->SetActive(true);
        }
        std::vector<Line> drawn;
        for (size_t i = 0; i < xian.size(); ++i)
            if (xian[i]->IsActive()) drawn.push_back(LINES[i]);
        // Lines are counted, not taps, so going over a line twice adds nothing. Fewer than three
        // get no answer yet.
        if (drawn.size() < PATTERN.size()) return;
        // The order of drawing does not matter. The stars 1, 4, 6, 3 give {1, 4}, {3, 6}, {4, 6}
        // in the order of LINES, which is a permutation of PATTERN. A fourth line makes it fail.
        if (!std::ranges::is_permutation(drawn, PATTERN)) return adapter->GetTriggerScriptBySearchKey("muddled")->ShowItem();
        Tween::Delay(this, 0.5f).SetModuleType(ModuleType::Decode).OnComplete({this, [this] {
            xian[0]->GetInParents<JqTrigger>()->HideItem();
            xiangzikai->SetActive(true);
            huaibiao->takesTouches = true;
        }});
    }

    using Line = std::pair<int, int>;
    // All 15 pairs of six stars, smaller number first. {1, 6} stands last, so an index cannot be
    // worked out from the numbers and has to be searched for.
    static constexpr std::array<Line, 15> LINES{
        {{1, 2}, {1, 3}, {1, 4}, {1, 5}, {2, 3}, {2, 4}, {2, 5}, {2, 6}, {3, 4}, {3, 5}, {3, 6}, {4, 5}, {4, 6}, {5, 6}, {1, 6}}};
    static constexpr std::array<Line, 3> PATTERN{{{1, 4}, {4, 6}, {3, 6}}};
    static constexpr std::array CODE{2, 0, 5, 5}, TWELVE_HOURS_EARLY{0, 8, 5, 5};
    static constexpr int WIPE = 99;

    std::array<Ref<Node>, LINES.size()> xian;
    std::array<Ref<Text>, CODE.size()> num;
    Ref<Image> huaibiao;            // the watch
    Ref<Node> xiangzikai, zhizhen;  // the open chest, the clock hand
    std::array<int, CODE.size()> digits_{};
    std::optional<int> point_;  // where the next line begins
};
CASE_SCRIPT(decode, "061", Level_061)

}  // namespace cases
