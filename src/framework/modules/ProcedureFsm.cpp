/*
 * Gives a state machine an order: names are kept as they were added, and a step finds the current
 * name's place and asks for its neighbour.
 */
#include "framework/modules/ProcedureFsm.h"

#include <algorithm>

void ProcedureFsm::AddNode(std::shared_ptr<IFsmNode> node) {
    _fsm.AddNode(node);
    if (std::find(_nodeNames.begin(), _nodeNames.end(), node->Name()) == _nodeNames.end()) _nodeNames.push_back(node->Name());
}

void ProcedureFsm::Run() {
    if (!_nodeNames.empty()) _fsm.Run(_nodeNames[0]);
}

int ProcedureFsm::Place() const {
    auto found = std::find(_nodeNames.begin(), _nodeNames.end(), Current());
    return found == _nodeNames.end() ? -1 : static_cast<int>(found - _nodeNames.begin());
}

void ProcedureFsm::SwitchNext() {
    // Without a current state Place is -1, so next is 0, the first state. After the last one
    // nothing happens.
    size_t next = Place() + 1;
    if (next < _nodeNames.size()) _fsm.Transition(_nodeNames[next]);
}

void ProcedureFsm::SwitchLast() {
    if (int place = Place(); place > 0) _fsm.Transition(_nodeNames[place - 1]);
}
