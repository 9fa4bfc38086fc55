#include "engine/scene/Component.h"
#include "engine/touch/Input.h"

// Behind a window. One that lies inside a panel has nothing else to tell that it opens or closes.
class Veil : public Component {
public:
    void Enabled() override { TheInput().WindowsChange(); }
    void Disabled() override {
        if (auto* input = Session::Peek<Input>()) input->WindowsChange();
    }
    FIELDS(Veil)
};

COMPONENT(Veil)
