/*
 * Runs coroutines on nodes and reads from `story` in which order their parts were executed. Run
 * executes a routine at once up to its first wait; after that each Step of the session is one
 * frame of a sixtieth of a second. A routine can end by itself, by an error, by its handle, or
 * together with its host or the object that it is bound to, and in all of these cases its local
 * variables have to be released.
 */
#include "engine/motion/Routine.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/scene/LayoutGroup.h"
#include "engine/scene/Scene.h"

namespace {

class RoutineTest : public testing::Test {
protected:
    void Step(int frames = 1) {
        while (frames-- > 0) session.Step();
    }
    std::string Told() { return std::exchange(story, ""); }

    // Tells when its routine's frame is freed.
    struct Local {
        std::string& story;
        ~Local() { story += "~"; }
    };

    Session session{{.testClock = true}};
    Node& top = Session::Get<Scene>().On(Layer::top);
    Node* host = top.AddChild("host");
    std::string story;
};

struct Worker : Object {
    std::string& story;
    explicit Worker(std::string& story) : story(story) {}

    // The routine uses `this` again after each wait, so it must not be resumed once its worker is
    // gone.
    Routine Work(int rounds) {
        for (int i = 0; i < rounds; ++i) {
            story += std::to_string(i);
            co_await NextFrame();
        }
        story += "!";
    }
    Routine Both() {
        co_await Work(2);
        co_await Work(1);
        story += "both";
    }
    Routine Fail() {
        co_await NextFrame();
        throw std::runtime_error("no");
    }
    Routine Catch() {
        try {
            // The error is thrown a frame after Fail was started, and still has to arrive in this
            // `try`.
            co_await Fail();
        } catch (const std::runtime_error& error) {
            story += error.what();
        }
        co_await Fail();
        story += "never";
    }
};

TEST_F(RoutineTest, TheFirstStepRunsAtOnceAndOthersAreAwaited) {
    Worker worker(story);
    ::Run(host, worker.Work(2));
    EXPECT_EQ(Told(), "0");
    Step();
    EXPECT_EQ(Told(), "1");
    // The first of the two frames ends the loop and writes the exclamation mark; the second shows
    // that nothing follows.
    Step(2);
    EXPECT_EQ(Told(), "!");
    RoutineHandle both = ::Run(host, worker.Both());
    // In the second frame the first Work ends and the next one starts without losing a frame: 0
    // from Run, 1 from the first step, then ! and 0 together.
    Step(2);
    EXPECT_EQ(Told(), "01!0");
    EXPECT_TRUE(both.IsRunning());
    Step();
    EXPECT_EQ(Told(), "!both");
    EXPECT_FALSE(both.IsRunning());
}

TEST_F(RoutineTest, ErrorsReachWhoAwaitsAndEndOnlyTheRoutine) {
    Worker worker(story);
    RoutineHandle handle = ::Run(host, worker.Catch());
    Step();
    EXPECT_EQ(Told(), "no");
    // The second Fail isn't caught. It ends the routine before `never`, but the error must not
    // come out of Step.
    Step();
    EXPECT_EQ(Told(), "");
    EXPECT_FALSE(handle.IsRunning());
}

TEST_F(RoutineTest, WaitsLastAsLongAsTheySay) {
    Clock& clock = Session::Get<Clock>();
    // Takes a function that makes the wait, so that the wait is created inside the routine, when
    // it begins to count.
    auto framesOf = [&](auto wait) {
        bool done = false;
        ::Run(host, {host, [&]() -> Routine {
            co_await wait();
            done = true;
        }});
        // The limit turns a wait that never ends into a failed comparison instead of a test that
        // hangs.
        int frames = 0;
        while (!done && frames < 1000) Step(), ++frames;
        return frames;
    };
    EXPECT_EQ(framesOf([] { return NextFrame(); }), 1);
    EXPECT_EQ(framesOf([] { return EndOfFrame(); }), 1);
    EXPECT_EQ(framesOf([] { return Seconds(0.5f); }), 30);
    // Named as a frame number in advance, because the condition is asked again while the clock
    // goes on.
    int64_t until = clock.Frames() + 7;
    EXPECT_EQ(framesOf([&] { return Until([&] { return clock.Frames() == until; }); }), 7);
    RoutineHandle other = ::Run(host, {host, []() -> Routine { co_await Seconds(0.1f); }});
    EXPECT_EQ(framesOf([&] { return Until(other); }), 6);
    // At half speed 0.5 seconds of the clock take a full real second, 60 frames, while RealSeconds
    // keeps to 30.
    clock.SetScale(0.5f);
    EXPECT_EQ(framesOf([] { return Seconds(0.5f); }), 60);
    EXPECT_EQ(framesOf([] { return RealSeconds(0.5f); }), 30);
}

TEST_F(RoutineTest, TheEndOfTheFrameSeesTheFinishedLayoutAndComesOnceAFrame) {
    Node* list = top.AddChild();
    ::Run(host, {host, [&]() -> Routine {
        co_await NextFrame();
        list->Add<VerticalGroup>()->fitHeight = true;
        list->AddChild()->SetHeight(70);
        // Resumes within the same frame, after the layout has fitted the list to its child of 70.
        // The second wait for the end of a frame must not be met by this same end, so `next` takes
        // another Step.
        co_await EndOfFrame();
        story += std::to_string(int(list->Height()));
        co_await EndOfFrame();
        story += "next";
    }});
    Step();
    EXPECT_EQ(Told(), "70");
    Step();
    EXPECT_EQ(Told(), "next");
}

TEST_F(RoutineTest, EndsForGoodWithItsHostItsObjectOrAStop) {
    auto start = [&](Node* on) {
        return ::Run(on, {on, [&]() -> Routine {
            // Lives in the coroutine's frame, so its `~` shows when that frame is released, and
            // one `~` for each routine shows that it happened once.
            Local local{story};
            co_await Seconds(0.1f);
            story += "never";
        }});
    };
    start(host);
    host->SetActive(false);
    EXPECT_EQ(Told(), "~");
    // On an inactive host not even the first part runs. No `~` comes from this call, so the single
    // one expected below belongs to Stop.
    EXPECT_FALSE(start(host).IsRunning());
    host->SetActive(true);
    start(host).Stop();
    EXPECT_EQ(Told(), "~");
    Node* other = top.AddChild();
    start(other);
    start(other);
    StopRoutines(other);
    EXPECT_EQ(Told(), "~~");
    start(other);
    other->Destroy();
    EXPECT_EQ(Told(), "~");

    auto worker = std::make_unique<Worker>(story);
    RoutineHandle handle = ::Run(host, worker->Work(5));
    // The host is still there, but the routine is bound to the worker, whose `story` it would use
    // when resumed.
    worker.reset();
    EXPECT_FALSE(handle.IsRunning());
    Node* given = top.AddChild();
    ::Run(host, [](Node* node, std::string& story) -> Routine {
        co_await NextFrame();
        story += node->Name();
    }(given, story));
    // This node is an argument of the routine and not its host. It goes before the frame in which
    // its name would be read, and just the 0 from the worker's first part may remain in the story.
    given->Destroy();
    Step(10);
    EXPECT_EQ(Told(), "0");
}

TEST_F(RoutineTest, MayEndItsOwnHostWhileItRuns) {
    ::Run(host, {&top, [&]() -> Routine {
        Local local{story};
        co_await NextFrame();
        // The routine runs on `host` but is bound to `top`. Its frame can't be released while its
        // code is executing, so it carries on to the next wait and is freed there: the text comes
        // before the `~`.
        host->Destroy();
        story += "still here";
        co_await NextFrame();
        story += "never";
    }});
    Step(3);
    EXPECT_EQ(Told(), "still here~");
}

}  // namespace
