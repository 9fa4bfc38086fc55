#pragma once
#include "engine/touch/Button.h"
#include "hotel/house/building/lobby/Roof.h"

namespace hotel {

// The haunted hotel's roof: its ghost laughs when tapped, and the characters of events appear on it without a walk.
class RoofTerror : public Roof {
public:
    void Init(const Args& args) override;
    void EventCommand(std::shared_ptr<EventAvatarCommand> command) override;

private:
    Ref<Button> ghostBtn;
    Ref<Node> eventAnchor;
    FIELDS(RoofTerror, ghostBtn, eventAnchor)
};

}  // namespace hotel
