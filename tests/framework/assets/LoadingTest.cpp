/*
 * Checks the loading of assets by address, both in queued passes and at once, and the effects that
 * are lent out from a pool. Requests are queued with AddressablesUtils, start with LoadingInvoke
 * and report to a Waiting object while frames pass. Assets and copies belong to a ResourcesType,
 * and letting go of that type ends them together. The later tests take coins and energy effects
 * from CommonResourcesManager, let them fly and check that the same objects are handed out again.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include "engine/scene/Scene.h"
#include "framework/assets/APEffect.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/assets/CoinEffect.h"
#include "framework/assets/CommonResourcesManager.h"
#include "framework/assets/ResourcesUtils.h"
#include "framework/panels/CurvesManager.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/Eventually.h"
#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"

namespace {

// Counts the calls at the end of a pass and keeps what each load brought, with "missing" for a
// null table, so that failed loads keep their place in the order.
struct Waiting : Object {
    int called = 0;
    std::vector<std::string> arrived;
    void Loaded() { ++called; }
    void Arrived(const std::shared_ptr<const JsonTable>& table) { arrived.push_back(table ? table->bytes : "missing"); }
};

class LoadingTest : public testing::Test {
protected:
    // For loads that need no fixed number of frames: steps until done holds, and fails the test if
    // Eventually gives up.
    void FramesUntil(const std::function<bool()>& done) {
        EXPECT_TRUE(Eventually(done, [this] { session.Step(); }));
    }
    // Only queues the request; nothing loads before LoadingInvoke.
    void Want(const char* address) {
        AddressablesUtils::LoadAssetAsync<JsonTable>(ResourcesType::garden, address, {&waiting, &Waiting::Arrived});
    }

    TestFolder content{{"a.json", "\"a\""},
                       {"b.json", "\"b\""},
                       {"c.json", "\"c\""},
                       {"Chair.xml", R"(<Node size="10 20"/>)"},
                       {"catalogue.tsv",
                        "table\ta\ta.json\tall\t\ntable\tb\tb.json\tall\t\ntable\tc\tc.json\tall\t\n"
                        "template\tChair\tChair.xml\tfurniture\t\n"}};
    // The order of these members matters: the session reads the path of content, and loaded points
    // at waiting.
    Session session{{.contentFolder = content.path, .testClock = true}};
    Waiting waiting;
    Action<> loaded{&waiting, &Waiting::Loaded};
};

TEST_F(LoadingTest, APassLoadsInOrderAndCallsAfterEverythingElse) {
    // One load at a time makes the order of arrival that of the requests.
    AddressablesUtils::SetLoadTaskCount(1);
    for (const char* address : {"b", "a", "none", "c"}) Want(address);
    EXPECT_TRUE(AddressablesUtils::CheckLoading());
    AddressablesUtils::AddLoadedCall(loaded);
    // Added twice on purpose: the same call is made only once at the end of the pass.
    AddressablesUtils::AddLoadedCall(loaded);
    for (int i = 0; i < 5; ++i) session.Step();
    EXPECT_TRUE(waiting.arrived.empty());
    AddressablesUtils::LoadingInvoke();
    FramesUntil([&] { return waiting.called > 0; });
    EXPECT_EQ(waiting.arrived, (std::vector<std::string>{"\"b\"", "\"a\"", "missing", "\"c\""}));
    // A few more frames, so that a second call coming late would be noticed.
    for (int i = 0; i < 5; ++i) session.Step();
    EXPECT_EQ(waiting.called, 1);
}

TEST_F(LoadingTest, APassBesideAnotherWaitsForItsLoadsToo) {
    AddressablesUtils::SetLoadTaskCount(1);
    for (const char* address : {"a", "b", "c"}) Want(address);
    AddressablesUtils::LoadingInvoke();
    session.Step();
    // This pass has no loads of its own, but its call must still wait for the three of the pass
    // already running.
    AddressablesUtils::AddLoadedCall(loaded);
    AddressablesUtils::LoadingInvoke();
    FramesUntil([&] { return waiting.called > 0; });
    EXPECT_EQ(waiting.arrived.size(), 3u);
}

TEST_F(LoadingTest, LettingGoDropsWhatIsQueuedAndDestroysCopies) {
    AddressablesUtils::LoadAssetsAsync<Template>(ResourcesType::garden, "furniture");
    AddressablesUtils::AddLoadedCall(loaded);
    AddressablesUtils::LoadingInvoke();
    FramesUntil([&] { return waiting.called > 0; });
    Node* parent = UIPanelManager::I().CanvasRoot();
    Ref<Node> chair = AddressablesUtils::Instantiate(ResourcesType::garden, "Chair", parent);
    EXPECT_EQ(chair->Size(), (Vec2{10, 20}));
    // The template was loaded for garden only, so hotel can't make a copy of it.
    EXPECT_FALSE(AddressablesUtils::Instantiate(ResourcesType::hotel, "Chair", parent));

    Want("a");
    AddressablesUtils::AddLoadedCall(loaded);
    AddressablesUtils::LoadingInvoke();
    // Comes before any frame has passed, so the load of "a" and the call after it are both still
    // waiting and are dropped.
    AddressablesUtils::ReleaseAll(ResourcesType::garden);
    // A Ref turns false once its node is destroyed, which shows that the copy went with its group.
    EXPECT_FALSE(chair);
    EXPECT_FALSE(AddressablesUtils::GetPrefabWithPair(ResourcesType::garden, "Chair"));
    for (int i = 0; i < 20; ++i) session.Step();
    // The one call is that of the first pass.
    EXPECT_EQ(waiting.called, 1);
    EXPECT_TRUE(waiting.arrived.empty());
}

TEST_F(LoadingTest, ACopyMadeByAddressEndsWithItsFeature) {
    std::vector<Ref<Node>> made;
    for (const char* address : {"Chair", "none"})
        AddressablesUtils::InstantiateAsync(ResourcesType::decode, address, UIPanelManager::I().CanvasRoot(),
                                            {&waiting, [&](Node* copy) { made.push_back(copy); }});
    AddressablesUtils::SetLoadTaskCount(1);
    AddressablesUtils::LoadingInvoke();
    FramesUntil([&] { return made.size() == 2; });
    // An address that isn't found still calls back, with null, so whoever waits is not left
    // hanging.
    EXPECT_TRUE(made[0] && !made[1]);
    AddressablesUtils::ReleaseAll(ResourcesType::decode);
    EXPECT_FALSE(made[0]);
}

TEST_F(LoadingTest, WhatIsLoadedAtOnceStaysUntilItsGroupIsUnloaded) {
    // Weak pointers only watch: they show whether the loader itself keeps an asset while nobody
    // else holds it.
    std::weak_ptr chair = ResourcesUtils::Load<Template>(ResourcesType::hotel, "Chair");
    std::weak_ptr table = ResourcesUtils::LoadAll<JsonTable>(ResourcesType::garden, "all").at(2);
    EXPECT_FALSE(ResourcesUtils::Load<JsonTable>(ResourcesType::garden, "none"));
    EXPECT_TRUE(ResourcesUtils::LoadAll<JsonTable>(ResourcesType::garden, "none").empty());
    EXPECT_FALSE(table.expired());
    ResourcesUtils::UnloadAll(ResourcesType::garden);
    EXPECT_TRUE(table.expired());
    // The shared pointer from lock() ends with this line, so held doesn't keep the template alive
    // and the check after the unload is meaningful.
    const Template* held = chair.lock().get();
    ASSERT_TRUE(held);
    ResourcesUtils::UnloadAsset(held);
    EXPECT_TRUE(chair.expired());
}

TEST(CommonResources, CoinsFlyAlsoAfterUnusedAssetsWereFreed) {
    Session session({.contentFolder = "build/content", .testClock = true, .silent = true});
    LoggedErrors errors;
    Node& screen = Session::Get<Scene>().On(Layer::top);
    Waiting waiting;
    CoinEffect* first = CommonResourcesManager::PopCoinEffect();
    // Between the two pops, so the second coin has to be made after the clean-up.
    Session::Get<Assets>().freeUnused();
    CoinEffect* second = CommonResourcesManager::PopCoinEffect();
    for (CoinEffect* coin : {first, second}) coin->node->SetParent(&screen);
    first->Play({{0, 0}, {100, 0}, {100, 100}}, {&waiting, &Waiting::Loaded});
    for (int i = 0; i < 15; ++i) session.Step();
    // At 15 frames the coin passes the middle point of its path, which shows that it follows the
    // points and doesn't go straight to the end.
    EXPECT_NEAR(Distance(first->node->Position(), {100, 0}), 0, 8);
    second->Play({&waiting, &Waiting::Loaded}, &screen);
    for (int i = 0; i < 40; ++i) session.Step();
    EXPECT_EQ(waiting.called, 2);
    // Both flights are over, so the same two coins are lent out again.
    EXPECT_EQ(CommonResourcesManager::PopCoinEffect(), first);
    EXPECT_EQ(CommonResourcesManager::PopCoinEffect(), second);
    EXPECT_EQ(errors.lines, std::vector<std::string>{});
}

TEST(CommonResources, TheCoasterRidesItsWholeTrackAndNeverBack) {
    Session session({.contentFolder = "build/content", .testClock = true, .silent = true});
    const Curve& ride = CurvesManager::CustomCurves().CoasterCurve;
    // Compares neighbouring hundredths; a drop between two of them would send the car backwards.
    for (int i = 0; i < 100; ++i) EXPECT_LE(ride.At(i / 100.0f), ride.At((i + 1) / 100.0f));
    EXPECT_EQ(ride.At(1) - ride.At(0), 1);
}

TEST(CommonResources, EnergyFliesToItsTargetAndIsLentOutAgain) {
    Session session({.testClock = true});
    // The session has no content folder, so the effect's template is added by hand.
    Session::Get<Templates>().Add("Utils/APEffect", "<APEffect/>");
    Node& screen = Session::Get<Scene>().On(Layer::top);
    Waiting waiting;
    auto fly = [&](Node* target) {
        APEffect* effect = CommonResourcesManager::PopAPEffect();
        effect->node->SetParent(&screen);
        effect->Play({&waiting, &Waiting::Loaded}, target);
        return effect;
    };
    auto pass = [&](int frames) {
        while (frames--) session.Step();
    };
    Node *cell = screen.AddChild(), *goes = screen.AddChild();
    cell->SetPosition({700, 900});
    APEffect *first = fly(cell), *second = fly(goes);
    EXPECT_NE(first, second);
    pass(15);
    EXPECT_TRUE(first->node->IsActiveInTree());
    // The second effect loses its target in mid-flight. It has to end without its call, but still
    // go back to be lent again.
    goes->Destroy();
    pass(30);
    EXPECT_EQ(waiting.called, 1);  // nothing arrives at what is gone
    EXPECT_FALSE(first->node->IsActiveInTree() || second->node->IsActiveInTree());
    EXPECT_EQ(CommonResourcesManager::PopAPEffect(), second);
    EXPECT_EQ(CommonResourcesManager::PopAPEffect(), first);
}

}  // namespace
