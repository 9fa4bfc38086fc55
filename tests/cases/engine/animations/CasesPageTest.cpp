/*
 * Cuts the xml examples out of docs/cases.md, opens them as scenes and plays them, so the page
 * can't show something that the engine doesn't take. The last test also looks for the names of
 * action types and of registered kinds on the page. The fixture reads the page before a test
 * begins and, when the test is over, expects that no error was logged.
 */
#include "../triggers/TriggerTest.h"
#include "engine/assets/Catalogue.h"
#include "helpers/LoggedErrors.h"

namespace cases {

namespace {

// What docs/cases.md shows can be copied out of it, and names everything there is.
class CasesPageTest : public TriggerTest {
protected:
    CasesPageTest() : TriggerTest({.contentFolder = "build/content", .testClock = true, .silent = true}) {}
    // Checked in the destructor, so it holds for each test of this class; `errors` is a member and
    // still lives at this point.
    ~CasesPageTest() override { EXPECT_EQ(errors.lines, std::vector<std::string>{}); }

    std::vector<std::string> Examples() {
        std::vector<std::string> examples;
        for (size_t from = 0; (from = page.find("```xml\n", from)) != page.npos;) {
            // The opening fence has seven characters with its line break, so `from` moves to the
            // first one of the example. The next search starts inside this example and finds the
            // fence that follows it.
            size_t end = page.find("```", from += 7);
            examples.push_back(page.substr(from, end - from));
        }
        return examples;
    }
    // The backticks belong to the search, so a name that is merely part of a longer word doesn't
    // count.
    void ExpectNamed(std::string_view name) { EXPECT_NE(page.find("`" + std::string(name) + "`"), page.npos) << name; }
    template <class E>
    void ExpectNamed() {
        for (const EnumName& name : TypeOf<E>().enumNames()) ExpectNamed(name.name);
    }

    // A relative path, like build/content above, so the tests must run in the folder that holds
    // both.
    std::string page = ReadFile("docs/cases.md");
    LoggedErrors errors;
};

TEST_F(CasesPageTest, ItsCaseCanBeSolved) {
    auto open = [&](auto... what) {
        Open(what...);
        // The sizes are set after each opening, because it is a new scene that gets them.
        scene->Child("rooms")->SetSize({982, 926});
        scene->Child("closeUps")->SetSize({982, 592});
    };
    // The first example on the page has to be the whole case; the steps below rely on its names.
    open(Examples().at(0));
    stage->triggers.SceneStart();
    EXPECT_EQ(adapter->Said(), "PlayerComeIn");
    auto goTo = [&](const char* name) { stage->triggers.ShowFocus(At(name).focusTrigger->focusKey); };

    goTo("cupboard");
    Tap("padlock");
    EXPECT_EQ(adapter->Said(), "PlaySound door_locked; OpenMonolog padlock locked");
    goTo("desk");
    Tap("key");  // the envelope lies on it
    Tap("key");
    EXPECT_EQ(adapter->Said(), "PlaySound page; ClickGoalItemHandle key");
    // Opened again from the saved clip data halfway through: the key taken before must still fit
    // the padlock afterwards.
    open(Examples().at(0), stage->triggers.GetCurrentClipDatas());
    goTo("cupboard");
    EXPECT_TRUE(At("padlock").CheckAction_PckItem("p_key"));
    Tap("letter");
    EXPECT_EQ(adapter->Said(), "ClickGoalItemHandle letter; LevelCompleted");
}

TEST_F(CasesPageTest, ItsCupStaysWhereItBelongs) {
    for (const std::string& example : Examples())
        if (example.find("name=\"cup\"") != example.npos) Open(example);
    auto drop = [&](Vec2 at) {
        Press(Place("cup"));
        MoveTo(at);
        Release();
    };
    Vec2 ring = Place("ring"), beside = ring + Vec2{0, 200};
    drop(beside);
    EXPECT_EQ(At("cup").stateValue, 0);
    drop(ring);
    EXPECT_EQ(At("cup").stateValue, 1);
    drop(beside);
    // Once in the ring, the cup goes back there when it is dropped beside it, though before that
    // it could be put down anywhere near.
    EXPECT_EQ(Place("cup"), ring);
}

TEST_F(CasesPageTest, ItsExamplesWorkAndNothingIsLeftOut) {
    for (const std::string& example : Examples()) {
        // The outer Node gives a root to examples that are only a piece of a scene.
        Open("<Node>" + example + "</Node>");
        for (JqTrigger* trigger : scene->AllInTree<JqTrigger>()) trigger->CheckAction_Click();
        Wait(1);
    }
    ExpectNamed<ActionType>();
    // The names come from the registry itself, so a newly registered kind fails here until the
    // page names it.
    for (std::string_view attribute : {TriggerResult::KIND, ConditionTrigger::KIND, AdditionAction::KIND})
        for (auto& [name, type] : Kinds::Of(attribute).types) ExpectNamed(name);
}

}  // namespace
}  // namespace cases
