/*
 * Checks calls that are handed to the main thread, which runs them while the session steps. Invoke
 * gives a future that carries the result or the exception, Await holds its caller until a
 * condition is true, and InvokeAsync leaves nothing to wait for. The dispatcher must be
 * initialized on the main thread first. Tests with a second thread have to keep frames passing
 * here for as long as that thread waits, or hold them back on purpose to let a call's time run
 * out.
 */
#include "toolkit/components/MainThreadDispatch.h"

#include <thread>

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "toolkit/Raises.h"
#include "toolkit/core/Stopwatch.h"

namespace toolkit {
namespace {

using namespace std::chrono_literals;
using Dispatch = MainThreadDispatch;

// The session is held by pointer so that a test can end it before the fixture goes. Initialize
// runs in the constructor, which makes the test's own thread the main thread.
struct MainThreadDispatchTest : testing::Test {
    MainThreadDispatchTest() {
        Session::Get<Stopwatch::Time>().now = [this] { return now; };
        Dispatch::Initialize();
    }
    std::unique_ptr<Session> session = std::make_unique<Session>(SessionOptions{.testClock = true});
    double now = 0;  // milliseconds

    // Frames pass on this thread until the other has done it.
    template <class Work>
    void Meanwhile(Work work) {
        // Atomic, since the worker sets it while this thread polls it. Joining without stepping
        // first would deadlock: a Get inside `work` waits for a frame that only this thread can
        // run.
        std::atomic<bool> done = false;
        std::thread worker([&] { work(), done = true; });
        while (!done) session->Step(), std::this_thread::yield();
        worker.join();
    }
};

// Uses a session of its own, since the fixture would already have initialized the dispatcher.
TEST(MainThreadDispatch, WantsToBeInitialized) {
    std::string message =
        "The main thread dispatcher has not been initialized. Make sure to call Initialize() at least once from the main thread before using the dispatcher.";
    Session session{{.testClock = true}};
    ExpectRaises<InvalidOperationError>([] { Dispatch::CheckAccess(); }, "", message);
    ExpectRaises<InvalidOperationError>([] { Dispatch::InvokeAsync([] {}); }, "", message);
    ExpectRaises<InvalidOperationError>([] { Dispatch::Await([] { return true; }, [] {}); }, "", message);
    // Invoke itself doesn't throw, unlike the calls above; its error is kept in the future until
    // Get.
    auto future = Dispatch::Invoke([] {});
    ExpectRaises<InvalidOperationError>([&] { future.Get(); }, "", message);
    EXPECT_EQ(Dispatch::MaxWorkTimeMs(), 30);
    Dispatch::SetMaxWorkTimeMs(1);
    ExpectRaises<OutOfRangeError>([] { Dispatch::SetMaxWorkTimeMs(0); }, "value", "The max work time must be larger than zero.");
    EXPECT_EQ(Dispatch::MaxWorkTimeMs(), 1);

    Dispatch::Initialize();
    // Repeating it on the same thread does no harm; only another thread is turned away, below.
    Dispatch::Initialize();
    EXPECT_TRUE(Dispatch::CheckAccess());
    std::thread([] {
        EXPECT_FALSE(Dispatch::CheckAccess());
        ExpectRaises<InvalidOperationError>(
            [] { Dispatch::Initialize(); }, "",
            "The main thread dispatch has already been initialized from another thread, are you sure you only call initialize from the main thread?");
    }).join();
}

TEST_F(MainThreadDispatchTest, RunsAtOnceOnTheMainThread) {
    std::string story;
    EXPECT_EQ(Dispatch::Invoke([](int a, int b) { return a * b; }, 6, 7).Get(), 42);
    // Even a time limit of zero doesn't matter here, because the call runs at once instead of
    // queueing.
    EXPECT_EQ(Dispatch::Invoke([](int a) { return a; }, 0ms, 6).Get(), 6);
    // On the main thread the condition isn't asked at all, as no frame could pass while it waits.
    // Otherwise "never" would be in the story.
    Dispatch::Await([&] { return story += "never", false; }, [&] { story += "await "; });
    // This one is put off even on the main thread, so "now" comes before "later".
    Dispatch::InvokeAsync([&](const char* what) { story += what; }, "later ");
    story += "now ";
    session->Step();
    EXPECT_EQ(story, "await now later ");

    auto outer = Dispatch::Invoke([] {
        // A dispatched call may not dispatch again. InvokeAsync throws right here, while the inner
        // Invoke keeps the error for its Get. The outer call still succeeds, and the one after it
        // works as usual.
        EXPECT_THROW(Dispatch::InvokeAsync([] {}), LockRecursionError);
        auto inner = Dispatch::Invoke([] { return 1; });
        EXPECT_THROW(inner.Get(), LockRecursionError);
        return 2;
    });
    EXPECT_EQ(outer.Get(), 2);
    EXPECT_EQ(Dispatch::Invoke([] { return 3; }).Get(), 3);
}

TEST_F(MainThreadDispatchTest, KeepsToItsTime) {
    int done = 0, failed = 0;
    for (int i = 0; i < 100; ++i) Dispatch::InvokeAsync([&] { ++done, now += 1; });
    session->Step();
    // Each call takes 1 ms of the 30 allowed. After 30 calls the limit is reached but not
    // exceeded, so one more runs: 31 per frame.
    EXPECT_EQ(done, 31);
    session->Step();
    EXPECT_EQ(done, 62);
    Session::Get<Scene>().Clear();  // a new scene
    // The queue outlives the scene. 38 calls are left, which takes two frames: 31 and 7.
    session->Step(), session->Step();
    EXPECT_EQ(done, 100);

    auto listener = [](const Log::Entry& entry, void* context) {
        *static_cast<int*>(context) += entry.message.starts_with("An asynchronous call on the main thread caused an exception:\n");
    };
    Log::Listen(listener, &failed);
    Dispatch::InvokeAsync([] { throw ArgumentError("a"); });
    Dispatch::InvokeAsync([&] { ++done; });
    session->Step();
    Log::StopListening(listener, &failed);
    // One failure was logged, and `done` went from 100 to 101: the call behind the failing one
    // still ran in the same frame.
    EXPECT_EQ(failed * 1000 + done, 1101);
}

TEST_F(MainThreadDispatchTest, AnswersOtherThreads) {
    std::thread::id mainThread = std::this_thread::get_id();
    Meanwhile([&] {
        for (int i = 0; i < 100; ++i)
            EXPECT_EQ(Dispatch::Invoke([=] { return std::this_thread::get_id() == mainThread ? i : -1; }).Get(), i);
        auto failing = Dispatch::Invoke([]() -> int { throw MissingKeyError("gone"); });
        EXPECT_THROW(failing.Get(), MissingKeyError);
        auto first = Dispatch::Invoke([] { return 1; }), second = Dispatch::Invoke([] { return 2; }, 1h);
        // The answers may be fetched in another order than the calls were made.
        EXPECT_EQ(second.Get() * 10 + first.Get(), 21);
        EXPECT_TRUE(first.IsCompleted());
    });
    int asked = 0, awaited = 0;
    Meanwhile([&] {
        // The condition is asked until it is true and not again after that: four times in all, and
        // the action sees the same 4.
        Dispatch::Await([&] { return ++asked == 4; }, [&] { awaited = asked; });
        EXPECT_THROW(Dispatch::Await([]() -> bool { throw MissingKeyError("gone"); }, [] {}), MissingKeyError);
        EXPECT_THROW(Dispatch::Await([] { return true; }, [] { throw IndexError("gone"); }), IndexError);
    });
    EXPECT_EQ(asked * 10 + awaited, 44);
}

TEST_F(MainThreadDispatchTest, AnswersInTheNextFrameBeforeWhatNobodyWaitsFor) {
    std::string story;
    std::optional<Future<int>> answer;
    // The thread is joined before any frame passes, so both calls are surely queued when the
    // single Step below runs them.
    std::thread([&] {
        Dispatch::InvokeAsync([&] { story += "unasked "; });
        answer = Dispatch::Invoke([&] { return story += "asked ", 7; });
    }).join();
    EXPECT_FALSE(answer->IsCompleted());
    session->Step();
    ASSERT_TRUE(answer->IsCompleted());
    EXPECT_EQ(answer->Get(), 7);
    // The call with a future goes first although it was queued second.
    EXPECT_EQ(story, "asked unasked ");
}

// With hardly any time, a call is given up at the very moment at which its turn comes.
TEST_F(MainThreadDispatchTest, RunsOrGivesUpButNeverBoth) {
    // A plain int will do, since the calls run on the main thread alone; `answered` is counted by
    // four workers and has to be atomic.
    int ran = 0;
    std::atomic<int> answered = 0;
    Meanwhile([&] {
        // The threads join when this vector goes, so `Meanwhile` keeps stepping until the last of
        // them is done.
        std::vector<std::jthread> workers;
        for (int worker = 0; worker < 4; ++worker)
            workers.emplace_back([&] {
                // The limits run from 0 to 199 microseconds, so that some expire close to the
                // moment of the call.
                for (int i = 0; i < 200; ++i) try {
                        Dispatch::Invoke([&] { ++ran; }, std::chrono::microseconds(i)).Get();
                        ++answered;
                    } catch (const TimeoutError&) {
                    }
            });
    });
    // Gives calls that were given up but may still be queued a last chance to run by mistake. One
    // that ran after its caller got a TimeoutError would make `ran` the larger number.
    session->Step();
    EXPECT_EQ(ran, answered);
}

TEST_F(MainThreadDispatchTest, GivesUpWhenTheTimeIsUp) {
    bool ran = false;
    std::atomic<bool> isLate = false;
    std::thread worker([&] {
        // The main thread is spinning on `isLate` without stepping, so this call can't get its
        // turn within 5 ms.
        auto late = Dispatch::Invoke([&] { ran = true; }, 5ms);
        EXPECT_THROW(late.Get(), TimeoutError);
        auto forgotten = Dispatch::Invoke([&] { ran = true; }, 1ms);
        std::this_thread::sleep_for(3ms);
        isLate = true;  // only now frames pass
        // Queued behind `forgotten`, so once this is answered, that one has been dealt with too:
        // completed without having run, though nobody called its Get.
        EXPECT_EQ(Dispatch::Invoke([] { return 5; }, 1h).Get(), 5);
        EXPECT_TRUE(forgotten.IsCompleted());
        isLate = false;
    });
    while (!isLate) std::this_thread::yield();
    while (isLate) session->Step(), std::this_thread::yield();
    worker.join();
    EXPECT_FALSE(ran);
}

TEST_F(MainThreadDispatchTest, NobodyWaitsForASessionThatEnded) {
    std::atomic<int> waiting = 0;
    std::thread worker([&] {
        auto future = Dispatch::Invoke([] {});
        // Only after the call has been queued may the main thread end the session. Whether Get is
        // already waiting by then makes no difference.
        ++waiting;
        EXPECT_THROW(future.Get(), DisposedError);
        // With the session its initialization is gone too, hence the other kind of error.
        EXPECT_THROW(Dispatch::Invoke([] {}).Get(), InvalidOperationError);
    });
    while (!waiting) std::this_thread::yield();
    session.reset();
    worker.join();
}

}  // namespace
}  // namespace toolkit
