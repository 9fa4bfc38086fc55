/*
 * State machines run over nodes that write their own story: + for enter, . for update, - for exit,
 * and a message as its bare text. Told hands the story over and empties it, so each check sees
 * only what happened since the last one. The nodes hold a reference to the fixture's string, which
 * must outlive the machine.
 */
#include <gtest/gtest.h>

#include "framework/modules/ProcedureFsm.h"

namespace {

struct Step : IFsmNode {
    Step(std::string name, std::string& story) : name(std::move(name)), story(story) {}
    std::string Name() const override { return name; }
    void OnEnter() override { story += "+" + name; }
    void OnUpdate() override { story += "." + name; }
    void OnExit() override { story += "-" + name; }
    void OnHandleMessage(const Args& args) override { story += args.Get<std::string>(0); }
    std::string name;
    std::string& story;
};

struct FsmTest : testing::Test {
    template <class Machine>
    void Add(Machine& machine) {
        for (const char* name : {"A", "B", "C", "G"}) machine.AddNode(std::make_shared<Step>(name, story));
    }
    std::string Told() { return std::exchange(story, ""); }
    std::string story;
};

TEST_F(FsmTest, OneStateIsInForce) {
    FiniteStateMachine machine;
    Add(machine);
    machine.Update();
    machine.Run("nobody");
    EXPECT_EQ(Told() + machine.CurrentNodeName(), "");
    machine.Run("A");
    // Right after Run the previous node is the running one itself, so this leaves A and enters it
    // again.
    machine.RevertToPreviousNode();
    machine.Transition("B");
    machine.Update();
    machine.HandleMessage({"hello"});
    machine.Transition("nobody");
    machine.RevertToPreviousNode();
    EXPECT_EQ(Told(), "+A-A+A-A+B.Bhello-B+A");
    EXPECT_EQ(machine.PreviousNodeName(), "B");
    EXPECT_THROW(machine.Transition(""), std::invalid_argument);
    EXPECT_THROW(machine.AddNode(nullptr), std::invalid_argument);

    // G is the node that can be reached without being listed: from A the list allows only B, so C
    // is refused but G is entered.
    machine.Graph.emplace("G");
    machine.Graph->AddTransition("A", {"B"});
    machine.Graph->AddTransition("A", {"C"});  // the first list holds
    machine.Transition("C");
    machine.Transition("G");
    machine.Transition("A");  // G has no list: the end
    EXPECT_EQ(Told(), "-A+G");
}

TEST_F(FsmTest, AProcedureGoesStepByStep) {
    ProcedureFsm procedure;
    procedure.Run();
    Add(procedure);
    procedure.Run();
    procedure.SwitchLast();
    EXPECT_EQ(Told(), "+A");
    // Three steps reach G and the other two find no next node, so they do nothing.
    for (int i = 0; i < 5; ++i) procedure.SwitchNext();
    EXPECT_EQ(Told(), "-A+B-B+C-C+G");
    procedure.SwitchLast();
    EXPECT_EQ(procedure.Current() + procedure.Previous(), "CG");
}

}  // namespace
