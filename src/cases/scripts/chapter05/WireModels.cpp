/*
 * Traces power through a junction to its outgoing wires, and along a wire to its far junction.
 */
#include "cases/scripts/chapter05/WireModels.h"

namespace cases {

std::vector<int> WireBtnModel::GetReferenceWireIndexs(int position, int entryWire) const {
    std::vector<int> wires;
    for (const WireBtnInfo& info : infos)
        if (info.stateValue == position) wires = info.wires;
    // A wire that this position doesn't join lets no power through.
    if (entryWire != -1 && !std::erase(wires, entryWire)) return {};
    return wires;
}

int WireModel::GetBtnIndex(int entryBtn) const {
    for (int btn : btns)
        if (btn != entryBtn) return btn;
    return -1;
}

}  // namespace cases
