/*
 * Builds node trees in a real Session with a test clock and checks hooks, geometry, searching,
 * copying and layout. Hooks write into one shared string, which Told() reads and empties, so each
 * expectation covers only what happened since the last one. Some effects are checked right after
 * the call that causes them and others only after session.Step(), and where a test steps is part
 * of what it checks. The last test applies random changes, also from inside hooks, and checks the
 * rules that must hold throughout.
 */
#include <gtest/gtest.h>

#include <functional>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/scene/LayoutGroup.h"
#include "engine/scene/Scene.h"

namespace {

std::string story;  // what the hooks told, in order

// A Teller without a name writes ".woken ", one named "t" writes "t.woken ". The name is listed in
// FIELDS, so a clone has it too.
struct Teller : Component {
    std::string name;
    void Tell(const char* what) { story += name + "." + what + " "; }
    void Woken() override { Tell("woken"); }
    void Started() override { Tell("started"); }
    void EachFrame() override { Tell("frame"); }
    void Enabled() override { Tell("on"); }
    void Disabled() override { Tell("off"); }
    void Destroyed() override { Tell("destroyed"); }
    FIELDS(Teller, name)
};

struct Link {
    Ref<Node> to;
    FIELDS(Link, to)
};

// Holds a reference in three ways: directly, in a list, and inside a shared record. Cloning has to
// redirect each of them.
struct Pointer : Component {
    Ref<Node> target;
    std::vector<Ref<Teller>> tellers;
    std::shared_ptr<Link> link;
    FIELDS(Pointer, target, tellers, link)
};

class SceneTest : public testing::Test {
protected:
    void SetUp() override { story.clear(); }
    std::string Told() { return std::exchange(story, ""); }

    Session session{{.testClock = true}};
    // Comes from the session, so it must be declared after it; members are initialised in order of
    // declaration.
    Scene& scene = Session::Get<Scene>();
    Node& top = scene.On(Layer::top);
};

void ExpectNear(Vec2 a, Vec2 b) {
    EXPECT_NEAR(a.x, b.x, 0.01);
    EXPECT_NEAR(a.y, b.y, 0.01);
}

TEST_F(SceneTest, HooksRunInOrderAndStopWithActivity) {
    Node* node = top.AddChild("node");
    node->Add<Teller>();
    // Woken and Enabled run inside Add, while Started waits for the next step and comes just
    // before the first frame.
    EXPECT_EQ(Told(), ".woken .on ");
    session.Step();
    EXPECT_EQ(Told(), ".started .frame ");
    node->SetActive(false);
    session.Step();
    EXPECT_EQ(Told(), ".off ");
    top.SetActive(false);
    node->SetActive(true);
    // The node's own switch is on again, but its parent is off, so no hook runs until the parent
    // returns. Then Enabled runs again and Started doesn't.
    EXPECT_EQ(Told(), "");
    top.SetActive(true);
    session.Step();
    EXPECT_EQ(Told(), ".on .frame ");
    node->Destroy();
    // Destroy calls both hooks at once, without waiting for a step, and Disabled comes before
    // Destroyed.
    EXPECT_EQ(Told(), ".off .destroyed ");
    session.Step();
    EXPECT_EQ(Told(), "");
}

TEST_F(SceneTest, AHandlerMayDestroyTheNodeItRunsOn) {
    struct Suicide : Component {
        int value = 7;
        void EachFrame() override {
            node->Parent()->DestroyChildren();
            value = 8;  // the memory is still there until the end of the frame
        }
    };
    Node* parent = top.AddChild();
    // The first one to run destroys both nodes, its own included. By the end of the step the
    // references must read as empty and the parent must have no children.
    Ref<Suicide> first = parent->AddChild()->Add<Suicide>(), second = parent->AddChild()->Add<Suicide>();
    session.Step();
    EXPECT_FALSE(first || second);
    EXPECT_EQ(parent->ChildCount(), 0u);
}

// Leaves as soon as it is enabled.
struct Guest : Component {
    void Enabled() override { Destroy(); }
};

// Guests remove themselves while the node is going through its components to enable them. A walk
// that lost its place would pass over the component after a removed one. The last Guest is
// disabled, so its Enabled doesn't run and it stays.
TEST_F(SceneTest, AComponentThatLeavesHidesNoOther) {
    Node* node = top.AddChild();
    node->SetActive(false);
    node->Add<Guest>();
    node->Add<Guest>();
    Component* last = node->Add<Guest>();
    last->SetEnabled(false);
    Component* other = node->Add<Component>();
    node->SetActive(true);
    EXPECT_TRUE(other->IsWorking());
    EXPECT_TRUE(last->IsHere() && !last->IsWorking());
}

TEST_F(SceneTest, WhatAFrameMakesIsStartedInItAndRunsFromTheNext) {
    struct Maker : Component {
        void EachFrame() override {
            // Makes one child only, so the second step shows that child's first frame and nothing
            // new.
            if (node->ChildCount() == 0) node->AddChild()->Add<Teller>();
        }
    };
    top.AddChild()->Add<Maker>();
    session.Step();
    EXPECT_EQ(Told(), ".woken .on .started ");
    session.Step();
    EXPECT_EQ(Told(), ".frame ");
}

TEST_F(SceneTest, PlacesConvertExactlyUnderScaledMirroredAndStretchedParents) {
    Node* parent = top.AddChild("parent");
    parent->SetAnchors({0, 0}, {1, 0.5f});
    parent->SetOffsets({10, 20}, {-30, -40});
    // The anchors span the full width and half the height of the layer, which is 1080 by 1920:
    // 1080 - 10 - 30 = 1040 and 960 - 20 - 40 = 900.
    ExpectNear(parent->Size(), {1040, 900});
    parent->SetPivot({0.25f, 1});
    parent->SetScale({-2, 0.5f});
    // Half a turn about y mirrors x once more, on top of the negative x scale, so the conversions
    // below have to combine both.
    parent->SetAngles({0, 180, 30});
    Node* child = parent->AddChild("child");
    child->SetAnchors({1, 1}, {1, 1});
    child->SetPivot({0, 0});

    child->SetPosition({123, 456});
    ExpectNear(child->Position(), {123, 456});
    Vec2 anchored = child->AnchoredPosition();
    // Writing back the value just read must change nothing; a mismatch between the two conversions
    // would shift the anchored position.
    child->SetLocalPosition(child->LocalPosition());
    ExpectNear(child->AnchoredPosition(), anchored);
    ExpectNear(child->FromWorld(child->ToWorld({5, 6})), {5, 6});
    child->SetAngle(-10);
    // Angles are read back as zero or more and below 360, so -10 becomes 350.
    EXPECT_FLOAT_EQ(child->Angle(), 350);
}

TEST_F(SceneTest, ReparentingKeepsThePlaceOnScreenOrTheLocalValues) {
    Random& random = Session::Get<Random>();
    for (int i = 0; i < 200; ++i) {
        Node *a = top.AddChild(), *b = top.AddChild();
        for (Node* parent : {a, b}) {
            // Both axes get the same size and differ only in sign. Unequal sizes under a turned
            // child would shear it, and no scale and angle could then express its place under
            // another parent.
            float scale = random.Range(0.5f, 2.0f);
            parent->SetScale({random.Range(0, 2) ? scale : -scale, scale});
            parent->SetAngle(random.Range(0.0f, 360.0f));
            parent->SetPosition({random.Range(0.0f, 1000.0f), random.Range(0.0f, 1000.0f)});
        }
        Node* child = a->AddChild();
        child->SetScale({random.Range(0, 2) ? 1.5f : -1.5f, 1.5f});
        child->SetAngle(random.Range(0.0f, 360.0f));
        child->SetAnchoredPosition({30, 40});
        // A point away from the middle also moves when the angle, scale or mirroring is wrong,
        // which the position alone wouldn't show.
        Vec2 corner = child->ToWorld({50, 20});
        child->SetParent(b);
        ExpectNear(child->ToWorld({50, 20}), corner);
        child->SetParent(a, Node::Keep::LocalValues);
        EXPECT_EQ(child->Parent(), a);
    }
}

// The same picture can be written in several ways: half a turn about y looks like an x scale of
// -1, and a scale of {-1, -1} looks like a turn by 180. Reparenting must keep the way that was
// used, not just the picture.
TEST_F(SceneTest, ReparentingLeavesAMirrorAsItWasMade) {
    Node *large = top.AddChild(), *flat = top.AddChild();
    large->SetScale(2);
    flat->SetScale(0);
    struct Case {
        Vec3 angles;
        Vec2 scale;
    };
    for (auto [angles, scale] : {Case{{0, 180, 0}, {1, 1}}, {{180, 0, 30}, {1, 1}}, {{}, {-1, 1}}, {{}, {1, -1}}, {{}, {-1, -1}}}) {
        Node* guest = top.AddChild();
        guest->SetAngles(angles);
        guest->SetScale(scale);
        guest->SetParent(large);
        ExpectNear(guest->Scale(), scale / 2);
        ExpectNear({guest->Angles().x, guest->Angles().y}, {angles.x, angles.y});
        // Compares around the circle, so 359.999 counts as close to 0.
        EXPECT_NEAR(std::remainder(guest->Angle() - angles.z, 360), 0, 0.01);
        // Under a scale of 0 no local scale can keep the size on screen, and dividing by it would
        // give no usable number, so the old local scale has to stay.
        guest->SetParent(flat);
        ExpectNear(guest->Scale(), scale / 2);  // it is there again when its parent has grown
    }
}

TEST_F(SceneTest, AnAngleOnTheCanvasHoldsWhateverTheParentDoes) {
    Node* beam = top.AddChild();
    Node* pan = beam->AddChild();
    beam->SetAngle(30);
    pan->SetWorldAngle(0);
    EXPECT_NEAR(pan->Angle(), 330, 0.01);
    beam->SetScale({-2, 2});
    // Under a mirror the angles don't simply add up: a local angle a shows as 30 + 180 - a, so 90
    // on the canvas needs 120 and not 60.
    pan->SetWorldAngle(90);
    EXPECT_NEAR(pan->WorldAngle(), 90, 0.01);
    // The x axis points straight up and has length 2 from the parent's scale.
    ExpectNear(pan->ToWorld({1, 0}) - pan->Position(), {0, 2});
}

TEST_F(SceneTest, AHiddenNamesakeHidesNoNode) {
    top.AddChild("door")->SetActive(false);
    Node* open = top.AddChild("room")->AddChild("door");
    open->SetTag("Scene");
    // The inactive "door" comes first in the tree, yet the search must go on to the active one
    // inside the room.
    for (Node* found : {scene.Find("door"), scene.Find("room/door"), scene.FindTagged("Scene")}) EXPECT_EQ(found, open);
    EXPECT_FALSE(scene.Find("window"));
}

TEST_F(SceneTest, CopiesAreDeepAndPointInsideThemselves) {
    Node* original = top.AddChild("original");
    Node* inner = original->AddChild("inner");
    Teller* teller = inner->Add<Teller>();
    teller->name = "t";
    Pointer* pointer = original->Add<Pointer>();
    pointer->target = inner;
    pointer->tellers = {teller, nullptr};
    pointer->link = std::make_shared<Link>(Link{inner});
    // Throws away what Add has told, so that only the hooks of the copy are seen next.
    Told();

    Node* copy = original->Clone(&top);
    // The name is already "t" when Woken runs, so fields are copied before the hooks of the copy
    // are called.
    EXPECT_EQ(Told(), "t.woken t.on ");
    Pointer* copied = copy->Get<Pointer>();
    EXPECT_EQ(copied->target.Get(), copy->Child("inner"));
    EXPECT_EQ(copied->tellers[0].Get(), copy->Child("inner")->Get<Teller>());
    EXPECT_FALSE(copied->tellers[1]);
    EXPECT_EQ(copied->link->to.Get(), copy->Child("inner"));
    // The shared record has been copied as well; if both trees used one Link, redirecting it would
    // have changed the original.
    EXPECT_EQ(pointer->link->to.Get(), inner);

    copied->target = original;  // outside the copied tree: stays as it is
    EXPECT_EQ(copy->Clone(&top)->Get<Pointer>()->target.Get(), original);
}

TEST_F(SceneTest, ErrorsEndOneHookOnly) {
    struct Thrower : Component {
        void Woken() override { throw std::runtime_error("woken"); }
        void EachFrame() override { throw std::runtime_error("frame"); }
    };
    // Goes in before the Teller, so that its errors come first in both the waking and the frame,
    // and would keep the Teller from running if they spread.
    top.AddChild()->Add<Thrower>();
    top.AddChild()->Add<Teller>();
    Told();
    session.Step();
    EXPECT_EQ(Told(), ".started .frame ");
}

TEST_F(SceneTest, LayoutIsRightWithinTheSameCall) {
    Node* list = top.AddChild("list");
    list->SetPivot({0.5f, 1});
    VerticalGroup* group = list->Add<VerticalGroup>();
    // The last two numbers are the space above and below, as the sums show: 20 on top and 30 at
    // the bottom.
    group->padding = {10, 10, 20, 30};
    group->spacing = 5;
    group->fitHeight = true;
    list->SetWidth(300);
    for (int i = 0; i < 3; ++i) list->AddChild("row" + std::to_string(i))->SetSize({200, 40});
    EXPECT_EQ(list->Height(), 20 + 3 * 40 + 2 * 5 + 30);
    // Positions are those of the row's middle, measured from the top left with y upwards: x = 10 +
    // 200 / 2, and y passes the top padding, one row with its spacing (45) and half a row.
    EXPECT_EQ(list->Child(1)->AnchoredPosition(), (Vec2{110, -20 - 45 - 20}));

    // An inactive row takes neither room nor spacing, and a scaled one counts with its scaled
    // height, 40 * 0.5 = 20.
    list->Child(0)->SetActive(false);
    list->Child(1)->SetScale(0.5f);
    EXPECT_EQ(list->Height(), 20 + 20 + 5 + 40 + 30);
    EXPECT_EQ(list->Child(2)->AnchoredPosition().y, -20 - 20 - 5 - 20);

    // A row inside the list grows with its own content.
    Node* row = list->AddChild("inner");
    HorizontalGroup* inner = row->Add<HorizontalGroup>();
    inner->fitWidth = inner->fitHeight = true;
    row->AddChild()->SetSize({60, 100});
    EXPECT_EQ(list->Height(), 20 + 20 + 5 + 40 + 5 + 100 + 30);
    row->Child(size_t(0))->SetHeight(150);
    // The change climbs two groups within the call: the inner row fits its child, then the list
    // fits the row.
    EXPECT_EQ(list->Height(), 20 + 20 + 5 + 40 + 5 + 150 + 30);

    list->DestroyChildren();
    // Without rows only the padding is left, 20 + 30, with no spacing.
    EXPECT_EQ(list->Height(), 50);
}

TEST_F(SceneTest, AGridWrapsByItsWidth) {
    Node* node = top.AddChild();
    node->SetSize({1000, 100});
    GridGroup* grid = node->Add<GridGroup>();
    grid->cell = {228.5f, 200};
    grid->gap = {20, 10};
    grid->fitHeight = true;
    for (int i = 0; i < 5; ++i) node->AddChild();
    // Four columns need 4 * 228.5 + 3 * 20 = 974 of the 1000, a fifth would need 1222.5. Five
    // children thus make two rows: 2 * 200 + 10 = 410.
    EXPECT_EQ(node->Height(), 410);
    ExpectNear(node->Child(4)->AnchoredPosition(), {114.25f, -310});
    grid->fromRight = true;
    // Setting the field alone isn't followed by a new layout here, so it is asked for. The columns
    // are then mirrored within the 974 they fill, not within the full 1000, hence the three column
    // steps of 248.5.
    grid->Rebuild();
    ExpectNear(node->Child(4)->AnchoredPosition(), {114.25f + 3 * 248.5f, -310});
    node->SetWidth(400);
    // Two columns would need 477, so a width of 400 leaves one column with five rows.
    EXPECT_EQ(node->Height(), 5 * 200 + 4 * 10);
    Vec2 place = node->Child(4)->Position();
    node->Child(4)->SetScale(0.3f);
    // Unlike a row in a list, a grid child has a fixed cell, so its scale moves nothing.
    ExpectNear(node->Child(4)->Position(), place);
}

TEST_F(SceneTest, ARowFromTheRightIsTheOneFromTheLeftInAMirror) {
    Node* row = top.AddChild();
    row->SetSize({400, 100});
    auto* group = row->Add<HorizontalGroup>();
    group->spacing = 10;
    group->fromRight = true;
    Node *first = row->AddChild(), *second = row->AddChild();
    first->SetSize({60, 100});
    second->SetSize({100, 100});
    // Middles again, counted from the right edge: 400 - 30 = 370, then 400 - 60 - 10 - 50 = 280.
    ExpectNear(first->AnchoredPosition(), {370, -50});
    ExpectNear(second->AnchoredPosition(), {280, -50});
}

TEST_F(SceneTest, AGroupThatIsSwitchedOffLetsAChildSlideAway) {
    Node* row = top.AddChild();
    auto* group = row->Add<HorizontalGroup>();
    Node *first = row->AddChild(), *second = row->AddChild();
    Vec2 home = first->Position(), beside = second->Position();
    group->SetEnabled(false);
    first->SetPosition({5, 5});
    first->SetScale(0.5f);
    ExpectNear(first->Position(), {5, 5});
    first->Destroy();
    ExpectNear(second->Position(), beside);
    group->SetEnabled(true);
    // Both children have the same default size, so with the first one gone the second lands
    // exactly where the first had been.
    ExpectNear(second->Position(), home);
}

TEST_F(SceneTest, WhatScalesInPlacePushesNoNeighbour) {
    Node* row = top.AddChild();
    row->Add<HorizontalGroup>();
    Node *pressed = row->AddChild(), *other = row->AddChild();
    Vec2 own = pressed->Position(), beside = other->Position();
    pressed->ScaleInPlace();
    pressed->SetScale(0.8f);
    // Adding a child makes the group lay out again, which would bring out any effect of the
    // smaller scale.
    row->AddChild();
    ExpectNear(pressed->Position(), own);
    ExpectNear(other->Position(), beside);
}

// Its hooks do to the tree whatever comes to them.
struct Meddler : Component {
    static inline std::function<void()> meddle;
    // Each hook checks and changes this state before it meddles, because meddling can call further
    // hooks on the same component. A clone must begin as made again, or its Woken would fail.
    enum { made, woken, ended } life = made;
    bool works = false;

    void Woken() override {
        EXPECT_EQ(std::exchange(life, woken), made);
        meddle();
    }
    void Enabled() override {
        EXPECT_EQ(life, woken);
        EXPECT_FALSE(std::exchange(works, true));
        meddle();
    }
    void EachFrame() override {
        EXPECT_TRUE(works);
        meddle();
    }
    void Disabled() override {
        EXPECT_TRUE(std::exchange(works, false));
        meddle();
    }
    void Destroyed() override {
        EXPECT_FALSE(works);
        EXPECT_EQ(std::exchange(life, ended), woken);
        meddle();
    }
    FIELDS(Meddler)
};

TEST_F(SceneTest, RandomTreesSurviveRandomTreatmentAlsoFromInsideTheirHooks) {
    Random& random = Session::Get<Random>();
    std::vector<Ref<Node>> nodes;
    auto treat = [&] {
        std::erase_if(nodes, [](auto& node) { return !node; });
        if (nodes.size() < 5) nodes.push_back(top.AddChild());
        // Copies, not references into the list: a hook called further down can run treat again,
        // which changes the list, and can destroy either node.
        Ref<Node> node = nodes[random.Range(0, int(nodes.size()))], other = nodes[random.Range(0, int(nodes.size()))];
        // Cloning could multiply the tree without end, so growth stops while 100 or more nodes are
        // tracked.
        bool few = nodes.size() < 100;
        switch (random.Range(0, 10)) {
            case 0:
            case 1:
                if (few) nodes.push_back(node->AddChild());
                break;
            case 2:
                if (random.Range(0, 3) == 0) node->Destroy();
                break;
            case 3:
            case 4: node->SetActive(!node->IsActive()); break;
            case 5:
                // A node may not be put beneath its own descendant, as that would close a circle.
                if (!other->IsBelow(node.Get())) node->SetParent(other.Get());
                break;
            case 6:
                if (node->Components().size() < 4) node->Add<Meddler>();
                break;
            case 7:
                if (!node->Components().empty()) node->Components()[0]->Destroy();
                break;
            case 8:
                if (few && !other->IsBelow(node.Get())) nodes.push_back(node->Clone(other.Get()));
                break;
            case 9: node->GetOrAdd<VerticalGroup>()->fitHeight = true; break;
        }
    };
    int depth = 0;
    Meddler::meddle = [&] {
        // One hook call in four changes the tree, and at most three levels deep, so that hooks
        // setting off hooks come to an end.
        if (depth >= 3 || random.Range(0, 4) > 0) return;
        ++depth;
        treat();
        --depth;
    };
    for (int i = 0; i < 5000; ++i) {
        treat();
        if (i % 10) continue;
        for (Component* component : top.AllInTree<Component>())
            EXPECT_EQ(component->IsWorking(), component->IsEnabled() && component->node->IsActiveInTree());
        session.Step();
    }
    // The old function refers to locals of this test, while the session ends after them and may
    // still call hooks on the components that are left.
    Meddler::meddle = [] {};
}

}  // namespace
