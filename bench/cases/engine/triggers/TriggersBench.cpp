/*
 * Writes the XML of a case with 300 triggers and measures three stages of its life: reading the
 * text into a template, making nodes from the template, and updating the triggers once. Case
 * supplies the same text to all three. Each benchmark opens its own session first, because the
 * templates, the scene and the input are reached through it.
 */
#include <benchmark/benchmark.h>

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"

// A case of 300 triggers: things to tap, doors that wait for states, puzzles for several fingers.
static const char* PARTS[] = {
    R"(<Image size="80 80"><JqTrigger id="{}" sceneTrigger="true" stOffSet="0 -40" stDir="Up">
        <clauses><Click><ChangeSprite showItems="#1" hideItems="#2"/><ChangeState stateValue="1"/></Click></clauses>
        <clauses><PckItem packItemTag="key"><OpenMonolog monoAnchorTri="#1" monologAsset="text"/></PckItem></clauses>
    </JqTrigger></Image>)",
    R"(<Image size="80 80"><JqTrigger id="{}"><clauses>
        <None>
          <StateCheck><stateCheckTriggers><stateTriggers target="#1" stateValue="3"/><stateTriggers target="#2" stateValue="4"/></stateCheckTriggers></StateCheck>
          <LevelCompleted/>
        </None>
        <Click><TipMark tipMarkKey="seen"/></Click></clauses></JqTrigger></Image>)",
    R"(<Image size="80 80"><JqTrigger id="{}"><clauses>
        <MultiPress><DurationTime dTime="2" perspective="true"/><PlayCapture/></MultiPress>
        <WaitTime waitTime="1000000"><PlayCapture/></WaitTime><Rotate/><Shake/></clauses></JqTrigger></Image>)",
};

static std::string Case() {
    std::string xml = "<Node>";
    for (int i = 0; i < 300; ++i) {
        std::string part = PARTS[i % 3];
        // Every part holds a single placeholder, and part is a copy, so PARTS keeps its
        // placeholders for the next round. With i = 4 the second part is taken and gets the id 5;
        // in all there are 100 triggers of each kind.
        xml += part.replace(part.find("{}"), 2, std::to_string(i + 1));
    }
    return xml + "</Node>";
}

static void TickOf300Triggers(benchmark::State& state) {
    Session session{{.testClock = true}};
    Session::Get<Templates>().Add("case", Case());
    Node* scene = Session::Get<Templates>().Get("case").Make(&Session::Get<Scene>().On(Layer::center));
    // Two fingers go down ten units apart in each direction, since one of the parts has a clause
    // for several presses.
    Session::Get<Input>().Press(0, scene->Position());
    Session::Get<Input>().Press(1, scene->Position() + Vec2{10, 10});
    session.Step();
    session.Step();  // the fingers are held; the frame in which they come down writes to the log
    // Collected once, so that searching the tree isn't part of the measured time.
    auto triggers = scene->AllInTree<cases::JqTrigger>();
    // Fewer triggers would mean less work and a time that looks better than it is; after
    // SkipWithError the loop below doesn't run.
    if (triggers.size() != 300) state.SkipWithError("there are not 300 triggers");
    // Calls the triggers directly instead of stepping the session, which keeps the rest of a frame
    // out of the result.
    for (auto _ : state)
        for (cases::JqTrigger* trigger : triggers)
            if (trigger->node->IsActiveInTree()) trigger->OnUpdate(false);
}
BENCHMARK(TickOf300Triggers);

static void ReadCaseOf300Triggers(benchmark::State& state) {
    Session session{{.testClock = true}};
    std::string xml = Case();
    // The text is finished before the loop, so only its reading is timed, each time under the same
    // name.
    for (auto _ : state) Session::Get<Templates>().Add("case", xml);
}
BENCHMARK(ReadCaseOf300Triggers)->Unit(benchmark::kMillisecond);

static void MakeCaseOf300Triggers(benchmark::State& state) {
    Session session{{.testClock = true}};
    Session::Get<Templates>().Add("case", Case());
    for (auto _ : state) {
        // Making and destroying are timed together; the step that follows them is not.
        Session::Get<Templates>().Get("case").Make(&Session::Get<Scene>().On(Layer::center))->Destroy();
        state.PauseTiming();
        session.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(MakeCaseOf300Triggers)->Unit(benchmark::kMillisecond);
