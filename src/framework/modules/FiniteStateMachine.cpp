/*
 * Holds named states and hands frames and messages to the current one. Run enters a first state
 * without asking the Graph or leaving an old state. Transition looks the target up, asks the Graph
 * if there is one, then leaves the old state and enters the new.
 */
#include "framework/modules/FiniteStateMachine.h"

#include <algorithm>
#include <stdexcept>

void FsmGraph::AddTransition(const std::string& from, std::vector<std::string> to) {
    if (!_graph.contains(from)) _graph[from] = std::move(to);
}

bool FsmGraph::CanTransition(const std::string& from, const std::string& to) const {
    auto* next = _graph.Get(from);
    return next && (to == _globalNode || std::find(next->begin(), next->end(), to) != next->end());
}

void FiniteStateMachine::AddNode(std::shared_ptr<IFsmNode> node) {
    if (!node) throw std::invalid_argument("A state is missing");
    // Compares pointers, not names: of two states with the same name, Find gives the one added
    // first.
    if (std::find(_nodes.begin(), _nodes.end(), node) == _nodes.end()) _nodes.push_back(std::move(node));
}

std::shared_ptr<IFsmNode> FiniteStateMachine::Find(const std::string& name) const {
    auto found = std::find_if(_nodes.begin(), _nodes.end(), [&](auto& node) { return node->Name() == name; });
    return found == _nodes.end() ? nullptr : *found;
}
IFsmNode* FiniteStateMachine::GetNode(const std::string& name) const { return Find(name).get(); }

void FiniteStateMachine::Run(const std::string& entry) {
    // An unknown entry leaves no current state, so Update and HandleMessage do nothing.
    _curNode = _preNode = Find(entry);
    if (auto node = _curNode) node->OnEnter();
}

void FiniteStateMachine::Update() {
    // The local copy keeps the state alive if its own callback switches to another.
    if (auto node = _curNode) node->OnUpdate();
}

void FiniteStateMachine::HandleMessage(const Args& args) {
    if (auto node = _curNode) node->OnHandleMessage(args);
}

void FiniteStateMachine::Transition(const std::string& name) {
    // RevertToPreviousNode ends here too when there is no previous state, as its name is then
    // empty.
    if (name.empty()) throw std::invalid_argument("A transition to nowhere");
    auto next = Find(name);
    if (!next || (Graph && !Graph->CanTransition(CurrentNodeName(), name))) return;
    _preNode = _curNode;
    if (_preNode) _preNode->OnExit();
    // During OnExit the old state is still the current one; during OnEnter the new one already is.
    _curNode = next;
    next->OnEnter();
}
