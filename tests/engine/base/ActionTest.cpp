/*
 * Checks what happens to weak references, owned callbacks, signals and services when objects go
 * away. A Listener is the owner whose end empties a Ref and silences an Action. The signal test
 * changes the list of listeners from within a call, and the session test runs two sessions in
 * turn, so that leftovers of the first would show in the second.
 */
#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/base/Signal.h"

namespace {

struct Listener : Object {
    int heard = 0;
    void Hear(int by) { heard += by; }
    Action<int> Lambda() {
        return {this, [this](int by) { heard += by; }};
    }
};

TEST(Ref, ReadsAsEmptyOnceItsObjectIsGone) {
    auto listener = std::make_unique<Listener>();
    Ref<Listener> ref = listener.get();
    Ref<Object> base = ref;
    EXPECT_TRUE(ref && base == listener.get());
    listener.reset();
    EXPECT_FALSE(ref);
    EXPECT_EQ(base.Get(), nullptr);
    try {
        // Reaching through an emptied Ref raises EmptyRef, whose text names the type, instead of
        // touching freed memory.
        ref->Hear(1);
        FAIL();
    } catch (const EmptyRef& error) {
        EXPECT_NE(std::string(error.what()).find("Listener"), std::string::npos);
    }
}

TEST(Action, DoesNothingOnceItsOwnerIsGone) {
    int calls = 0;
    auto owner = std::make_unique<Listener>();
    Action<> action{owner.get(), [&calls] { ++calls; }};
    action();
    owner.reset();
    action();
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(action);
}

TEST(Action, EqualsByOwnerAndFunction) {
    Listener a, b;
    EXPECT_EQ(Action<int>(&a, &Listener::Hear), Action<int>(&a, &Listener::Hear));
    EXPECT_NE(Action<int>(&a, &Listener::Hear), Action<int>(&b, &Listener::Hear));
    EXPECT_EQ(a.Lambda(), a.Lambda());
    EXPECT_NE(a.Lambda(), b.Lambda());
    auto with = [&](int more) { return Action<>{&a, [&a, more] { a.heard += more; }}; };
    EXPECT_NE(with(1), with(2));
    // Owner and lambda are the same in both; just the captured pointer differs, so equality has to
    // look at the captures too.
    auto count = [&](Listener* other) { return Action<>{&a, [other] { ++other->heard; }}; };
    EXPECT_EQ(count(&b), count(&b));
    EXPECT_NE(count(&a), count(&b));
}

TEST(Signal, MayChangeWhileItFires) {
    Signal<> signal;
    std::string order;
    Listener owner;
    Action<> second{&owner, [&] { order += "2"; }};
    signal.Add({&owner, [&] {
        order += "1";
        // The removed listener is skipped though its turn was still to come, the added one waits
        // for a later round, and the exception doesn't stop the third: hence "13".
        signal.Remove(second);
        signal.Add({&owner, [&] { order += "4"; }});
        throw std::runtime_error("one listener's trouble");
    }});
    signal.Add(second);
    signal.Add({&owner, [&] { order += "3"; }});
    signal();
    EXPECT_EQ(order, "13");
}

TEST(Session, EndsItsServicesInReverseOrderAndCanStartAgain) {
    static std::string order;
    struct First {
        ~First() { order += "first "; }
    };
    struct Second {
        // Asking for First here makes it the older service, so it ends last and ~Second can still
        // use it.
        Second() { Session::Get<First>(); }
        ~Second() {
            Session::Get<First>();
            order += "second ";
        }
    };
    for (int run = 0; run < 2; ++run) {
        order.clear();
        {
            Session session({.seed = 5});
            Session::Get<Second>();
            EXPECT_EQ(Session::Get<Random>().Range(3, 3), 3);
        }
        EXPECT_EQ(order, "second first ");
        EXPECT_FALSE(Session::IsRunning());
    }
}

}  // namespace
