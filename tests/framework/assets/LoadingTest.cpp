#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/scene/Scene.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/assets/APEffect.h"
#include "framework/assets/CommonResourcesManager.h"
#include "framework/panels/UIPanelManager.h"

namespace {

struct Waiting : Object {
    int called = 0;
    std::vector<std::string> arrived;
    void Loaded() { ++called; }
    void Arrived(const std::shared_ptr<const JsonTable>& table) { arrived.push_back(table ? table->bytes : "missing"); }
};

class LoadingTest : public testing::Test {
protected:
    static std::string MakeContent() {
        std::string folder = "/tmp/loading_test." + std::to_string(getpid());
        std::filesystem::create_directories(folder);
        std::ofstream catalogue(folder + "/catalogue.tsv");
        for (const char* name : {"a", "b", "c"}) {
            std::ofstream(folder + "/" + name + ".json") << '"' << name << '"';
            catalogue << "table\t" << name << '\t' << name << ".json\tall\t\n";
        }
        std::ofstream(folder + "/Chair.xml") << "<Node size=\"10 20\"/>";
        catalogue << "template\tChair\tChair.xml\tfurniture\t\n";
        return folder;
    }
    void TearDown() override { std::filesystem::remove_all(content); }
    void FramesUntil(const std::function<bool()>& done) {
        for (int i = 0; i < 2000 && !done(); ++i) {
            session.Step();
            usleep(500);
        }
        EXPECT_TRUE(done());
    }
    void Want(const char* address) { AddressablesUtils::LoadAssetAsync<JsonTable>(ResourcesType::garden, address, {&waiting, &Waiting::Arrived}); }

    std::string content = MakeContent();
    Session session{{.contentFolder = content, .testClock = true}};
    Waiting waiting;
    Action<> loaded{&waiting, &Waiting::Loaded};
};

TEST_F(LoadingTest, APassLoadsInOrderAndCallsAfterEverythingElse) {
    AddressablesUtils::SetLoadTaskCount(1);
    for (const char* address : {"b", "a", "none", "c"}) Want(address);
    EXPECT_TRUE(AddressablesUtils::CheckLoading());
    AddressablesUtils::AddLoadedCall(loaded);
    AddressablesUtils::AddLoadedCall(loaded);
    for (int i = 0; i < 5; ++i) session.Step();
    EXPECT_TRUE(waiting.arrived.empty());
    AddressablesUtils::LoadingInvoke();
    FramesUntil([&] { return waiting.called > 0; });
    EXPECT_EQ(waiting.arrived, (std::vector<std::string>{"\"b\"", "\"a\"", "missing", "\"c\""}));
    for (int i = 0; i < 5; ++i) session.Step();
    EXPECT_EQ(waiting.called, 1);
}

TEST_F(LoadingTest, APassBesideAnotherWaitsForItsLoadsToo) {
    AddressablesUtils::SetLoadTaskCount(1);
    for (const char* address : {"a", "b", "c"}) Want(address);
    AddressablesUtils::LoadingInvoke();
    session.Step();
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
    EXPECT_FALSE(AddressablesUtils::Instantiate(ResourcesType::hotel, "Chair", parent));

    Want("a");
    AddressablesUtils::AddLoadedCall(loaded);
    AddressablesUtils::LoadingInvoke();
    AddressablesUtils::ReleaseAll(ResourcesType::garden);
    EXPECT_FALSE(chair);
    EXPECT_FALSE(AddressablesUtils::GetPrefabWithPair(ResourcesType::garden, "Chair"));
    for (int i = 0; i < 20; ++i) session.Step();
    EXPECT_EQ(waiting.called, 1);
    EXPECT_TRUE(waiting.arrived.empty());
}

TEST(CommonResources, EnergyFliesToItsTargetAndIsLentOutAgain) {
    Session session({.testClock = true});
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
    goes->Destroy();
    pass(30);
    EXPECT_EQ(waiting.called, 1);  // nothing arrives at what is gone
    EXPECT_FALSE(first->node->IsActiveInTree() || second->node->IsActiveInTree());
    EXPECT_EQ(CommonResourcesManager::PopAPEffect(), second);
    EXPECT_EQ(CommonResourcesManager::PopAPEffect(), first);
}

}  // namespace
