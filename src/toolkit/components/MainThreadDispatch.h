#pragma once
#include "toolkit/components/SynchronousTask.h"

namespace toolkit {

// Has work done on the main thread, from any thread: a bounded share of every frame goes to it, in the order in which it
// came, first to the work that somebody waits for. On the main thread itself such work is run at once; it must not call the
// dispatcher again.
//
//     int coins = MainThreadDispatch::Invoke([] { return Wallet::Coins(); }).Get();
class MainThreadDispatch {
public:
    // Once in a session, on the main thread. The others may be called only then.
    static void Initialize();
    static bool CheckAccess();  // whether this is the main thread

    // Milliseconds a frame, tested before each piece of work: 30 at first, at least 1. On the main thread only.
    static int MaxWorkTimeMs();
    static void SetMaxWorkTimeMs(int value);

    // Never waited for, and never run within this call. The function is called with the arguments.
    template <class F, class... Args>
    static void InvokeAsync(F function, Args... arguments) {
        Post([=]() mutable { function(arguments...); });
    }

    // Every failure reaches the caller through the future, also that of a call that wasn't allowed.
    template <class F, class... Args>
    static auto Invoke(F function, Args... arguments) {
        return Run(Bound(function, arguments...), std::nullopt);
    }
    // Fails with a timeout error, and the function is never called, when its turn doesn't come in time.
    template <class F, class Rep, class Period, class... Args>
    static auto Invoke(F function, std::chrono::duration<Rep, Period> timeout, Args... arguments) {
        return Run(Bound(function, arguments...), std::chrono::duration_cast<Duration>(timeout));
    }

    // Blocks until the tester, asked once a frame, has answered true and the awaiter has run. On the main thread, which can't
    // wait for itself, only the awaiter is called.
    static void Await(std::function<bool()> tester, std::function<void()> awaiter);

private:
    using Duration = SynchronousTask::Time::duration;

    template <class F, class... Args>
    static auto Bound(F function, Args... arguments) {
        using Result = std::invoke_result_t<F&, Args&...>;
        return std::function<Result()>([=]() mutable -> Result { return function(arguments...); });
    }
    template <class T>
    static Future<T> Run(std::function<T()> function, std::optional<Duration> timeout) {
        auto task = std::make_shared<SynchronousFunction<T>>(std::move(function));
        Submit(task, timeout);
        return Future<T>(std::move(task));
    }
    static void Post(std::function<void()> action);
    static void Submit(const std::shared_ptr<SynchronousTask>& task, std::optional<Duration> timeout);
};

}  // namespace toolkit
