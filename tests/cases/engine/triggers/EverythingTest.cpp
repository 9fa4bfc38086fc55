/*
 * Opens one scene from everything.xml and drives its triggers by the gesture or call that each
 * should answer. Three tables, for actions, conditions and addition actions, pair a name with an
 * act and with what must be seen afterwards; the name is both the registered kind and the node in
 * the scene. ExpectComplete holds each table against the engine's own list of names, so a kind
 * without a row fails. The last test feeds random input and expects no logged error.
 */
#include <fstream>
#include <functional>
#include <sstream>

#include "TriggerTest.h"
#include "engine/base/Random.h"
#include "helpers/LoggedErrors.h"

namespace cases {
namespace {

// A scene with every action, condition and gesture there is. The tables below go through all of them; results have theirs in a
// real case (ResultsTest.cpp).
class EverythingTest : public TriggerTest {
protected:
    EverythingTest() {
        std::stringstream file;
        // The temporary stream lives until the end of this statement, long enough for its buffer
        // to be copied. The path is relative, so the tests have to be started from the directory
        // that holds tests.
        file << std::ifstream("tests/cases/engine/triggers/everything.xml").rdbuf();
        xml = file.str();
    }
    // Opens the scene anew, which drops all state of the row before. The conditions are hidden so
    // that they don't react to gestures meant for others; the test about them shows them again.
    void Begin() {
        Open(xml);
        scene->Child("conditions")->SetActive(false);
    }
    template <class Table>
    void ExpectComplete(const Table& table, const std::vector<std::string_view>& all) {
        // Goes from the registered names to the rows, and EXPECT lets the loop run on, so one run
        // reports each name that has no row.
        for (std::string_view name : all)
            EXPECT_TRUE(std::ranges::any_of(table, [&](auto& row) { return row.name == name; })) << name << " is not tested";
    }
    // Gives views and not copies: the names stay with the registry, which has to outlive the
    // result.
    static std::vector<std::string_view> NamesOf(std::string_view attribute) {
        std::vector<std::string_view> names;
        for (auto& [name, type] : Kinds::Of(attribute).types) names.push_back(name);
        return names;
    }
    template <class E>
    static std::vector<std::string_view> NamesOf() {
        std::vector<std::string_view> names;
        for (const EnumName& name : TypeOf<E>().enumNames()) names.push_back(name.name);
        return names;
    }

    std::string xml;
};

TEST_F(EverythingTest, EveryActionIsAnswered) {
    struct Row {
        std::string name;
        std::function<void(JqTrigger&)> act;
        std::function<std::string(JqTrigger&)> look = nullptr;  // what the trigger shows; its state, when nothing is said
        // The defaults suit a trigger whose state goes from 0 to 1 when it is answered. Rows that
        // look at an angle, a scale or a scroll offset bring their own texts.
        std::string before = "0", after = "1";
    };
    // Offsets for two fingers, 40 apart, on either side of a node's middle.
    Vec2 a{-20, 0}, b{20, 0};
    // Sets the detective down at the place without a walk. The two steps give the triggers time to
    // notice where he is, so two walks in a row count as entering and then leaving.
    auto walk = [&](const std::string& name) {
        scene->Child("detective")->SetPosition(Place(name));
        Steps(2);
    };
    auto angle = [](JqTrigger& trigger) { return fmt::format("{:.0f}", trigger.node->Angle()); };
    const std::vector<Row> table{
        {"None", [&](auto&) { Steps(); }},
        {"WaitTime", [&](auto&) { Wait(0.6f); }},
        {"Click", [&](auto& t) { Tap("Click"); }},
        {"PressDown", [&](auto&) { Press(Place("PressDown")); }},
        {"PressUp", [&](auto&) { Tap("PressUp"); }},
        {"BeginDrag", [&](auto&) { Drag("BeginDrag", {20, 0}); }},
        {"Drag", [&](auto&) { Drag("Drag", {20, 0}); }},
        {"EndDrag", [&](auto&) { Drag("EndDrag", {20, 0}), Release(); }},
        {"GoalItemFound", [&](auto&) { Tap("GoalItemFound"); }},
        {"Hide", [&](auto& t) { t.HideItem(); }},
        {"Show", [&](auto& t) { t.ShowItem(); }},
        {"Shake", [&](auto&) { input.Shake(), Steps(); }},
        {"Create", [&](auto& t) { t.CheckAction_Creat(); }},
        {"Slide", [&](auto&) { Drag("Slide", {110, 0}), Release(); }},
        {"MultiFinger", [&](auto&) { Press(Place("MultiFinger") + a, 0), Press(Place("MultiFinger") + b, 1); }},
        {"MultiSlide",
         [&](auto&) {
        // Finger 1 rests while finger 0 goes from x -20 to 40 and from y 0 to 60, which is 60 each
        // way.
        Press(Place("MultiSlide") + a, 0), Press(Place("MultiSlide") + b, 1);
        MoveTo(Place("MultiSlide") + Vec2{40, 60}, 0);
    }},
        {"MultiPress", [&](auto&) { Press(Place("MultiPress") + a, 0), Press(Place("MultiPress") + b, 1), Wait(2.1f); }},
        {"UVScroll", [&](auto&) { Wait(0.5f); },
         [](JqTrigger& trigger) { return fmt::format("{:.1f}", trigger.GetGraphic()->material.values.x); }, "0.0", "0.5"},
        {"Rotate",
         [&](auto&) {
        Vec2 center = Place("Rotate");
        Press(center + Vec2{50, 0});
        // Nine moves of 10 degrees each along a circle of radius 50 lead from (50, 0) to (0, 50):
        // a quarter turn, hence the expected angle of 90.
        for (int i = 1; i <= 9; ++i) MoveTo(center + Vec2{std::cos(Radians(i * 10)), std::sin(Radians(i * 10))} * 50);
    }, angle, "0", "90"},
        {"Erasure", [&](auto&) { Drag("Erasure", {150, 0}); }},
        {"DoubleFingerZoom",
         [&](auto&) {
        Press(Place("DoubleFingerZoom") + a, 0), Press(Place("DoubleFingerZoom") + b, 1);
        // The gap between the fingers grows from 40 to 440 in forty moves, eleven times as wide,
        // while the scale expected at the end is 1.5.
        for (int i = 1; i <= 40; ++i) MoveTo(Place("DoubleFingerZoom") + b + Vec2{i * 10.0f, 0}, 1);
        Release(1);
    }, [](JqTrigger& trigger) { return fmt::format("{} {}", trigger.stateValue, trigger.node->Scale().x); }, "0 1", "1 1.5"},
        {"Gyroscope", [&](auto&) { input.Tilt({0, 1, 0}), Wait(1); }},
        {"GyroAttitude", [&](auto&) { input.Tilt({1, 0, 0}), Wait(1); }, angle, "0", "90"},
        {"NativeKeyDown", [&](auto&) { input.Key("volume-"), Steps(); }},
        {"IncentiveVideo", [&](auto& t) { t.CheckAction_IncentiveVideo(25); }},
        {"PhoneCharging", [&](auto&) { input.SetCharging(true), Steps(); }},
        {"PckItem", [&](auto& t) { t.CheckAction_PckItem("rope"), t.CheckAction_PckItem("key"); }},
        {"OnTargetMoveCompleted", [&](auto& t) { t.CheckAction_OnTargetMoveCompleted(); }},
        {"OnPlayerExit", [&](auto&) { walk("OnPlayerExit"), walk("Click"); }},
        {"PlayerComeIn", [&](auto& t) { t.CheckAction_OnPlayerComeIn(); }},
        {"SceneStart", [&](auto&) { stage->triggers.SceneStart(); }},
        {"TriggerEventTimeOut", [&](auto&) { stage->triggers.TriggerEventTimeOut(); }},
        {"OperateReset", [&](auto&) { stage->triggers.ResetOperate(); }},
        {"OnPlayerEnter", [&](auto&) { walk("OnPlayerEnter"); }},
        {"OnPlayerStay", [&](auto&) { walk("OnPlayerStay"), Steps(); }},
        {"OnFocusShow", [&](auto&) { stage->triggers.ShowFocus("desk"); }},
        {"OnFocusHide", [&](auto&) { stage->triggers.HideFocus("safe"); }},
        {"OnHintSkip", [&](auto&) { stage->triggers.OnHintSkip("h2"); }},
        {"OnSuspectCollect", [&](auto& t) { t.CheckAction_OnSuspectCollect(); }},
        {"Dialog_FocusChanged", [&](auto&) { stage->triggers.DialogFocusChanged(); }},
        {"Dialog_EffectCall", [&](auto&) { stage->triggers.DialogEffectEnd("talk"); }},
        {"OnSwitchRole", [&](auto&) { stage->triggers.OnSwitchRole(CurTargetType::Support); }},
    };
    // Comes before the rows are run, so that a missing row is reported even if one of them fails.
    ExpectComplete(table, NamesOf<ActionType>());
    for (const Row& row : table) {
        SCOPED_TRACE(row.name);
        Begin();
        // None is answered by the first step alone. Steps taken here would bring its state to 1
        // before the look below, which expects 0.
        if (row.name != "None") Steps(2);
        // Good for this row only, as the next Begin opens another scene.
        JqTrigger& trigger = At(row.name);
        auto look = [&] { return row.look ? row.look(trigger) : std::to_string(trigger.stateValue); };
        // Compares only as many characters as before has, so before may give just the start of the
        // text.
        EXPECT_EQ(look().substr(0, row.before.size()), row.name == "UVScroll" ? "0.0" : row.before);
        row.act(trigger);
        EXPECT_EQ(look(), row.after);
        // The input is not renewed by Begin. Fingers, charging and tilt are put back by hand, or
        // the next row would begin with those of this one.
        input.ReleaseAll();
        input.SetCharging(false);
        input.Tilt({0, -1, 0});
        Wait(1);
    }
}

TEST_F(EverythingTest, EveryConditionGatesItsEvent) {
    struct Row {
        std::string name;
        std::function<void()> fulfil;
        std::string said = "";
    };
    const std::vector<Row> table{
        {"DurationTime", [&] { Wait(0.5f); }},
        {"DurationTimePro", [&] { Wait(0.5f); }},
        {"StateCheck", [&] { At("thing").ChangeStateValue(OperationType::Add, 3); }, "TipMark second group"},
        {"ContactCheck", [&] { At("thing").node->SetPosition(Place("other") + Vec2{30, 30}); }},
        {"TransformCheck", [&] { At("thing").ChangeRotate({0, 0, 270}, false); }},
        {"MultiTouch", [&] { Press({1, 1}, 0), Press({2, 2}, 1); }},
        {"HintUnlock", [&] { adapter->hints = {"h1"}; }},
        {"SuspectCollect", [&] { adapter->suspects = {"cook"}; }},
        {"PckItemsCheck", [&] { adapter->items = {"hook", "coin", "rope"}; }},
        {"SupportsGyroscope", [&] { At("SupportsGyroscope").CheckAction_Creat(); }},
        {"VisibleFrom", [&] { At("VisibleFrom").CheckAction_Creat(); }},
    };
    ExpectComplete(table, NamesOf(ConditionTrigger::KIND));
    for (const Row& row : table) {
        SCOPED_TRACE(row.name);
        Begin();
        // With the actions hidden, what the row does can be answered only by what is left in the
        // scene, above all by the conditions.
        scene->Child("actions")->SetActive(false);
        scene->Child("conditions")->SetActive(true);
        Steps(3);
        // Three steps with the condition unmet must leave the state at 0. Without this look, a
        // trigger that ignores its condition would pass as well.
        EXPECT_EQ(At(row.name).stateValue, 0);
        row.fulfil();
        Steps();
        EXPECT_EQ(At(row.name).stateValue, 1);
        // Only the StateCheck row expects words here; for the others this checks that nothing was
        // said.
        EXPECT_EQ(adapter->Said(), row.said);
        input.ReleaseAll();
        Steps(2);
    }
}

TEST_F(EverythingTest, EveryAdditionActionFollowsItsGesture) {
    struct Row {
        std::string name;
        std::function<void(Vec2 center)> act;
        std::string after;  // place, angle and scale of the thing, and whether the hidden one shows
    };
    // Finger 0 moves by the given amount while finger 1 rests 20 to the right of its start. By
    // {-150, 0} the gap grows from 20 to 170, by {100, 0} finger 0 passes the other one.
    auto twoFingers = [&](Vec2 at, Vec2 by) { Press(at, 0), Press(at + Vec2{20, 0}, 1), MoveTo(at + by, 0); };
    const std::vector<Row> table{
        {"ChangePosition", [&](Vec2 at) { twoFingers(at, {100, 0}); }, "80 -700, 0, 1.0 1.0, false"},
        {"ChangeRotate", [&](Vec2 at) { Press(at + Vec2{50, 0}), MoveTo(at + Vec2{0, 50}); }, "0 -700, 315, 1.0 1.0, false"},
        {"ChangeScale", [&](Vec2 at) { twoFingers(at, {0, 120}); }, "0 -700, 0, 1.0 3.0, false"},
        {"DoubleFingerZoom", [&](Vec2 at) { twoFingers(at, {-150, 0}); }, "0 -700, 0, 1.5 1.5, false"},
        {"GyroAttitude", [&](Vec2) { input.Tilt({1, 0, 0}), Wait(1); }, "200 -600, 0, 1.0 1.0, false"},
        {"Erasure", [&](Vec2 at) { Press(at), MoveTo(at - Vec2{60, 0}), Steps(2); }, "0 -700, 0, 1.0 1.0, true"},
    };
    ExpectComplete(table, NamesOf(AdditionAction::KIND));
    for (const Row& row : table) {
        Begin();
        scene->Child("actions")->SetActive(false);
        Node* fed = scene->Child("additions/" + row.name);
        // An active node under an inactive parent is still out of play, so the group is switched
        // on along with the entry.
        fed->Parent()->SetActive(true), fed->SetActive(true);
        row.act(fed->Position());
        // The gesture is made on the fed node, but its effect is read from the node named thing.
        // The one named away is expected to show only after Erasure.
        const Node& thing = *At("thing").node;
        // Whole units for place and angle and tenths for scale keep small float differences from
        // failing a row.
        EXPECT_EQ(fmt::format("{:.0f} {:.0f}, {:.0f}, {:.1f} {:.1f}, {}", thing.AnchoredPosition().x, thing.AnchoredPosition().y,
                              thing.Angle(), thing.Scale().x, thing.Scale().y, At("away").node->IsActive()),
                  row.after)
            << row.name;
        input.ReleaseAll();
        Steps(2);
    }
}

// Whatever is pressed, dragged, pinched and saved in between: nothing raises, hangs or reads what is gone.
TEST_F(EverythingTest, RandomFingersBreakNothing) {
    // Stands before Open, so that errors logged while the scene loads count too.
    LoggedErrors errors;
    Random& random = Session::Get<Random>();
    Open(xml);
    for (int i = 0; i < 3000; ++i) {
        Vec2 point{static_cast<float>(random.Range(0, 1080)), static_cast<float>(random.Range(0, 1920))};
        // Nothing keeps track of which fingers are down, so a move or release may come for a
        // finger that was never pressed, and a press for one already held. The input has to bear
        // all of that.
        int finger = random.Range(0, 3);
        // The numbers 0 to 7 have one case each and the rest fall to the default, so moves come up
        // more often than any other input.
        switch (random.Range(0, 12)) {
            case 0: input.Shake(); break;
            case 1: input.Tilt({random.Range(-10, 11) / 10.0f, random.Range(-10, 11) / 10.0f, 0}); break;
            case 2: input.Key(random.Range(0, 2) ? "volume+" : "volume-"); break;
            case 3: input.Release(finger); break;
            case 4: stage->triggers.HideAllFocus(); break;
            case 5: stage->triggers.ShowFocus("desk"); break;
            case 6:
                // Saves and loads in the midst of whatever is going on. The clip data is taken
                // from the old scene before Open replaces it. Only 150 of the 3000 rounds have an
                // i divisible by 20, and only those that also draw a 6 get here, so a scene lives
                // long enough to become tangled.
                if (i % 20 == 0) Open(xml, stage->triggers.GetCurrentClipDatas());
                break;
            case 7: input.Press(finger, point); break;
            default: input.MoveTo(finger, point);
        }
        Steps();
    }
    // Compared as a list and not by its size, so that a failure prints the logged lines
    // themselves.
    EXPECT_EQ(errors.lines, std::vector<std::string>{});
}

}  // namespace
}  // namespace cases
