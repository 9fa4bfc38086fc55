#pragma once
#include <coroutine>
#include <exception>
#include <iterator>
#include <memory>
#include <utility>

#include "toolkit/base/Errors.h"

namespace toolkit {

// Elements that are found one at a time, when they are asked for. A function that returns a Sequence hands them out with
// co_yield; none of it runs before the first step, so it must take its arguments by value. It is walked once:
//
//     for (const Entry& entry : tree.ShapeCast(sphere)) ...
template <class T>
class Sequence {
public:
    struct promise_type {
        const T* current = nullptr;
        std::exception_ptr failure;

        Sequence get_return_object() { return Sequence(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always yield_value(const T& value) noexcept {
            current = std::addressof(value);
            return {};
        }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }
        void await_transform() = delete;
    };

    Sequence(Sequence&& other) noexcept : body_(std::exchange(other.body_, nullptr)) {}
    Sequence& operator=(Sequence&& other) noexcept {
        std::swap(body_, other.body_);
        return *this;
    }
    ~Sequence() {
        if (body_) body_.destroy();
    }

    // Goes to the next element, at first to the first one; false when there is none.
    bool MoveNext() {
        if (!body_ || body_.done()) return false;
        body_.resume();
        if (body_.promise().failure) std::rethrow_exception(std::exchange(body_.promise().failure, nullptr));
        return !body_.done();
    }
    const T& Current() const {
        if (!body_ || body_.done() || !body_.promise().current) throw InvalidOperationError("The sequence stands at no element.");
        return *body_.promise().current;
    }
    void Reset() { throw NotSupportedError("A sequence can't be walked again."); }

    class Step {
    public:
        using value_type = T;
        using difference_type = std::ptrdiff_t;
        explicit Step(Sequence* sequence) : sequence_(sequence), there_(sequence->MoveNext()) {}
        const T& operator*() const { return sequence_->Current(); }
        Step& operator++() {
            there_ = sequence_->MoveNext();
            return *this;
        }
        void operator++(int) { ++*this; }
        bool operator==(std::default_sentinel_t) const { return !there_; }

    private:
        Sequence* sequence_;
        bool there_;
    };
    Step begin() { return Step(this); }
    std::default_sentinel_t end() const { return {}; }

private:
    explicit Sequence(std::coroutine_handle<promise_type> body) : body_(body) {}
    std::coroutine_handle<promise_type> body_;
};

}  // namespace toolkit
