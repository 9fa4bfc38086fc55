/*
 * Drives frames by hand, with a clock that moves only when a listener moves it, and reads from a
 * string of letters who was called in which frame. The first tests deal with singletons: when one
 * is made, shared, refused, or lost with its scene or session. The later ones deal with the order
 * of calls within a frame and with the time that periodic listeners share, where each step goes on
 * from the turn at which the step before it stopped.
 */
#include "toolkit/components/CallProvider.h"

#include "toolkit/Raises.h"

namespace toolkit {
namespace {

// A second kind of singleton.
struct Other : SingletonBehaviour<Other> {};

// The order of the members matters: `session` comes first because `scene` is fetched from it, and
// so it is also the last to go, after the listeners.
struct CallProviderTest : testing::Test {
    CallProviderTest() {
        Session::Get<Stopwatch::Time>().now = [this] { return now; };
    }
    Session session{{.testClock = true}};
    Scene& scene = Session::Get<Scene>();
    double now = 0;  // milliseconds

    struct Person : Object {
        CallProviderTest* test;
        char name;
        double lasts = 0;
        Person(CallProviderTest* test, char name) : test(test), name(name) {}
        void Call() {
            test->called += name;
            test->now += lasts;
            // The letter is noted before this, so a listener that fails still shows up in its
            // frame.
            if (lasts < 0) throw ArgumentError("lasts");
        }
        Action<> Listener() { return {this, &Person::Call}; }
    };
    Person a{this, 'a'}, b{this, 'b'}, c{this, 'c'};
    std::string called;

    // A frame ends in a space even if nobody was called: "a b " is two frames with one call each,
    // "  " two silent ones.
    std::string Frames(int count) {
        called.clear();
        for (int i = 0; i < count; ++i) session.Step(), called += ' ';
        return called;
    }
};

TEST_F(CallProviderTest, ThereIsOneOfEachKind) {
    CallProvider& provider = CallProvider::Instance();
    EXPECT_EQ(provider.node->Name(), "Singleton Container");
    EXPECT_EQ(Other::Instance().node, provider.node);

    std::string log;
    auto listener = [](const Log::Entry& entry, void* context) { *static_cast<std::string*>(context) += entry.message; };
    Log::Listen(listener, &log);
    Node* node = scene.On(Layer::top).AddChild();
    // The second instance is refused with a message, and after the next frame its Ref is empty,
    // while the node it was added to stays.
    Ref<CallProvider> second = node->Add<CallProvider>();
    Log::StopListening(listener, &log);
    EXPECT_EQ(log, "Singleton instance of toolkit::CallProvider already exists.");
    session.Step();
    EXPECT_TRUE(!second && node->IsHere() && node->Components().empty());
    EXPECT_EQ(&CallProvider::Instance(), &provider);

    scene.Clear();  // a new scene
    // With no instance in the new scene, one that is added by hand becomes the singleton, on its
    // own node instead of the container.
    Other* found = scene.On(Layer::top).AddChild()->Add<Other>();
    EXPECT_EQ(&Other::Instance(), found);
    EXPECT_NE(&CallProvider::Instance(), &provider);
}

TEST_F(CallProviderTest, NoneIsMadeAtTheEnd) {
    CallProvider& provider = CallProvider::Instance();
    EXPECT_TRUE(Other::CanAccessInstance());
    SingletonHelper::OnApplicationExit();
    // Quitting prevents the making of an instance, not the use of one that exists: the provider
    // was made above, Other was not.
    EXPECT_TRUE(CallProvider::CanAccessInstance() && !Other::CanAccessInstance());
    EXPECT_EQ(&CallProvider::Instance(), &provider);
    ExpectRaises<InvalidOperationError>([] { Other::Instance(); }, "",
                                        "Can't access the singleton instance after it has been destroyed and the application is quitting.");
    // Lifts the ban on new instances; without it the next line would throw.
    SingletonHelper::InitializeInEditor();
    Other::Instance().Destroy();
    // The container still holds the provider, so it isn't empty and stays. The same call removes
    // it once the provider is gone as well.
    SingletonHelper::RemoveEmptyContainers();
    EXPECT_TRUE(provider.node->IsHere());
    Ref<Node> container = provider.node;
    provider.Destroy();
    SingletonHelper::RemoveEmptyContainers();
    EXPECT_FALSE(container);
}

// Says good-bye when the session ends.
struct Polite : Component {
    void Destroyed() override { EXPECT_THROW(CallProvider::Instance(), InvalidOperationError); }
};
// The body only plants the component. The check runs in `Destroyed`, when the fixture lets go of
// its session after the body.
TEST_F(CallProviderTest, NoneIsMadeWhileTheSessionEnds) { scene.On(Layer::top).AddChild()->Add<Polite>(); }

struct Talker : SingletonBehaviour<Talker> {
    // Static, because it has to outlive both instances and the session.
    static inline std::string said;
    void OnComponentEnabled() override { said += "enabled ", SingletonBehaviour::OnComponentEnabled(); }
    void OnApplicationQuitting() override { said += "quitting ", SingletonBehaviour::OnApplicationQuitting(); }
    void OnComponentDestroyed() override { said += "destroyed ", SingletonBehaviour::OnComponentDestroyed(); }
};
TEST(SingletonBehaviour, KnowsTheEndOfASceneFromThatOfTheSession) {
    Talker::said = "";
    {
        Session session{{.testClock = true}};
        Talker::Instance();
        Session::Get<Scene>().Clear();
        Talker::Instance();
    }
    // Clearing the scene destroys the first instance without "quitting"; only the second one lives
    // to see the session end.
    EXPECT_EQ(Talker::said, "enabled destroyed enabled quitting destroyed ");
}

TEST_F(CallProviderTest, CallsInEveryFrame) {
    CallProvider::AddOnGuiListener(c.Listener());
    CallProvider::AddUpdateListener(b.Listener());
    CallProvider::AddFixedUpdateListener(a.Listener());
    // The order comes from the kind of callback, fixed update before update before GUI, not from
    // the order of adding, which is the reverse here.
    EXPECT_EQ(Frames(2), "abc abc ");
    CallProvider::RemoveUpdateListener(b.Listener());
    EXPECT_EQ(Frames(1), "ac ");
    scene.Clear();
    EXPECT_EQ(Frames(1), " ");
}

TEST_F(CallProviderTest, PeriodicListenersShareTheirTime) {
    // `a` is added twice but gets one turn per round, as the frames below show.
    for (Person* person : {&a, &b, &c, &a}) CallProvider::AddPeriodicUpdateListener(person->Listener());
    EXPECT_EQ(Frames(2), "  ");  // there is no time yet
    CallProvider::SetMaxPeriodicUpdateDuration(5);
    EXPECT_EQ(Frames(2), "abc abc ");
    a.lasts = b.lasts = c.lasts = 6;
    // A frame starts no further call once its 5 ms are used up, so one call of 6 ms fills it, and
    // the next frame goes on with the listener behind.
    EXPECT_EQ(Frames(4), "a b c a ");
    a.lasts = 2;
    // In the third frame `a` takes 2 ms, which leaves time for `b`; together they reach 8 ms, and
    // `c` has to wait.
    EXPECT_EQ(Frames(4), "b c ab c ");
    // The next is a. Who is removed before the next one doesn't make it lose its turn.
    EXPECT_EQ(Frames(1), "ab ");
    CallProvider::RemovePeriodicUpdateListener(a.Listener());
    EXPECT_EQ(Frames(1), "c ");
    EXPECT_EQ(Frames(1), "b ");
    CallProvider::RemovePeriodicUpdateListener(c.Listener());  // the next and the last
    EXPECT_EQ(Frames(2), "b b ");
    CallProvider::AddPeriodicUpdateListener(c.Listener());
    b.lasts = -1;
    // The exception of `b` neither leaves the frame nor costs `c` its call.
    EXPECT_EQ(Frames(2), "bc bc ");
    a.lasts = b.lasts = 6;
    CallProvider::AddPeriodicUpdateListener(a.Listener());
    EXPECT_EQ(Frames(1), "b ");
    CallProvider::RemovePeriodicUpdateListener(c.Listener());  // the next, with one behind it
    // The turn of the removed `c` passes to `a`, which moved up into its place, and then wraps
    // around to `b`.
    EXPECT_EQ(Frames(3), "a b a ");

    for (float value : {NAN, INFINITY})
        ExpectRaises<ArgumentError>(
            [&] { CallProvider::SetMaxPeriodicUpdateDuration(value); }, "value",
            "The maximum periodic update duration cannot be NaN or infinite. For unbounded updates, use the update callback instead of the periodic update callback.");
    EXPECT_EQ(CallProvider::MaxPeriodicUpdateDuration(), 5);
    CallProvider::SetMaxPeriodicUpdateDuration(-5);
    // Finite values that are too small are raised to this minimum, while the refused ones above
    // left the 5 as it was.
    EXPECT_EQ(CallProvider::MaxPeriodicUpdateDuration(), 0.0001f);
}

}  // namespace
}  // namespace toolkit
