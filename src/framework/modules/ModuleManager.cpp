/*
 * Keeps modules sorted by flag and turns a mask into the registered modules that lie wholly inside
 * it. A module has to be added first; entering and leaving then flip its entered mark, while
 * messages reach it whether it is entered or not. Callbacks may register further modules, so the
 * loops walk a copied list of types and look the entries up again. Panel providers are a separate
 * list, matched by exact type.
 */
#include "framework/modules/ModuleManager.h"

#include <algorithm>

ModuleManager::Entry* ModuleManager::Find(ModuleType type) {
    auto found = std::find_if(modules_.begin(), modules_.end(), [&](Entry& entry) { return entry.type == type; });
    return found == modules_.end() ? nullptr : &*found;
}

// The registered flags inside the mask, ascending. Modules may be registered while they are walked.
std::vector<ModuleType> ModuleManager::Inside(ModuleType mask) const {
    std::vector<ModuleType> types;
    for (const Entry& entry : modules_) {
        int flag = static_cast<int>(entry.type);
        // All bits of a flag must be in the mask: with mask 6, flags 2 and 4 pass, 1 and 8 don't.
        if ((flag & static_cast<int>(mask)) == flag) types.push_back(entry.type);
    }
    return types;
}

void ModuleManager::AddModule(ModuleType type, std::shared_ptr<IModule> module) {
    if (Entry* there = Find(type)) {
        // The new module takes over the slot with its entered mark; neither Exit of the old nor
        // Enter of the new is called.
        there->module = std::move(module);
        return;
    }
    // Inserting before the first greater flag keeps the order: 4 goes into 1, 2, 8 just before the
    // 8.
    auto after = std::find_if(modules_.begin(), modules_.end(), [&](Entry& entry) { return entry.type > type; });
    modules_.insert(after, {type, std::move(module)});
}

void ModuleManager::ModuleEnter(ModuleType mask) {
    for (ModuleType type : Inside(mask)) {
        Entry* entry = Find(type);
        if (entry->entered) continue;
        // Marked before Enter runs, so a nested ModuleEnter skips this module instead of entering
        // it twice. The entry pointer isn't used after Enter, which may move the entries by
        // registering a module.
        entry->entered = true;
        // Owning a copy keeps the module alive even if it is replaced during the call.
        auto module = entry->module;
        module->Enter();
    }
}

void ModuleManager::ModuleExit(ModuleType mask) {
    for (ModuleType type : Inside(mask)) {
        if (!Find(type)->entered) continue;
        auto module = Find(type)->module;
        module->Exit();
        // Looked up anew, as Exit may have moved the entries. While Exit runs, HasModule still
        // says true.
        Find(type)->entered = false;
        EnterBackground(mask);
    }
}

void ModuleManager::Notification(ModuleType mask, int id, const Args& args) {
    for (ModuleType type : Inside(mask)) {
        auto module = Find(type)->module;
        module->Notification(id, args);
    }
}

Value ModuleManager::Invoke(ModuleType type, int id, const Args& args) {
    Entry* entry = Find(type);
    // The type must match exactly here, a mask isn't split; an unregistered one gives an empty
    // Value.
    if (!entry) return {};
    auto module = entry->module;
    return module->Invoke(id, args);
}

bool ModuleManager::HasModule(ModuleType type) const {
    return std::any_of(modules_.begin(), modules_.end(), [&](const Entry& entry) { return entry.type == type && entry.entered; });
}

bool ModuleManager::Foreground(ModuleType type) const {
    return HasModule(type) && std::find(background_.begin(), background_.end(), type) == background_.end();
}

void ModuleManager::EnterBackground(ModuleType type) {
    if (std::find(background_.begin(), background_.end(), type) == background_.end()) background_.push_back(type);
}

// ModuleEnter doesn't touch the background list, so a type in it needs this before Foreground can
// be true.
void ModuleManager::EnterForeground(ModuleType type) { std::erase(background_, type); }

void ModuleManager::AddPanelExtend(ModuleType type, std::shared_ptr<IPanelExtend> provider) {
    // The last provider given for a type holds. The one it replaces isn't cleared, unlike in
    // RemovePanelExtend.
    std::erase_if(providers_, [&](auto& entry) { return entry.first == type; });
    providers_.emplace_back(type, std::move(provider));
}

void ModuleManager::RemovePanelExtend(ModuleType type) {
    for (auto& [known, provider] : providers_)
        if (known == type) provider->Clear();
    std::erase_if(providers_, [&](auto& entry) { return entry.first == type; });
}

const Template* ModuleManager::GetPanelObject(ModuleType type, const std::string& panel) {
    for (auto& [known, provider] : providers_)
        if (known == type) return provider->GetPanelObject(panel);
    return nullptr;
}
