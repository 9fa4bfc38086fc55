/*
 * Checks that added and removed listeners are taken over at the start of the next Invoke, so that
 * a listener may change the list while it is being called. Clear is the exception and works at
 * once. Each Person adds its letter to a shared string and may then run `then`, which is how the
 * tests interfere in the middle of a round.
 */
#include "toolkit/core/CallController.h"

#include "toolkit/Raises.h"

namespace toolkit {
namespace {

struct CallControllerTest : testing::Test {
    struct Person : Object {
        std::string* called;
        char name;
        std::function<void()> then;
        Person(std::string* called, char name) : called(called), name(name) {}
        void Call() {
            *called += name;
            if (then) then();
        }
        Action<> Listener() { return {this, &Person::Call}; }
    };

    std::string called;
    CallController<> controller;
    Person a{&called, 'a'}, b{&called, 'b'}, c{&called, 'c'};

    std::string Invoke() {
        called.clear();
        controller.Invoke();
        return called;
    }
};

TEST_F(CallControllerTest, ChangesAtTheNextInvoke) {
    controller += a.Listener();
    EXPECT_TRUE(controller.Count() == 1 && controller.ContainsListener(a.Listener()));
    controller -= a.Listener();
    // Count includes changes still to be made: the removal takes back the waiting addition and
    // counts as minus one itself, until Invoke settles it at 0.
    EXPECT_EQ(controller.Count(), -1);
    EXPECT_EQ(Invoke(), "");
    EXPECT_EQ(controller.Count(), 0);

    for (Person* person : {&a, &b, &a, &c}) controller.AddListener(person->Listener());
    EXPECT_EQ(Invoke(), "abc");
    controller.AddListener(b.Listener());
    // The second `b` counts until Invoke finds that it is a duplicate: 3 + 1 = 4.
    EXPECT_EQ(controller.Count(), 4);
    controller.RemoveListener(a.Listener());
    EXPECT_FALSE(controller.ContainsListener(a.Listener()));
    // The last listener, `c`, moves into the gap that `a` leaves, so removal changes the order.
    EXPECT_EQ(Invoke(), "cb");
    EXPECT_EQ(controller.Count(), 2);
}

TEST_F(CallControllerTest, MayChangeWhileItCalls) {
    for (Person* person : {&a, &b, &c}) controller.AddListener(person->Listener());
    a.then = [&] { controller.RemoveListener(a.Listener()), controller.RemoveListener(c.Listener()); };
    EXPECT_EQ(Invoke(), "abc");
    EXPECT_EQ(Invoke(), "b");
    b.then = [&] { controller.AddListener(a.Listener()), controller.Clear(); };
    controller.AddListener(c.Listener());
    // `c` joins at the start of this round, but Clear ends it before its turn and also discards
    // the waiting `a`.
    EXPECT_EQ(Invoke(), "b");
    EXPECT_EQ(Invoke(), "");
}

TEST_F(CallControllerTest, ListenersMayFailOrBeGone) {
    auto guest = std::make_unique<Person>(&called, 'g');
    for (Person* person : {&a, guest.get(), &b}) controller.AddListener(person->Listener());
    a.then = [] { throw ArgumentError("a"); };
    EXPECT_THROW(controller.Invoke(), ArgumentError);
    // The guest goes just before its turn. It is skipped in this round and no longer counted
    // afterwards.
    a.then = [&] { guest.reset(); };
    EXPECT_EQ(Invoke(), "ab");
    EXPECT_EQ(Invoke(), "ab");
    EXPECT_EQ(controller.Count(), 2);
    ExpectRaises<NullArgumentError>([&] { controller.AddListener(nullptr); }, "listener");
    ExpectRaises<NullArgumentError>([&] { controller.RemoveListener(nullptr); }, "listener");
    EXPECT_FALSE(controller.ContainsListener(nullptr));
}

TEST(CallControllerWithAValue, PassesItOn) {
    // Static, because a lambda turned into a plain function pointer by the + can't capture
    // anything.
    static int sum;
    sum = 0;
    CallController<int> controller;
    controller += +[](int value) { sum += value; };
    controller.Invoke(3);
    EXPECT_EQ(sum, 3);
}

}  // namespace
}  // namespace toolkit
