#pragma once
#include <vector>

#include "engine/base/Json.h"

namespace cases {

// The wires that a junction joins in one of its positions.
struct WireBtnInfo {
    int stateValue = 0;
    std::vector<int> wires;
    FIELDS(WireBtnInfo, stateValue, wires)
};

// A junction of the fuse box in "Hoofprints". In a position without an entry it joins nothing.
struct WireBtnModel {
    int index = 0;
    std::vector<WireBtnInfo> infos;
    bool Pass = true;  // power may enter it

    // The wires on which power goes on that came by `entryWire`; -1 is the source.
    std::vector<int> GetReferenceWireIndexs(int position, int entryWire) const;
    FIELDS(WireBtnModel, index, infos)
};

// A wire, and the one or two junctions at its ends.
struct WireModel {
    int index = 0;
    std::vector<int> btns;

    int GetBtnIndex(int entryBtn) const;  // at its other end; -1 when there is none
    FIELDS(WireModel, index, btns)
};

}  // namespace cases
