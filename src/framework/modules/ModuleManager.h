#pragma once
#include <memory>
#include <string>
#include <vector>

#include "doors/Receiver.h"
#include "framework/base/Manager.h"
#include "framework/base/ModuleType.h"
#include "framework/base/Value.h"

class Template;

// A feature of the game, as the others see it.
class IModule : public Object, protected Receiver<ModuleMessage> {
public:
    virtual void Init() {}   // once, when it is made: says with On what it does on each message
    virtual void Enter() {}  // it starts: loads its assets, shows its panels
    virtual void Exit() {}   // it ends
    virtual void Notification(int id, const Args& args) { Hear(id, args); }
    virtual Value Invoke(int id, const Args& args) { return Answer(id, args); }
};

// Where a module's panels come from.
class IPanelExtend : public Object {
public:
    virtual const Template* GetPanelObject(const std::string& panel) = 0;
    virtual void Clear() {}
};

// The registry of all features: enters and leaves them by mask, knows which is in the foreground, and carries their
// messages. A message to a module that isn't there does nothing.
class ModuleManager : public ManagerOf<ModuleManager> {
public:
    void Init() override {}

    void AddModule(ModuleType type, std::shared_ptr<IModule> module);
    void ModuleEnter(ModuleType mask);
    void ModuleExit(ModuleType mask);
    template <class... A>
    void Notification(const ModuleMessage<void(A...)>& message, doors::Declared<A>... values) {
        Notification(message.module, message.id, message.Write(std::move(values)...));
    }
    template <class R, class... A>
    R Invoke(const ModuleMessage<R(A...)>& query, doors::Declared<A>... values) {
        return doors::Unpack<R>(Invoke(query.module, query.id, query.Write(std::move(values)...)));
    }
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
