/*
 * Runs the node helpers against a live scene in a session that the fixture opens for each test.
 * Finding and making go through the same calls, so the tests tell them apart by node address,
 * child count or name. Components are told apart by a base mark and a derived one.
 */
#include "toolkit/core/CorvaneObjectUtil.h"

#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "toolkit/core/Errors.h"

namespace toolkit {
namespace {

using namespace CorvaneObjectUtil;

struct Mark : Component {};
struct RedMark : Mark {};

class ObjectUtilTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
    // Must stay below the session, since members are built in order and the scene is looked up
    // through it.
    Node& layer = Session::Get<Scene>().On(Layer::center);
};

TEST_F(ObjectUtilTest, FindsOrMakesAChild) {
    Node& go = *layer.AddChild("go");
    // A turned, scaled and shifted parent shows whether a new child really starts at the parent's
    // origin.
    go.SetAngle(30), go.SetScale(2), go.SetPosition({200, 100});
    Node* first = go.AddChild("Panel");
    go.AddChild("Panel");
    EXPECT_EQ(&GetOrCreateChild(go, "Panel"), first);
    EXPECT_EQ(&GetOrCreateChild(go, "PANEL", true), first);
    // When case is ignored, a child that has to be made gets the name in lower case.
    EXPECT_EQ(GetOrCreateChild(go, "ÄPFEL", true).Name(), "äpfel");
    Node& made = GetOrCreateChild(go, "PANEL");
    EXPECT_EQ(made.Parent(), &go);
    EXPECT_LT(made.Position().Length(), 1e-3f);
    EXPECT_NEAR(made.World().xy, 0, 1e-5f);
    EXPECT_EQ(made.Scale(), (Vec2{1, 1}));
}

TEST_F(ObjectUtilTest, FindsOrMakesAPath) {
    Node& b = GetOrCreateHierarchy("Root/A/B");
    EXPECT_EQ(b.Parent()->Parent()->Parent(), &layer);
    EXPECT_EQ(&GetOrCreateHierarchy("/Root//A/B/"), &b);
    EXPECT_EQ(&GetOrCreateHierarchy("/Root/A/"), b.Parent());
    EXPECT_NE(&GetOrCreateHierarchy("B"), &b) << "a path begins at a root";
    size_t before = layer.ChildCount();
    // Slashes alone name no node, and nothing may be created before the error.
    EXPECT_THROW(GetOrCreateHierarchy("//"), IndexError);
    EXPECT_EQ(layer.ChildCount(), before);
}

TEST_F(ObjectUtilTest, MakesNamesUnique) {
    EXPECT_EQ(MakeObjectNameUnique("Cube"), "Cube");
    layer.AddChild("Cube"), layer.AddChild("Cube (1)");
    EXPECT_EQ(MakeObjectNameUnique("Cube"), "Cube (2)");
}

TEST_F(ObjectUtilTest, AddsAndRemovesComponents) {
    Ref<Node> go = layer.AddChild("go");
    Mark& mark = GetOrAddComponent<Mark>(*go);
    EXPECT_EQ(&GetOrAddComponent<Mark>(*go), &mark);
    go->Add<RedMark>(), go->Add<RedMark>();
    // Takes one of the two; the other and the plain mark remain.
    RemoveComponent<RedMark>(go);
    EXPECT_EQ(go->Components().size(), 2u);
    // Asking for the base type removes the derived component as well.
    RemoveComponents<Mark>(go);
    EXPECT_TRUE(go->Components().empty());
    // The first call empties the reference, and the second must accept that.
    Remove(go), Remove(go);
    EXPECT_FALSE(go);
    RemoveComponent<Mark>(go), RemoveComponents<Mark>(nullptr);
}

}  // namespace
}  // namespace toolkit
