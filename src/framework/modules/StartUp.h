#pragma once
#include <memory>
#include <string>

#include "framework/base/ModuleType.h"

class IModule;

// How features join the game's start without its knowing them. One line in a .cpp of the feature:
//
//     MODULE(Garden, GardenModule)                  // registered under ModuleType::Garden
//     START_UP(store, StoreManager::Init())         // done at that step
//     START_UP(frame, StoreManager::OnUpdate())     // each frame once the game runs
//
// A feature that isn't there is simply passed over.
enum class StartStep {
    questionnaire,  // after the modules
    store,          // the goods' catalogue, before the currencies
    events,         // the play-time timers, when everything else is ready
    frame,          // each frame
    Count
};

class StartUp {
public:
    static bool AddModule(ModuleType type, std::shared_ptr<IModule> (*make)());
    static bool Add(StartStep step, void (*work)());
    // Opens a case at once, as `./play --case KEY` wants it. One feature knows how.
    static bool SetCaseOpener(bool (*open)(const std::string& key));

    static void RegisterModules();  // in the order in which the game wants them
    static void Run(StartStep step);
    static bool OpenCase(const std::string& key);  // empty: where the player is; false: there is none
};

#define MODULE(Type, Class)                            \
    [[maybe_unused]] static const bool Class##Joins_ = \
        StartUp::AddModule(ModuleType::Type, []() -> std::shared_ptr<IModule> { return std::make_shared<Class>(); });
#define START_UP(step, work) START_UP_AT(__LINE__, step, work)
#define START_UP_AT(line, step, work) START_UP_NAMED(line, step, work)
#define START_UP_NAMED(line, step, work) [[maybe_unused]] static const bool Joins##line##_ = StartUp::Add(StartStep::step, [] { work; });
