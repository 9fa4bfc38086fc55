/*
 * Checks a graph of steps that pass items to their followers, first with numbers and then with
 * scene nodes. A start step produces items, workers change or count them, filters drop some, and
 * end steps collect what arrives. Being linked as a follower and being in the graph are separate:
 * a linked step receives items, but the graph runs just the steps added to it. Tests initialize
 * the graph, let it work within a time budget and look at the ends. The scene tests build a chain
 * behind one collector and read the names that come out.
 */
#include "toolkit/pipeline/PipelineGraph.h"

#include "engine/base/Log.h"
#include "toolkit/Ints.h"
#include "toolkit/Raises.h"
#include "toolkit/core/Stopwatch.h"
#include "toolkit/pipeline/SceneSteps.h"

namespace toolkit {
namespace {

// Yields 1 up to last. Initialize rewinds it, which lets the same graph run twice.
struct Numbers : PipelineStart<int> {
    int next = 1, last = 0;
    explicit Numbers(int last) : last(last) {}
    void Initialize() override { next = 1; }
    int GetNextItem() override { return next++; }
    bool HasItems() const override { return next <= last; }
};
struct Counter : PipelineItemWorker<int> {
    // Not reset between runs, so it adds up over repeated passes.
    int calls = 0;
    void WorkOnItem(int&) override { ++calls; }
};
struct Namer : PipelineItemFactory<int, std::string> {
    std::string GetItem(int item) override { return std::to_string(item); }
};
struct Sieve : PipelineFilter<int> {
    int divisor;
    explicit Sieve(int divisor) : divisor(divisor) {}
    bool Test(const int& item) override { return item % divisor == 0; }
};

struct PipelineTest : testing::Test {
    // Declared before the graph and the steps, so it is created before them and destroyed after
    // them.
    Session session{{.testClock = true}};
    PipelineGraph graph;
    PipelineGraph::Node starter;
    // Puts the step into the graph but links it to nothing; the caller does that. Arguments are
    // taken by value, so a step that needs a caller's variable gets a pointer.
    template <class Step, class... Args>
    std::shared_ptr<Step> Add(Args... args) {
        auto step = std::make_shared<Step>(std::move(args)...);
        graph.AddNode(step);
        return step;
    }
};

TEST_F(PipelineTest, HandsItemsOnInOrder) {
    auto numbers = Add<Numbers>(6);
    auto counter = Add<Counter>();
    auto sieve = Add<Sieve>(3);
    auto namer = Add<Namer>();
    auto all = Add<PipelineEnd<int>>(), thirds = Add<PipelineEnd<int>>();
    auto names = Add<PipelineEnd<std::string>>();
    auto idle = std::make_shared<Counter>();  // follows, but isn't in the graph
    // The repeated follower and the null are ignored, which leaves counter and idle.
    numbers->AddFollowupStep(counter), numbers->AddFollowupStep(counter), numbers->AddFollowupStep(nullptr), numbers->AddFollowupStep(idle);
    EXPECT_EQ(numbers->FollowupSteps().size(), 2u);
    counter->AddFollowupStep(all), counter->AddFollowupStep(sieve);
    sieve->AddFollowupStep(thirds), sieve->AddFollowupStep(namer);
    namer->AddFollowupStep(names);

    for (int i = 0; i < 2; ++i) {
        graph.Initialize();
        // A budget of zero or NaN does no work, but the call still reports that work is left.
        EXPECT_TRUE(graph.DoWork(0) && graph.DoWork(NAN));
        // In the second pass this shows that Initialize has emptied the ends.
        EXPECT_EQ(all->Collected(), Ints{});
        EXPECT_FALSE(graph.DoWork(1e9f));
        EXPECT_EQ(all->Collected(), (Ints{1, 2, 3, 4, 5, 6}));
        EXPECT_EQ(thirds->Collected(), (Ints{3, 6}));
        EXPECT_EQ(names->Collected(), (std::vector<std::string>{"3", "6"}));
    }
    EXPECT_EQ(counter->calls, 12);
    // The graph doesn't know this step, so its items are neither worked on nor cleared by
    // Initialize: 6 from each of the two passes.
    EXPECT_EQ(idle->WaitingItemCount(), 12);
}

TEST_F(PipelineTest, StopsWhenItsTimeIsUp) {
    double now = 0;
    // Time stands still unless the step moves it, so the result doesn't depend on the speed of the
    // machine.
    Session::Get<Stopwatch::Time>().now = [&] { return now; };
    struct Slow : Numbers {
        double& now;
        explicit Slow(double* now) : Numbers(10), now(*now) {}
        // Each item costs 2 units. With a budget of 5 the clock reads 2, 4, then 6, so three items
        // are done and next is 4.
        bool ProcessNextItem() override { return now += 2, Numbers::ProcessNextItem(); }
    };
    auto slow = Add<Slow>(&now);
    EXPECT_TRUE(graph.DoWork(5));
    EXPECT_EQ(slow->next, 4);
    graph.RemoveNode(slow);
    EXPECT_FALSE(graph.DoWork(5));
}

TEST_F(PipelineTest, StepsMayComeAndGoMeanwhile) {
    struct Starter : IPipelineNode {
        PipelineTest* test;
        explicit Starter(PipelineTest* test) : test(test) {}
        bool ProcessNextItem() override {
            // Drops the graph's hold and the fixture's while the step is still running, so the
            // graph must keep it alive until the call returns. The 20 steps added next make the
            // graph grow in the middle of its own pass.
            test->graph.RemoveNode(test->starter), test->starter.reset();
            for (int i = 0; i < 20; ++i) test->Add<Counter>();
            return true;
        }
    };
    starter = Add<Starter>(this);
    EXPECT_FALSE(graph.DoWork(1e9f));
}

// ---- scene steps ----
struct Red : Component {};
struct Blue : Component {};

struct SceneStepsTest : PipelineTest {
    Scene& scene = Session::Get<Scene>();
    // Two nodes lie in one layer, parent and child, and the third in another. Collected in order
    // they read "abc".
    Node& a = *scene.On(Layer::center).AddChild("a");
    Node& b = *a.AddChild("b");
    Node& c = *scene.On(Layer::top).AddChild("c");
    std::shared_ptr<SceneObjectCollector> collector = Add<SceneObjectCollector>();
    std::shared_ptr<PipelineEnd<Ref<Node>>> end = Add<PipelineEnd<Ref<Node>>>();

    // What comes out at the end of a line of steps.
    template <class... Step>
    std::string Names(std::shared_ptr<Step>... steps) {
        std::shared_ptr<PipelineBase<Ref<Node>>> last = collector;
        ((last->AddFollowupStep(steps), last = steps, graph.AddNode(steps)), ...);
        last->AddFollowupStep(end);
        graph.Initialize();
        EXPECT_FALSE(graph.DoWork(1e9f));
        // Just the end is detached. Steps of an earlier call stay linked behind the collector and
        // in the graph, so they run again in the next call of the same test.
        last->RemoveFollowupStep(end);
        std::string names;
        // A reference whose node is gone would show up as a dash.
        for (auto& node : end->Collected()) names += node ? node->Name() : "-";
        return names;
    }
};

TEST_F(SceneStepsTest, CollectsWhatIsActive) {
    EXPECT_EQ(collector->AmountLeft(), 0);
    a.AddChild("hidden")->SetActive(false);
    EXPECT_EQ(Names(), "abc");
    EXPECT_EQ(collector->AmountLeft(), 0);
}

TEST_F(SceneStepsTest, SortsByComponent) {
    a.Add<Red>(), c.Add<Blue>();
    EXPECT_EQ(Names(std::make_shared<FilterByComponent<Red>>()), "a");
}
TEST_F(SceneStepsTest, JoinsFilters) {
    a.Add<Red>(), c.Add<Blue>();
    using Filter = FilterByAnyComponents;
    // Joined filters pass a node that has one of the components named in them, so a comes through
    // with Red and c with Blue.
    EXPECT_EQ(Names(std::make_shared<Filter>(Filter::Join({Filter::Of<Red>(), Filter::Of<Red, Blue>()}))), "ac");
}
TEST_F(SceneStepsTest, AddsAndRemovesComponents) {
    b.Add<Red>();
    EXPECT_EQ(Names(std::make_shared<AddComponent<Red>>(), std::make_shared<RemoveComponents<Blue>>()), "abc");
    // b now has two Red components, since adding doesn't skip nodes that have one, and a has one:
    // 2 * 10 + 1.
    EXPECT_EQ(b.Components().size() * 10 + a.Components().size(), 21u);
    // A filter without components lets nothing through, so the result is empty although the nodes
    // were worked on.
    EXPECT_EQ(Names(std::make_shared<RemoveComponents<Red>>(), std::make_shared<FilterByAnyComponents>()), "");
    EXPECT_TRUE(b.Components().empty());
}

// Nodes that go while they wait do no harm.
TEST_F(SceneStepsTest, SurvivesDestroyedNodes) {
    auto layer = std::make_shared<SetLayer>("top");
    auto collider = std::make_shared<AddCollider>();
    auto material = std::make_shared<SetMaterial>(std::vector<std::string>{"no such material"});
    auto add = std::make_shared<AddComponent<Red>>();
    for (auto& step : std::vector<std::shared_ptr<SceneObjectWorker>>{layer, collider, material, add}) {
        step->Initialize();
        Node* doomed = a.AddChild();
        // The node is destroyed after it was queued, and the session step lets that take effect
        // before the worker reaches it. The worker must still report the item as processed.
        step->AddItem(doomed);
        doomed->Destroy();
        session.Step();
        EXPECT_TRUE(step->ProcessNextItem());
    }
}

// Whatever is marked stays with its parent, also when only the child is.
TEST_F(SceneStepsTest, ChangesTheLayer) {
    b.Add<Red>();
    EXPECT_EQ(Names(std::make_shared<SetLayer>(1)), "abc");
    // A layer can be given by number or by name. The filter lets b alone through, so b changes its
    // layer while its parent a keeps its own.
    EXPECT_EQ(Names(std::make_shared<FilterByComponent<Red>>(), std::make_shared<SetLayer>("overlay")), "b");
    EXPECT_TRUE(a.Get<BodyLayer>()->layer == Layer::center && b.Get<BodyLayer>()->layer == Layer::overlay);
    EXPECT_TRUE(b.Parent() == &a && c.Parent() == &scene.On(Layer::top));
    // Layers are looked up in Initialize, so a bad number or name fails before an item is handled.
    ExpectRaises<ArgumentError>([] { SetLayer(4).Initialize(); }, "", "The layer name cannot be null or empty.");
    ExpectRaises<ArgumentError>([] { SetLayer("cellar").Initialize(); }, "", "There is no layer with the given layer name.");
}

TEST_F(SceneStepsTest, FitsColliders) {
    auto mesh = std::make_shared<Mesh>();
    // The three bits of i choose the corner: i = 5 sets the first and third and gives (2, 0, 6).
    for (int i = 0; i < 8; ++i) mesh->vertices.Add({i & 1 ? 2.0f : 0.0f, i & 2 ? 4.0f : 0.0f, i & 4 ? 6.0f : 0.0f});
    mesh->subMeshes[0] = {0, 2, 1, 1, 2, 3, 4, 5, 7, 4, 7, 6, 0, 1, 4, 1, 5, 4, 2, 6, 7, 2, 7, 3, 0, 4, 2, 2, 4, 6, 1, 3, 7, 1, 7, 5};
    auto pyramid = std::make_shared<Mesh>();
    pyramid->vertices = {{0, 0, 0}, {1, 0, 0}, {0, 1, 0}, {0, 0, 1}};
    pyramid->subMeshes[0] = {0, 2, 1, 0, 1, 3, 0, 3, 2, 1, 2, 3};
    a.Add<MeshFilter>()->sharedMesh = mesh;
    // Both old colliders must go: a box mesh gets one fitted BoxCollider, and the MeshCollider is
    // gone afterwards.
    a.Add<BoxCollider>(), a.Add<MeshCollider>();
    b.Add<MeshFilter>()->sharedMesh = pyramid;
    // c has a collider but no mesh filter. It loses the old collider, gets none in return and
    // causes the message checked below.
    c.Add<MeshCollider>();
    std::string log;
    // The listener captures nothing and gets the string through the context pointer. It must be
    // removed before the string goes out of scope.
    auto listener = [](const Log::Entry& entry, void* context) { *static_cast<std::string*>(context) += entry.message; };
    Log::Listen(listener, &log);
    EXPECT_EQ(Names(std::make_shared<AddCollider>()), "abc");
    Log::StopListening(listener, &log);
    // The whole text is compared, so a and b must not have logged anything.
    EXPECT_EQ(log, "Item has no mesh filter, can't generate a collider without mesh.");
    auto* box = a.Get<BoxCollider>();
    ASSERT_TRUE(box && !a.Get<MeshCollider>());
    EXPECT_EQ(box->center, (Vec3{1, 2, 3}));
    EXPECT_EQ(box->size, (Vec3{2, 4, 6}));
    EXPECT_TRUE(b.Get<MeshCollider>()->convex);
    EXPECT_FALSE(c.Get<Collider>());
}

TEST_F(SceneStepsTest, SetsMaterials) {
    auto* renderer = b.Add<MeshRenderer>();
    auto material = std::make_shared<const Material>();
    // a and c have no renderer and still pass through unharmed.
    EXPECT_EQ(Names(std::make_shared<SetMaterial>(std::vector{material, material})), "abc");
    EXPECT_EQ(renderer->sharedMaterials, (std::vector{material, material}));
    EXPECT_EQ(Names(std::make_shared<SetMaterial>(std::vector<std::string>{"no such material"})), "abc");
    // The list is replaced as a whole: two materials become one entry, which is null because the
    // name isn't found.
    EXPECT_EQ(renderer->sharedMaterials, (std::vector<std::shared_ptr<const Material>>{nullptr}));
}

}  // namespace
}  // namespace toolkit
