/*
 * Collects what features register during static initialisation and carries it out when the game
 * starts. RegisterModules makes the modules in a fixed order, and Run calls the functions of one
 * step.
 */
#include "framework/modules/StartUp.h"

#include <map>
#include <vector>

#include "engine/base/Log.h"
#include "framework/modules/ModuleManager.h"

namespace {

// Filled before main(), only read from then on.
struct Joined {
    std::map<ModuleType, std::shared_ptr<IModule> (*)()> modules;
    std::vector<void (*)()> work[static_cast<int>(StartStep::Count)];
    bool (*openCase)(const std::string& key) = nullptr;
};
// A static inside a function is made at its first use, so registrations from any .cpp find it
// ready, whichever is initialised first.
Joined& TheJoined() {
    static Joined joined;
    return joined;
}

}  // namespace

bool StartUp::AddModule(ModuleType type, std::shared_ptr<IModule> (*make)()) {
    TheJoined().modules[type] = make;
    return true;
}

bool StartUp::Add(StartStep step, void (*work)()) {
    TheJoined().work[static_cast<int>(step)].push_back(work);
    return true;
}

bool StartUp::SetCaseOpener(bool (*open)(const std::string& key)) {
    TheJoined().openCase = open;
    return true;
}

void StartUp::RegisterModules() {
    using enum ModuleType;
    // A type that isn't in this list is not made, even if it has joined.
    for (ModuleType type : {Main, Hotel, Illustrated, Decode, Tavg, Skin, LvCommon, Account, Travel, Garden}) {
        auto made = TheJoined().modules.find(type);
        if (made == TheJoined().modules.end()) continue;
        auto module = made->second();
        // Added before Init, so Init can already reach its own module through the manager, but not
        // those later in the list.
        ModuleManager::I().AddModule(type, module);
        Guarded("start-up", [&] { module->Init(); });
    }
}

void StartUp::Run(StartStep step) {
    // Work from one .cpp runs in the order of its lines; between files C++ doesn't fix the order.
    for (auto* work : TheJoined().work[static_cast<int>(step)]) Guarded("start-up", work);
}

bool StartUp::OpenCase(const std::string& key) { return TheJoined().openCase && TheJoined().openCase(key); }
