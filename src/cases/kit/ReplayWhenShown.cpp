#include "engine/motion/Animator.h"
#include "engine/scene/Node.h"

namespace cases {

// Behind an Animator: its first clip begins anew each time the node is shown, where it would else go on or stay ended.
class ReplayWhenShown : public Component {
public:
    void Enabled() override {
        auto* animator = node->Get<Animator>();
        animator->Play(animator->clip.at(0).name);
        animator->Show();
    }
};
COMPONENT(ReplayWhenShown)

}  // namespace cases
