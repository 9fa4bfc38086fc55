/*
 * Checks colliders in two ways: by asking them directly with Contains, Overlaps and Ray, and by
 * listening to the contacts that a session step reports. Direct questions must use the place,
 * angle and activity that a node has at that moment, without a step in between. Contacts are
 * worked out during the step, and Feeler writes them to a string in the order they arrive.
 */
#include "engine/touch/Collider.h"

#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"

struct Feeler : Component, CollisionHandler {
    std::string heard;
    void OnEnter(Collider& other) override { heard += "enter " + other.node->Name() + "; "; }
    void OnStay(Collider& other) override { heard += "stay; "; }
    void OnLeave(Collider& other) override { heard += "leave " + other.node->Name() + "; "; }
    FIELDS(Feeler)
};
COMPONENT(Feeler)

namespace {

class ColliderTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
    Node& layer = Session::Get<Scene>().On(Layer::center);

    template <class T>
    T* Add(const std::string& name, Vec2 at) {
        Node* node = layer.AddChild(name);
        node->SetPosition(at);
        return node->Add<T>();
    }
    // Joins the names in the order in which Ray returns them, so a test checks the order along
    // with the hits.
    std::string Met(Vec2 from, Vec2 direction, float length) {
        std::string names;
        for (Collider* collider : Collider::Ray(from, direction, length)) names += collider->node->Name() + " ";
        return names;
    }
};

TEST_F(ColliderTest, EachShapeKnowsItsPointsHoweverItIsTurned) {
    auto* box = Add<BoxCollider>("box", {500, 500});
    box->size = {200, 20};
    // At first the box reaches from 400 to 600 across and from 490 to 510 upwards; a turn by 90
    // degrees swaps the two.
    EXPECT_TRUE(box->Contains({590, 500}));
    EXPECT_FALSE(box->Contains({500, 590}));
    box->node->SetAngle(90);
    EXPECT_TRUE(box->Contains({500, 590}));
    // The offset turns with the node: 50 to the right becomes 50 upwards, so the box now reaches
    // up to 650.
    box->offset = {50, 0};
    EXPECT_TRUE(box->Contains({500, 640}));

    auto* circle = Add<CircleCollider>("circle", {500, 500});
    // These points are about 48.1 and 56.6 away from the middle, so the radius of a new circle
    // must lie between the two.
    EXPECT_TRUE(circle->Contains({534, 534}));
    EXPECT_FALSE(circle->Contains({540, 540}));

    auto* hook = Add<PolygonCollider>("hook", {0, 0});
    // A bar along the bottom, 20 high, and an upright at the right, 20 wide. The rest of the 100
    // by 100 square is hollow, which a test against the outer bounds would miss.
    hook->points = {{0, 0}, {100, 0}, {100, 100}, {80, 100}, {80, 20}, {0, 20}};
    EXPECT_TRUE(hook->Contains({90, 90}));
    EXPECT_FALSE(hook->Contains({40, 60}));
    auto* small = Add<BoxCollider>("small", {40, 60});
    small->size = {20, 20};
    EXPECT_FALSE(hook->Overlaps(*small)) << "it lies in the hollow";
    // Now 90 high around y = 60, the box reaches down to 15 and so into the bar, which ends at 20.
    small->size = {20, 90};
    EXPECT_TRUE(hook->Overlaps(*small));
}

TEST_F(ColliderTest, ARayMeetsTheNearestFirstAndTheOneItStartsIn) {
    auto* own = Add<BoxCollider>("own", {500, 500});
    Add<BoxCollider>("far", {900, 500});
    auto* near = Add<BoxCollider>("near", {700, 500});
    EXPECT_EQ(Met({500, 500}, {1, 0}, 400), "own near far ");
    // This ray ends at x = 649, just before the side of the near box.
    EXPECT_EQ(Met({500, 500}, {1, 0}, 149), "own ");
    EXPECT_EQ(Met({500, 500}, {0, 1}, 1000), "own ");
    near->node->SetActive(false);
    own->node->SetPosition({500, 900});
    // The direction need not have a length of one.
    EXPECT_EQ(Met({500, 500}, {5, 0}, 400), "far ") << "moved and hidden in this very frame";
}

TEST_F(ColliderTest, NobodyLeavesWhoHasNotEntered) {
    // Switches its own node off in the middle of the step, while contacts are still being
    // reported.
    struct Trap : Feeler {
        void OnEnter(Collider& other) override {
            Feeler::OnEnter(other);
            node->SetActive(false);
        }
    };
    Trap* trap = Add<BoxCollider>("trap", {100, 100})->node->Add<Trap>();
    Add<BoxCollider>("cat", {100, 100});
    Add<BoxCollider>("dog", {100, 100});
    session.Step();
    // The cat has entered and so gets its leave in the same step. The dog comes after the trap is
    // off and must appear in neither call.
    EXPECT_EQ(trap->heard, "enter cat; leave cat; ");
}

TEST_F(ColliderTest, ContactsEnterStayAndLeave) {
    auto* detective = Add<BoxCollider>("detective", {100, 100});
    Feeler* feeler = detective->node->Add<Feeler>();
    auto* door = Add<BoxCollider>("door", {500, 100});
    // Runs one step, then takes the text and leaves it empty, so each expectation covers exactly
    // one step.
    auto heard = [&] {
        session.Step();
        return std::exchange(feeler->heard, "");
    };
    EXPECT_EQ(heard(), "");
    detective->node->SetPosition({450, 100});
    EXPECT_EQ(heard(), "enter door; ");
    EXPECT_EQ(heard(), "stay; ");
    // Switching a collider off ends its contacts as moving it away does, and switching it on again
    // counts as a new entry, not as a stay.
    door->node->SetActive(false);
    EXPECT_EQ(heard(), "leave door; ");
    door->node->SetActive(true);
    EXPECT_EQ(heard(), "enter door; ");
    detective->node->SetPosition({100, 100});
    EXPECT_EQ(heard(), "leave door; ");
    detective->node->SetPosition({450, 100});
    EXPECT_EQ(heard(), "enter door; ");
    // The leave comes in the step after Destroy and still names the door, so its node has to be
    // readable until then.
    door->node->Destroy();
    EXPECT_EQ(heard(), "leave door; ");
}

}  // namespace
