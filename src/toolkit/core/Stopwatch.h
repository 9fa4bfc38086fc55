#pragma once
#include <chrono>
#include <functional>

#include "engine/base/Session.h"

namespace toolkit {

// Measures how long work on the main thread takes.
class Stopwatch {
public:
    void Restart() { start_ = Now(); }
    double Milliseconds() const { return Now() - start_; }

    // Milliseconds since any moment. A test may let time pass as it says.
    struct Time {
        std::function<double()> now = [] {
            return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
        };
    };

private:
    static double Now() { return Session::Get<Time>().now(); }
    double start_ = 0;
};

}  // namespace toolkit
