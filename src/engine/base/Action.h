#pragma once
#include <concepts>
#include <cstring>
#include <memory>
#include <type_traits>
#include <typeinfo>

#include "engine/base/Ref.h"

// A function together with the object it belongs to. It does nothing (and answers R{}) once that object is gone.
//
//     Action<int> paid{this, &Shop::OnPaid};
//     Action<> closed{this, [this] { Close(); }};
//
// Two are equal when their owner and their function are, so "remove it, then add it" works. A lambda that captures one
// pointer, as its owner, equals itself as often as it is made with the same; one that captures more only its own copies.
template <class R, class... Args>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    // A function without state of its own needs no owner.
    Callback(R (*function)(Args...)) : function_(function ? Make(function) : nullptr) {}

    // The method may take the arguments, or none when they don't matter.
    template <class T, class M>
        requires std::is_convertible_v<T*, const Object*> && std::is_member_function_pointer_v<M> &&
                     (std::is_invocable_v<M, T*, Args...> || std::is_invocable_v<M, T*>)
    Callback(T* owner, M method) : owned_(true), owner_(owner), function_(Make(Method<T, M>{owner, method})) {}

    // So may any other function.
    template <class T, class F>
        requires std::is_convertible_v<T*, const Object*> && (!std::is_member_function_pointer_v<F>) &&
                     (std::is_invocable_v<F&, Args...> || std::is_invocable_v<F&>)
    Callback(T* owner, F function) : owned_(true), owner_(owner), function_(Make(std::move(function))) {}
    template <class T, class F>
    Callback(const Ref<T>& owner, F function) : Callback(owner.Get(), std::move(function)) {}

    // Whether a call would do something.
    explicit operator bool() const { return function_ && (!owned_ || owner_); }

    R operator()(Args... args) const {
        if (!*this) return R();
        auto keep = function_;  // the call may replace the very callback it came from
        return keep->Call(std::forward<Args>(args)...);
    }

    const Object* Owner() const { return owner_.Get(); }

    friend bool operator==(const Callback& a, const Callback& b) {
        if (!a.function_ || !b.function_) return a.function_ == b.function_;
        return a.owned_ == b.owned_ && a.owner_ == b.owner_ && (a.function_ == b.function_ || a.function_->Same(*b.function_));
    }

private:
    struct Function {
        virtual ~Function() = default;
        virtual R Call(Args... args) = 0;
        virtual bool Same(const Function& other) const = 0;
    };

    template <class T, class M>
    struct Method {
        T* object;
        M method;
        R operator()(Args... args) const {
            if constexpr (std::is_invocable_v<M, T*, Args...>) return static_cast<R>((object->*method)(std::forward<Args>(args)...));
            else return static_cast<R>((object->*method)());
        }
        bool operator==(const Method&) const = default;
    };

    template <class F>
    struct Holder final : Function {
        explicit Holder(F f) : function(std::move(f)) {}
        R Call(Args... args) override {
            if constexpr (std::is_invocable_v<F&, Args...>) return static_cast<R>(function(std::forward<Args>(args)...));
            else return static_cast<R>(function());
        }
        bool Same(const Function& other) const override {
            auto* same = typeid(other) == typeid(Holder) ? static_cast<const Holder*>(&other) : nullptr;
            if (!same) return false;
            if constexpr (requires(const F& f) {
                              { f == f } -> std::convertible_to<bool>;
                          })
                return function == same->function;
            else if constexpr (std::is_empty_v<F>) return true;
            else
                return sizeof(F) <= sizeof(void*) && std::is_trivially_copyable_v<F> &&
                       std::memcmp(&function, &same->function, sizeof(F)) == 0;
        }
        F function;
    };

    template <class F>
    static std::shared_ptr<Function> Make(F function) {
        return std::make_shared<Holder<F>>(std::move(function));
    }

    bool owned_ = false;
    Ref<const Object> owner_;
    std::shared_ptr<Function> function_;
};

template <class... Args>
using Action = Callback<void, Args...>;
