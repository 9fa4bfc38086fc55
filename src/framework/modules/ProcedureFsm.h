#pragma once
#include "framework/modules/FiniteStateMachine.h"

// States that follow each other in the order in which they were added.
class ProcedureFsm {
public:
    void AddNode(std::shared_ptr<IFsmNode> node);
    void Run();
    void Update() { _fsm.Update(); }
    void Switch(const std::string& name) { _fsm.Transition(name); }
    void SwitchNext();
    void SwitchLast();
    std::string Current() const { return _fsm.CurrentNodeName(); }
    std::string Previous() const { return _fsm.PreviousNodeName(); }

private:
    int Place() const;  // of the current state; -1: not in the order

    std::vector<std::string> _nodeNames;
    FiniteStateMachine _fsm;
};
