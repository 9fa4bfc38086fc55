#pragma once
#include <memory>
#include <string>
#include <vector>

#include "framework/base/Manager.h"
#include "framework/base/ModuleType.h"
#include "framework/base/Value.h"

class Template;

// A feature of the game, as the others see it.
class IModule : public Object {
public:
    virtual void Init() {}   // once, when it is made
    virtual void Enter() {}  // it starts: loads its assets, shows its panels
    virtual void Exit() {}   // it ends
    // Ids are numbered per receiving module; -1 reaches all and means that a currency has changed.
    virtual void Notification(int id, const Args& args) {}
    virtual Value Invoke(int id, const Args& args) { return {}; }
};

// Where a module's panels come from.
class IPanelExtend : public Object {
public:
    virtual const Template* GetPanelObject(const std::string& panel) = 0;
    virtual void Clear() {}
};

constexpr int MSG_PROFIT_REFRESH = -1;

// The registry of all features: enters and leaves them by mask, knows which is in the foreground, and carries their
// messages. A message to a module that isn't there does nothing.
class ModuleManager : public ManagerOf<ModuleManager> {
public:
    void Init() override {}

    void AddModule(ModuleType type, std::shared_ptr<IModule> module);
    void ModuleEnter(ModuleType mask);
    void ModuleExit(ModuleType mask);
    void Notification(int id, const Args& args = {}) { Notification(ModuleType::All, id, args); }
    void Notification(ModuleType mask, int id, const Args& args = {});
    Value Invoke(ModuleType type, int id, const Args& args = {});

    bool HasModule(ModuleType type) const;   // is entered
    bool Foreground(ModuleType type) const;  // is entered and not in the background
    void EnterBackground(ModuleType type);
    void EnterForeground(ModuleType type);

    void AddPanelExtend(ModuleType type, std::shared_ptr<IPanelExtend> provider);
    void RemovePanelExtend(ModuleType type);
    const Template* GetPanelObject(ModuleType type, const std::string& panel);

private:
    struct Entry {
        ModuleType type;
        std::shared_ptr<IModule> module;
        bool entered = false;
    };
    Entry* Find(ModuleType type);
    std::vector<ModuleType> Inside(ModuleType mask) const;

    std::vector<Entry> modules_;          // by ascending flag
    std::vector<ModuleType> background_;  // the masks as they were given, not their single flags
    std::vector<std::pair<ModuleType, std::shared_ptr<IPanelExtend>>> providers_;
};
