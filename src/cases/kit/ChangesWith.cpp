#include "engine/scene/Node.h"

namespace cases {

// On a copy, in a room, of a thing that a script changes by showing some of its parts: the copy has the same parts shown.
class ChangesWith : public Component {
public:
    Ref<Node> thing;

    void Enabled() override { LateFrame(); }
    void LateFrame() override {
        if (thing) Follow(*node, *thing);
    }
    FIELDS(ChangesWith, thing)

private:
    static void Follow(const Node& copy, const Node& thing) {
        for (size_t i = 0; i < copy.ChildCount() && i < thing.ChildCount(); ++i) {
            copy.Child(i)->SetActive(thing.Child(i)->IsActive());
            Follow(*copy.Child(i), *thing.Child(i));
        }
    }
};
COMPONENT(ChangesWith)

}  // namespace cases
