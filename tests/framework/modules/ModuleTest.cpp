/*
 * Modules are entered, left and messaged through the manager, and each writes what reached it into
 * one shared story. The fixture adds its features by hand, whereas StartUp builds the ones
 * registered with MODULE. Module types are bit flags, so one call can address several modules.
 * Arguments and answers travel as values that check their type when read.
 */
#include <gtest/gtest.h>

#include "engine/scene/Scene.h"
#include "framework/base/Goods.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"

namespace {

// Lives outside the fixture because modules made by StartUp are built without arguments and
// couldn't be handed a reference.
std::string story;

struct Feature : IModule {
    explicit Feature(std::string name) : name(std::move(name)) {}
    std::string name;
    void Enter() override { story += "+" + name + " "; }
    void Exit() override { story += "-" + name + " "; }
    void Notification(int id, const Args& args) override { story += name + std::to_string(id) + " "; }
    Value Invoke(int id, const Args& args) override { return args.Get<int>(0) + id; }
};

struct Broken : IModule {
    void Init() override { throw std::runtime_error("its table is damaged"); }
};
struct Sound : IModule {
    void Init() override { story += "sound "; }
};
// One of the two throws in Init, the other tells its start, so the story shows whether starting
// went on after the failure.
MODULE(Hotel, Broken)
MODULE(Garden, Sound)

class ModuleTest : public testing::Test {
protected:
    void SetUp() override {
        story.clear();
        // Deliberately not in ascending order of type, so that the order told later can't come
        // from the order of adding.
        for (auto [type, name] : {std::pair{ModuleType::Hotel, "Hotel"},
                                  {ModuleType::Main, "Main"},
                                  {ModuleType::Decode, "Decode"},
                                  {ModuleType::Garden, "Garden"},
                                  {ModuleType::Account, "Account"}})
            modules.AddModule(type, std::make_shared<Feature>(name));
    }
    std::string Told() { return std::exchange(story, ""); }

    Session session{{.testClock = true}};
    ModuleManager& modules = ModuleManager::I();
};

TEST_F(ModuleTest, ABrokenFeatureDoesntKeepTheOthersFromStarting) {
    StartUp::RegisterModules();
    EXPECT_EQ(Told(), "sound ");
}

TEST_F(ModuleTest, EnteringAndLeavingGoByMaskInAscendingOrder) {
    // 899 is 512 + 256 + 128 + 2 + 1; entering again with the same mask tells nothing. 898 lacks
    // only the 1, which leaves Main in.
    modules.ModuleEnter(ModuleType(899));
    modules.ModuleEnter(ModuleType(899));
    EXPECT_EQ(Told(), "+Main +Hotel +Account ");
    modules.ModuleExit(ModuleType(898));
    EXPECT_EQ(Told(), "-Hotel -Account ");
    EXPECT_TRUE(modules.Foreground(ModuleType::Main));
    // Without a module type the message goes to all five, also to those that were never entered.
    modules.Notification(-1);
    EXPECT_EQ(Told(), "Main-1 Hotel-1 Decode-1 Garden-1 Account-1 ");
}

TEST_F(ModuleTest, OnlyWhatLeftByItsOwnFlagStaysInTheBackground) {
    modules.ModuleEnter(ModuleType::All);
    // 44 is 32 + 8 + 4. What left by such a joint mask comes back with ModuleEnter, but what left
    // by its own flag needs EnterForeground.
    modules.ModuleExit(ModuleType(44));
    EXPECT_FALSE(modules.Foreground(ModuleType::Decode));
    modules.ModuleEnter(ModuleType::Decode);
    EXPECT_TRUE(modules.Foreground(ModuleType::Decode));
    modules.ModuleExit(ModuleType::Garden);
    modules.ModuleEnter(ModuleType::Garden);
    EXPECT_FALSE(modules.Foreground(ModuleType::Garden));
    modules.EnterForeground(ModuleType::Garden);
    EXPECT_TRUE(modules.Foreground(ModuleType::Garden));
}

TEST_F(ModuleTest, MessagesCarryValues) {
    EXPECT_EQ(modules.Invoke(ModuleType::Main, 15, {4}).As<int>(), 19);
    EXPECT_TRUE(modules.Invoke(ModuleType::Skin, 15).IsNone());

    Node* node = Session::Get<Scene>().On(Layer::top).AddChild();
    int heard = 0;
    Args args{
        1, 2.5f, true, "text", GoodsEnum::ap_30, node, Action<int>{node, [&](int by) { heard += by; }}, nullptr, std::vector<int>{1, 2}};
    EXPECT_EQ(args.Get<GoodsEnum>(4), GoodsEnum::ap_30);
    // An enum can be read as its number, but the int at 0 can't be read as a bool.
    EXPECT_EQ(args.Get<int>(4), 103);
    EXPECT_EQ(args.Get<std::string>(3), "text");
    EXPECT_EQ(args.Get<float>(1), 2.5f);
    EXPECT_EQ(args.Get<std::vector<int>>(8).size(), 2u);
    EXPECT_THROW(args.Get<bool>(0), std::logic_error);
    EXPECT_THROW(args.Get<int>(9), std::logic_error);
    // Index 9 is one past the end and index 7 holds null; both give the fallback, while reading
    // past the end without one throws.
    EXPECT_EQ(args.Get(9, 7), 7);
    EXPECT_EQ(args.Get(7, 7), 7);
    args.Get<Action<int>>(6)(3);
    EXPECT_EQ(args.Get<Node*>(5), node);
    node->Destroy();
    // The action is bound to the node, so after Destroy the call does nothing and heard stays 3;
    // the stored pointer reads as null instead of dangling.
    args.Get<Action<int>>(6)(3);
    EXPECT_EQ(heard, 3);
    EXPECT_EQ(args.Get<Node*>(5), nullptr);
}

TEST(Manager, ADisposedOneIsMadeAnewAtTheNextAccess) {
    struct Counter : ManagerOf<Counter> {
        int value = 0;
        void Init() override { value = 1; }
    };
    Session session{{.testClock = true}};
    Ref<Counter> first = &Counter::I();
    first->value = 5;
    first->Dispose();
    // The Ref notices the disposal at once; the next access builds a new object and runs Init, so
    // the value is 1 and not the old 5.
    EXPECT_FALSE(first);
    EXPECT_EQ(Counter::I().value, 1);
    session.Step();
}

}  // namespace
