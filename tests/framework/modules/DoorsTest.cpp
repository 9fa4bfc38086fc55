/*
 * A module registers handlers for typed messages in Init, and the manager carries arguments to
 * them and answers back. Queries that find no module answer with an empty value.
 */
#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "framework/modules/ModuleManager.h"

namespace {

// Both messages have id 1 in the same module; only the return type tells them apart, void for a
// notification and a value for a query, so their handlers must not be kept under one key.
constexpr ModuleMessage<void(int count, std::string what)> PLANT{ModuleType::Garden, 1};
constexpr ModuleMessage<std::optional<std::string>(std::optional<int> place)> GROWING{ModuleType::Garden, 1};

struct Bed : IModule {
    void Init() override {
        On(PLANT, {this, &Bed::Plant});
        // An empty place is answered with nothing, but a number past the end throws from at.
        On(GROWING, {this, [this](std::optional<int> place) { return place ? std::optional(plants.at(*place)) : std::nullopt; }});
    }
    void Plant(int count, const std::string& what) { plants.insert(plants.end(), count, what); }
    std::vector<std::string> plants;
};

TEST(Doors, CarryArgumentsAndAnswersAndKeepQueriesApartFromNotifications) {
    Session session{{.testClock = true}};
    ModuleManager& modules = ModuleManager::I();
    EXPECT_EQ(modules.Invoke(GROWING, 0), std::nullopt) << "nobody is there";

    auto bed = std::make_shared<Bed>();
    bed->Init();
    modules.AddModule(ModuleType::Garden, bed);
    modules.Notification(PLANT, 2, "rose");
    modules.Notification(ModuleType::Garden, PLANT.id, {1});  // what a script leaves out reads as empty
    EXPECT_EQ(bed->plants, (std::vector<std::string>{"rose", "rose", ""}));
    EXPECT_EQ(modules.Invoke(GROWING, 0), "rose");
    EXPECT_EQ(modules.Invoke(GROWING, {}), std::nullopt);
}

}  // namespace
