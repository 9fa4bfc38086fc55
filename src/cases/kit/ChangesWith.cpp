#include "engine/draw/Image.h"
#include "engine/scene/Node.h"

namespace cases {

// On a copy, in a room, of a thing whose parts a script shows, hides or gives other pictures: the copy's parts do the same.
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
            Node &part = *copy.Child(i), &its = *thing.Child(i);
            part.SetActive(its.IsActive());
            if (auto *picture = part.Get<Image>(), *same = its.Get<Image>(); picture && same) picture->SetPicture(same->picture);
            Follow(part, its);
        }
    }
};
COMPONENT(ChangesWith)

}  // namespace cases
