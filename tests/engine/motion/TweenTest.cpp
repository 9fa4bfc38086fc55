/*
 * Drives tweens, sequences and paths frame by frame and checks the values they write as well as
 * the callbacks they make. Tell makes a callback that appends a text to `story`, and Told hands
 * the story over and empties it, so one string shows which calls came, how often and in which
 * order. The test clock advances a sixtieth of a second with each Step, so lengths in seconds turn
 * into exact numbers of frames. The last test mixes all of it at random, with calls that act on
 * running tweens and routines.
 */
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/motion/Routine.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Scene.h"

namespace {

class TweenTest : public testing::Test {
protected:
    void Step(int frames = 1) {
        while (frames-- > 0) session.Step();
    }
    std::string Told() { return std::exchange(story, ""); }
    Action<> Tell(std::string what) {
        // The text is captured by value because the callback runs long after `what` is gone.
        // Binding it to `owner` ties the callback to an object that lives as long as the test.
        return {&owner, [this, what] { story += what; }};
    }

    Session session{{.testClock = true}};
    Node& top = Session::Get<Scene>().On(Layer::top);
    Node* node = top.AddChild("moved");
    Object owner;
    std::string story;
};

TEST_F(TweenTest, CompletesExactlyOnceOnTheFrameThatItsSecondsName) {
    // Off screen, transparent and inactive: nothing of that may matter.
    top.SetActive(false);
    node->SetOpacity(0);
    for (float seconds : {0.1f, 0.3f, 0.35f, 0.5f, 0.7f, 1.3f, 2.0f, 4.1f}) {
        node->SetAnchoredPosition({0, 0});
        Tween tween = Tween::AnchoredMoveX(node, 100, seconds).OnComplete(Tell("done ")).OnKill(Tell("over "));
        // Rounded and not just cast, since a product of floats can fall slightly below the whole
        // number and would lose a frame.
        int frames = static_cast<int>(std::lround(seconds * 60));
        Step(frames - 1);
        EXPECT_EQ(Told(), "") << seconds;
        EXPECT_LT(node->AnchoredPosition().x, 100);
        Step();
        EXPECT_EQ(Told(), "done over ") << seconds;
        EXPECT_EQ(node->AnchoredPosition().x, 100);
        EXPECT_FALSE(tween.IsRunning());
        Step(5);
        // The handle outlives its tween. Neither call may bring the callbacks a second time.
        tween.Kill();
        tween.Complete();
        EXPECT_EQ(Told(), "");
    }
}

// Where a value that runs from 0 to 10 in a second stands, time by time.
TEST_F(TweenTest, LoopsDelaysAndEases) {
    struct Case {
        const char* name;
        int loops;
        Loop loop;
        Ease ease;
        // The delay in seconds before the first pass.
        float after;
        std::vector<float> quarters;  // each quarter of a second
        // What the callbacks have told by the last quarter; an endless tween has told nothing.
        const char* end;
    };
    // OutQuad is 1 - (1 - t)², so a quarter of the way gives 1 - 0.5625 = 0.4375, which is 4.375
    // of 10. Where a restarting pass meets the next, the frame already shows the new start: after
    // a delay of two quarters the sixth one reads 0 and not 10. The end of the last pass does show
    // the target.
    const Case cases[] = {
        {"out-quad by default", 1, Loop::restart, Ease::OutQuad, 0, {4.375f, 7.5f, 9.375f, 10, 10}, "complete"},
        {"flash runs straight to its target", 1, Loop::restart, Ease::Flash, 0, {2.5f, 5, 7.5f, 10, 10}, "complete"},
        {"a delay comes once", 2, Loop::restart, Ease::Linear, 0.5f, {0, 0, 2.5f, 5, 7.5f, 0, 2.5f, 5, 7.5f, 10}, "complete"},
        {"there and back are two", 2, Loop::yoyo, Ease::Linear, 0, {2.5f, 5, 7.5f, 10, 7.5f, 5, 2.5f, 0}, "complete"},
        {"an odd number stays there", 3, Loop::yoyo, Ease::Linear, 0, {2.5f, 5, 7.5f, 10, 7.5f, 5, 2.5f, 0, 2.5f, 5, 7.5f, 10}, "complete"},
        {"incremental goes on from the last", 2, Loop::incremental, Ease::Linear, 0, {2.5f, 5, 7.5f, 10, 12.5f, 15, 17.5f, 20}, "complete"},
        {"endless", -1, Loop::incremental, Ease::Linear, 0, {2.5f, 5, 7.5f, 10, 12.5f, 15, 17.5f, 20, 22.5f}, ""},
    };
    for (const Case& c : cases) {
        float value = 0;
        Tween tween = Tween::Value(0, 10, 1, {&owner, [&](float now) { value = now; }});
        tween.Ease(c.ease).After(c.after).Loops(c.loops, c.loop).OnComplete(Tell("complete"));
        for (size_t i = 0; i < c.quarters.size(); ++i) {
            Step(15);
            EXPECT_NEAR(value, c.quarters[i], 0.01f) << c.name << ", quarter " << i + 1;
        }
        EXPECT_EQ(Told(), c.end) << c.name;
        // The endless case would run on into the next one and write to `value`, which is gone by
        // then.
        tween.Kill();
        Step(2);
    }
}

TEST_F(TweenTest, EveryEaseEndsAtItsTarget) {
    // Goes through the names of the enum, so an ease that is added there is tested without a
    // change here.
    for (auto& [name, number] : TypeOf<Ease>().enumNames()) {
        EXPECT_NEAR(Eased(Ease(number), 0), 0, 1e-5f) << name;
        // Compared exactly, unlike the start, because a completed tween has to stand on its target
        // without a rest.
        EXPECT_EQ(Eased(Ease(number), 1), 1) << name;
    }
}

TEST_F(TweenTest, TurnsTheShortWayOrBeyondAFullTurn) {
    node->SetAngle(350);
    // From 350 to 30 the short way is 40 degrees forwards, across zero: half of it is 370, which
    // reads as 10.
    Tween::Rotate(node, 30, 1).Ease(Ease::Linear);
    Step(30);
    EXPECT_NEAR(node->Angle(), 10, 0.01f);
    Step(30);
    EXPECT_NEAR(node->Angle(), 30, 0.01f);
    // Spin takes a distance and not a target. A quarter of -720 is -180, and 30 - 180 = -150 reads
    // as 210; two whole turns end at 30 again.
    Tween::Spin(node, -720, 1).Ease(Ease::Linear);
    Step(15);
    EXPECT_NEAR(node->Angle(), 210, 0.01f);
    Step(45);
    EXPECT_NEAR(node->Angle(), 30, 0.01f);
    Node* hand = node->AddChild();
    // The parent stands at 30, so the hand starts at 30 in the world and goes 40 back to 350.
    // Halfway it is at 10 in the world, 20 behind its parent, which is 340 as its own angle.
    Tween::WorldRotate(hand, 350, 1).Ease(Ease::Linear);
    Step(30);
    EXPECT_NEAR(hand->Angle(), 340, 0.01f);
}

TEST_F(TweenTest, KilledByHandleTargetOrTagItStopsWhereItIs) {
    enum class Module { Main = 1, Hotel = 2 };
    Tween tagged = Tween::MoveX(node, 100, 1).SetModuleType(Module::Hotel).OnComplete(Tell("completed "));
    Tween other = Tween::Opacity(node, 0, 1).SetModuleType(Module::Main).OnKill(Tell("killed "));
    Sequence sequence;
    sequence.Append(Tween::Scale(node, 2, 1)).OnComplete(Tell("completed "));
    Step(30);
    float there = node->Position().x;
    EXPECT_EQ(Tween::KillTagged(Module::Hotel), 1);
    // The tagged tween is gone already. What is left on the node is the opacity tween and the
    // sequence, which is found through the scaling inside it.
    EXPECT_EQ(Tween::KillAll(node), 2);
    EXPECT_FALSE(tagged.IsRunning() || other.IsRunning() || sequence.IsRunning());
    Step(60);
    EXPECT_EQ(node->Position().x, there);
    // Killing calls OnKill but not OnComplete, so neither `completed` may appear.
    EXPECT_EQ(Told(), "killed ");
}

TEST_F(TweenTest, TellsWhatIsChangingUntilItEnds) {
    Node *lid = top.AddChild(), *clock = top.AddChild();
    using Nodes = std::vector<const Node*>;
    Sequence opening;
    opening.Append(Tween::Rotate(lid, 90, 1));
    Tween::Spin(clock, 360, 1).Loops(-1);
    Tween::Delay(clock, 1);
    // The endless spin and the delay, which changes nothing, are left out. The rotation takes one
    // second, so it is named with a limit of 2 but not with 0.5, nor when the time given first is
    // later than now.
    EXPECT_EQ(Tween::Changing(0, 2), Nodes{lid});
    EXPECT_EQ(Tween::Changing(0, 0.5), Nodes{});
    EXPECT_EQ(Tween::Changing(Session::Get<Clock>().Time() + 1, 2), Nodes{});
    opening.Kill();
    EXPECT_EQ(Tween::Changing(0, 2), Nodes{});
}

TEST_F(TweenTest, EndsSilentlyWithItsTargetOrACallbacksOwner) {
    Node* doomed = top.AddChild();
    Node* panel = top.AddChild();
    Tween first = Tween::Move(doomed, {5, 5}, 0.5f).OnComplete(Tell("x")).OnKill(Tell("x"));
    // The target survives here; it is the owner of the step callback that goes, and the tween has
    // to end with it. The path below is tied to the panel in the same way by `reached`.
    Tween second = Tween::Move(node, {500, 5}, 0.5f).OnStep({panel, [] {}}).OnComplete(Tell("x"));
    Sequence third;  // nothing is left that it could change
    third.Append(Tween::Scale(doomed, 2, 0.1f)).AppendPause(0.1f).OnComplete(Tell("x"));
    Tween fourth = Tween::Delay(panel, 0.2f).OnComplete(Tell("x"));
    Tween::Path(top.AddChild(), {{0, 0}, {9, 9}}, 0.5f, {.reached = {panel, [] {}}}).OnComplete(Tell("x"));
    // Three frames are less than the shortest length here, 0.1 seconds, so all five are still
    // running when the nodes go.
    Step(3);
    doomed->Destroy();
    panel->Destroy();
    EXPECT_FALSE(first.IsRunning() || second.IsRunning() || third.IsRunning() || fourth.IsRunning());
    float there = node->Position().x;
    Step(60);
    EXPECT_EQ(node->Position().x, there);
    EXPECT_EQ(Told(), "");
}

TEST_F(TweenTest, CallbacksMayDoAnything) {
    // Declared ahead of its value because the callbacks capture it by reference and use it to
    // reach their own tween.
    Tween tween;
    int rounds = 0;
    tween = Tween::MoveX(node, 100, 0.1f).OnComplete({&owner, [&] {
        story += "round ";
        // Restarts a tween from the call that reports its end. Three rounds of six frames fit well
        // into the 60 below.
        if (++rounds < 3) tween.Restart();
    }});
    Step(60);
    EXPECT_EQ(Told(), "round round round ");

    tween = Tween::MoveX(node, 0, 0.1f).OnStep({&owner, [&] { tween.Kill(); }}).OnComplete(Tell("never"));
    Tween::Delay(&owner, 0.1f).OnComplete({&owner, [&] {
        node->Destroy();
        Tween::Delay(&owner, 0).OnComplete(Tell("next"));
    }});
    // Six frames are the 0.1 seconds of the delay. The new one with a length of 0, made inside its
    // callback, is due in the following frame and not in this one.
    Step(6);
    EXPECT_EQ(Told(), "");
    Step();
    EXPECT_EQ(Told(), "next");

    // The error must neither leave Step nor keep the callback of the next delay from being called.
    Tween::Delay(&owner, 0).OnComplete({&owner, [] { throw std::runtime_error("one callback's trouble"); }});
    Tween::Delay(&owner, 0).OnComplete(Tell("others go on"));
    Step();
    EXPECT_EQ(Told(), "others go on");
}

TEST_F(TweenTest, StartsWhereItsTargetIsAndShowsAGivenStartInTheSameFrame) {
    Tween::Scale(node, 0.5f, 1, 0.35f);
    struct Maker : Component {
        // Starts a tween in the middle of a frame, and disables itself so that it does so once.
        // The given start of 0.5 has to be on the node at the end of that same frame, whereas the
        // tween made before the Step has already moved on.
        void EachFrame() override { Tween::Scale(node, 0.5f, 1, 0.35f), SetEnabled(false); }
    };
    Node* made = top.AddChild();
    made->Add<Maker>();
    Step();
    EXPECT_GT(node->Scale().x, 0.5f);
    EXPECT_EQ(made->Scale().x, 0.5f);

    Tween::AnchoredMoveX(node, 100, 1).After(0.5f).Ease(Ease::Linear);
    Step(10);
    // Moved during the delay. The start is read when the delay is over, so after half of the
    // second the node is halfway from 50 to 100, at 75.
    node->SetAnchoredX(50);
    Step(50);
    EXPECT_NEAR(node->AnchoredPosition().x, 75, 0.01f);
}

TEST_F(TweenTest, SequencesKeepTheirOrderInEachLoop) {
    Sequence sequence;
    sequence.AppendCall(Tell("a")).Append(Tween::AnchoredMoveX(node, 10, 0.2f).OnComplete(Tell("b")));
    // Join starts together with the move before it, and InsertCall counts from the start of the
    // pass. That puts a at 0, i at 0.1, b at 0.2 and c at 0.3 seconds, which is also the length of
    // a pass.
    sequence.Join(Tween::AnchoredMoveY(node, 10, 0.1f)).AppendPause(0.1f).AppendCall(Tell("c")).InsertCall(0.1f, Tell("i"));
    sequence.After(0.5f).Loops(2).OnStart(Tell("[")).OnPass(Tell("|")).OnComplete(Tell("]"));
    // The delay is 30 frames and a pass 18, so the first pass ends with frame 48. OnStart waits
    // for the delay as well: after 29 frames nothing is told.
    Step(29);
    EXPECT_EQ(Told(), "");
    Step(18);
    EXPECT_EQ(node->AnchoredPosition(), (Vec2{10, 10}));
    Step();
    EXPECT_EQ(Told(), "[aibc|");
    Step(6);
    EXPECT_EQ(node->AnchoredPosition(), (Vec2{0, 0}));  // the delay belongs to each loop
    EXPECT_EQ(Told(), "");
    // The bracket of OnStart isn't repeated for the second pass, while OnPass comes at the end of
    // each.
    Step(60);
    EXPECT_EQ(Told(), "aibc|]");

    sequence.Restart();
    sequence.Pause();
    Step(60);
    EXPECT_EQ(Told(), "");
    sequence.Play();
    Step(48);
    EXPECT_EQ(Told(), "[aibc|");
    // Goes back to the start and stays there: 60 frames later nothing has moved and nothing was
    // told.
    sequence.Rewind();
    Step(60);
    EXPECT_EQ(node->AnchoredPosition(), (Vec2{0, 0}));
    // The time includes the delay, so 0.65 is 0.15 seconds into the first pass. The vertical move
    // of 0.1 is finished by then, and the calls that were jumped over, a and i, stay silent.
    sequence.GoTo(0.65f);
    EXPECT_NEAR(node->AnchoredPosition().y, 10, 0.01f);
    EXPECT_EQ(Told(), "");
    // Runs through everything that is left and makes its calls: b and c of this pass, then the
    // whole second one. In a pass that is run through in one go i comes after b, while frame by
    // frame it comes before.
    sequence.Complete();
    EXPECT_EQ(Told(), "bc|abic|]");
}

TEST_F(TweenTest, SequencesRunBackAndAddUp) {
    auto run = [&](Loop loop, int loops) {
        // The first move starts from wherever the node is, so each run has to begin at 0.
        node->SetAnchoredPosition({0, 0});
        Sequence sequence;
        sequence.Append(Tween::AnchoredMoveX(node, 10, 0.5f).Ease(Ease::Linear)).AppendCall(Tell("m"));
        sequence.Append(Tween::AnchoredMoveX(node, 20, 0.5f).Ease(Ease::Linear)).Loops(loops, loop).OnComplete(Tell("!"));
        std::string places;
        // Four looks in each pass of a second. With restart the fourth already shows the 0 of the
        // next pass; yoyo shows the turning point, 20, there.
        for (int i = 0; i < 4 * loops; ++i) {
            Step(15);
            places += std::to_string(std::lround(node->AnchoredPosition().x)) + " ";
        }
        return places + Told();
    };
    EXPECT_EQ(run(Loop::restart, 2), "5 10 15 0 5 10 15 20 mm!");
    EXPECT_EQ(run(Loop::yoyo, 2), "5 10 15 20 15 10 5 0 mm!");
    EXPECT_EQ(run(Loop::incremental, 2), "5 10 15 20 25 30 35 40 mm!");
}

TEST_F(TweenTest, PathsRunAtConstantSpeedAndTellEachPoint) {
    std::vector<Vec2> points{{0, 0}, {100, 0}, {100, 300}};
    // Captures `points` by reference, so changing the list further down changes the paths made
    // after that.
    auto path = [&](bool smooth, Loop loop = Loop::restart, int loops = 1) {
        PathOptions options{
            .smooth = smooth, .space = PathOptions::Space::anchored, .reached = {&owner, [this](int i) { story += std::to_string(i); }}};
        return Tween::Path(node, points, 1, options).Loops(loops, loop).OnComplete(Tell("!"));
    };
    path(false);
    // The path is 100 + 300 = 400 units long and takes a second, so 15 frames cover 100 units and
    // end on the corner. The start counts as a point reached, hence 0 and 1.
    Step(15);
    EXPECT_NEAR(node->AnchoredPosition().x, 100, 0.01f);
    EXPECT_EQ(Told(), "01");
    Step(30);
    EXPECT_NEAR(node->AnchoredPosition().y, 200, 0.01f);
    Step(15);
    EXPECT_EQ(Told(), "2!");

    path(true);
    Vec2 before = node->AnchoredPosition();
    float slowest = 1e9f, fastest = 0;
    for (int i = 0; i < 60; ++i) {
        Step();
        Vec2 now = node->AnchoredPosition();
        // The first distance is left out: it leads from the end of the previous path to the start
        // of this one and would count as a huge speed.
        if (i > 0) slowest = std::min(slowest, Distance(before, now)), fastest = std::max(fastest, Distance(before, now));
        before = now;
    }
    // On the curve too, the longest way covered in a frame may be at most a tenth more than the
    // shortest.
    EXPECT_LT(fastest / slowest, 1.1f);
    EXPECT_EQ(before, points.back());
    EXPECT_EQ(Told(), "012!");

    path(false, Loop::restart, 2);
    Step(120);
    EXPECT_EQ(Told(), "012012!");
    path(false, Loop::yoyo, 2);
    Step(120);
    // The turning point 2 is told once, not once for each direction.
    EXPECT_EQ(Told(), "01210!");
    // A single point has no length to travel. The node is put there, and the path still tells the
    // point and its end.
    points = {{7, 8}};
    path(false);
    Step(60);
    EXPECT_EQ(node->AnchoredPosition(), (Vec2{7, 8}));
    EXPECT_EQ(Told(), "0!");
}

// Thousands of tweens, sequences and routines that start, kill, restart and destroy each other from inside their calls.
TEST_F(TweenTest, RandomTreatmentIsSurvived) {
    Random& random = Session::Get<Random>();
    // These references turn empty when their node is destroyed, which lets someNode sort out the
    // dead ones.
    std::vector<Ref<Node>> nodes;
    std::vector<Tween> tweens;
    std::vector<RoutineHandle> routines;
    int completions = 0;
    // Declared first and filled further down, because the callbacks call it and it makes new
    // callbacks in turn.
    std::function<void()> act;
    auto someNode = [&]() -> Node* {
        std::erase_if(nodes, [](auto& ref) { return !ref; });
        // Keeps at least five living nodes, so there is always one to choose even if all were
        // destroyed.
        if (nodes.size() < 5) nodes.push_back(top.AddChild());
        return nodes[random.Range(0, int(nodes.size()))].Get();
    };
    auto callback = [&]() -> Action<> {
        switch (random.Range(0, 4)) {
            case 0: return nullptr;
            case 1: return {someNode(), [&] { act(); }};
            // Counts the calls of this kind wherever they are attached, at the start, at a step or
            // at a kill as well as at completion.
            default: return {&owner, [&] { ++completions, act(); }};
        }
    };
    auto single = [&] {
        // One in five has no length at all, so it can end in its first frame.
        float seconds = random.Range(0, 5) ? random.Range(0.0f, 0.4f) : 0;
        Tween tween;
        switch (random.Range(0, 6)) {
            case 0: tween = Tween::Move(someNode(), {random.Range(0.0f, 100.0f), 5}, seconds); break;
            case 1: tween = Tween::Scale(someNode(), 0.5f, 1, seconds); break;
            case 2:
                // Whether this tween acts is drawn once, when it is made; one in twenty then does
                // so at each step.
                tween = Tween::Value(0, 1, seconds, {someNode(), [&, often = random.Range(0, 20)](float) {
                    if (often == 0) act();
                }});
                break;
            case 3:
                tween =
                    Tween::Path(someNode(), {{0, 0}, {5, 5}, {9, 1}}, seconds, {.smooth = true, .reached = {&owner, [&](int) { act(); }}});
                break;
            case 4: tween = Tween::Spin(someNode(), 400, seconds); break;
            case 5: tween = Tween::Delay(someNode(), seconds); break;
        }
        // Loops may be -1, which never ends. Tags run from 0 to 9, and the clearing in the main
        // loop relies on that range.
        tween.Loops(random.Range(-1, 4), Loop(random.Range(0, 3))).After(random.Range(0, 3) ? 0 : 0.1f).SetModuleType(random.Range(0, 10));
        // A step callback is attached to one in thirty, since it would be called in each frame.
        return tween.OnStart(callback()).OnStep(random.Range(0, 30) ? nullptr : callback()).OnComplete(callback()).OnKill(callback());
    };
    int depth = 0;
    act = [&] {
        // Killing or completing a tween can call back into this function. At most six calls stand
        // inside each other, which bounds the recursion.
        if (depth > 5) return;
        ++depth;
        // Gives up the handles only; a tween runs on without one.
        if (tweens.size() > 200) tweens.erase(tweens.begin(), tweens.begin() + 100);
        // A copy and not a reference, because what it does can lead back here and change the
        // vector. With no tweens yet it is an empty handle, which has to bear the same calls.
        Tween some = tweens.empty() ? Tween() : tweens[random.Range(0, int(tweens.size()))];
        switch (random.Range(0, 16)) {
            case 0:
            case 1: tweens.push_back(single()); break;
            case 2: {
                Sequence sequence;
                for (int i = random.Range(1, 5); i > 0; --i) {
                    if (random.Range(0, 2)) sequence.Append(single());
                    else sequence.Insert(random.Range(0.0f, 0.3f), single()).AppendCall(callback());
                }
                sequence.Loops(random.Range(-1, 4), Loop(random.Range(0, 3))).OnComplete(callback()).OnPass(callback());
                tweens.push_back(sequence);
                break;
            }
            case 3:
            case 4: some.Kill(); break;
            case 5: some.Restart(); break;
            case 6: some.Rewind(); break;
            case 7: some.Pause(); break;
            case 8: some.Play(); break;
            case 9: some.Complete(); break;
            case 10: some.GoTo(random.Range(0.0f, 1.0f)); break;
            case 11:
                if (random.Range(0, 4) == 0) someNode()->Destroy();
                break;
            case 12: Tween::KillAll(someNode()); break;
            case 13: Tween::KillTagged(random.Range(0, 10)); break;
            case 14:
                routines.push_back(::Run(someNode(), {&owner, [&]() -> Routine {
                    std::string local = "freed exactly once, however this ends";
                    act();
                    co_await Seconds(0.05f);
                    act();
                    // `act` is passed as an argument, because arguments are kept in the
                    // coroutine's frame while captures stay in the lambda object.
                    co_await [](auto& act) -> Routine {
                        co_await EndOfFrame();
                        act();
                    }(act);
                }}));
                if (routines.size() > 20) routines.erase(routines.begin());
                break;
            case 15:
                // The handle may belong to a routine that ended long ago; Stop has to bear that
                // too.
                if (!routines.empty()) routines[random.Range(0, int(routines.size()))].Stop();
                StopRoutines(someNode());
                break;
        }
        --depth;
    };
    for (int frame = 0; frame < 3000; ++frame) {
        // These calls come from outside a frame; the Step after them brings those made from inside
        // callbacks.
        for (int i = 0; i < 4; ++i) act();
        Step();
        if (frame % 100 == 99) {  // endless ones would pile up
            for (int tag = 0; tag < 10; ++tag) Tween::KillTagged(tag);
        }
    }
    // Shows that the random mix really led to many calls and didn't just kill everything early.
    EXPECT_GT(completions, 1000);
}

}  // namespace
