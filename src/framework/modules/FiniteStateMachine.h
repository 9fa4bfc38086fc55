#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "framework/base/Value.h"

// A state of a FiniteStateMachine.
class IFsmNode : public Object {
public:
    virtual std::string Name() const = 0;
    virtual void OnEnter() {}
    virtual void OnUpdate() {}
    virtual void OnExit() {}
    virtual void OnHandleMessage(const Args& args) {}
};

// Which states may follow which. A state that it doesn't list can't be left.
class FsmGraph {
public:
    // The global state may follow every listed one.
    explicit FsmGraph(std::string globalNode) : _globalNode(std::move(globalNode)) {}
    void AddTransition(const std::string& from, std::vector<std::string> to);  // the first list of a state holds
    bool CanTransition(const std::string& from, const std::string& to) const;

private:
    OrderedMap<std::string, std::vector<std::string>> _graph;
    std::string _globalNode;
};

// One of several named states is in force: it hears of every frame and message, and of its own beginning and end.
class FiniteStateMachine {
public:
    std::optional<FsmGraph> Graph;  // none: everything may follow everything

    void AddNode(std::shared_ptr<IFsmNode> node);
    IFsmNode* GetNode(const std::string& name) const;
    bool IsContains(const std::string& name) const { return GetNode(name); }

    void Run(const std::string& entry);
    void Update();
    // Ignored when there is no such state, or when it may not follow. Also from a state to itself.
    void Transition(const std::string& name);
    void RevertToPreviousNode() { Transition(PreviousNodeName()); }
    void HandleMessage(const Args& args);

    std::string CurrentNodeName() const { return _curNode ? _curNode->Name() : ""; }
    std::string PreviousNodeName() const { return _preNode ? _preNode->Name() : ""; }

private:
    std::shared_ptr<IFsmNode> Find(const std::string& name) const;

    std::vector<std::shared_ptr<IFsmNode>> _nodes;
    std::shared_ptr<IFsmNode> _curNode, _preNode;
};
