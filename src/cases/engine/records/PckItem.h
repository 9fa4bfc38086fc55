#pragma once
#include <string>

#include "engine/scene/Node.h"

namespace cases {

// On the picture of every item, clue and suspect: brings it into a cell.
class PckItem : public Component {
public:
    std::string Value;  // its tag

    // Centres it, whatever its pivot, in a square of that size, raised by offY.
    void ResetPosition(float size, float offY);
    // A square around all that it consists of; touches go through it.
    void SetNativeSize();

    FIELDS(PckItem)
};

}  // namespace cases
