#include "cases/engine/panel/DecodeManager.h"
#include "engine/scene/Node.h"

namespace cases {

// The case's clock stands still while this node is active, so that time can't run out in an ending.
class StopsTheClock : public Component {
public:
    void EachFrame() override { DecodeManager::I().timePause = true; }  // a restart and a closing pop-up set it going again
    FIELDS(StopsTheClock)
};
COMPONENT(StopsTheClock)

}  // namespace cases
