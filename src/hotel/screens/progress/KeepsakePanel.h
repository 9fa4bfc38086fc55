#pragma once
#include "framework/panels/UIPanelBase.h"

namespace hotel {

// A pop-up that shows something new in a turning light, and puts it away into the hub's button where it is found from now on.
class KeepsakePanel : public UIPanelBase {
public:
    void EnterAnimation() override { EnterByScale(); }

protected:
    void Present(Node& keepsake);
    void PutAway(Node& keepsake, Node* button, Action<> arrived);

private:
    Ref<Node> holoRect;
    FIELDS(KeepsakePanel, holoRect)
};

}  // namespace hotel
